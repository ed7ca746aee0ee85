using Pivran.Support;
using Pivran.Support.Addressable;

/// <summary>Shows the catalogue's picture of a key in the image of its own object.</summary>
[Requires(typeof(Image))]
public sealed class AddressableSpriteController : Component
{
    /// <summary>Shown while the picture loads.</summary>
    [Scene] Sprite? defaultSprite;
    [Scene] string? assetKey;

    Image? _img;
    IAddressableService? _addr;

    public Image Img => _img = _img.OrNull() ?? Owner.Require<Image>();

    public string? AssetKey
    {
        get => assetKey;
        set
        {
            if (assetKey == value)
                return;

            assetKey = value;
            LoadAsset();
        }
    }

    IAddressableService? AddressableService =>
        _addr ??= SupportSystem.Find<IAddressableService>(SupportSystem.ServiceIDs.AddressableService);

    protected override void OnEnable() => LoadAsset();

    protected override void OnStart() => StartRoutine(LoadWhenReady());

    // A service that has not read its catalogue yet knows no key.
    IEnumerator<Yield> LoadWhenReady()
    {
        while (AddressableService?.IsServiceActive() != true)
            yield return Yield.Frame;
        LoadAsset();
    }

    void LoadAsset()
    {
        if (string.IsNullOrEmpty(assetKey) || AddressableService is not { } service || !service.HasKey(assetKey))
            return;

        if (defaultSprite is not null)
            Img.Sprite = defaultSprite;
        service.LoadAssets<Sprite>(assetKey, load =>
        {
            if (!IsDestroyed)
                Img.Sprite = load.Result;
        });
    }
}
