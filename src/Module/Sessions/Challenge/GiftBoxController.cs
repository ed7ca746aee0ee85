namespace Pivran.Manager.ReadingChallenge;

/// <summary>One of the challenge's boxes: closed, or open with its gift looking out.</summary>
public sealed class GiftBoxController : Component
{
    [Scene] SceneObject boxGift, unboxed;
    [Scene] Image boxGiftImage, openedBoxImage, giftImage;
    [Scene] Sprite closedBoxSprite, openedBoxSprite;
    [Scene] Sprite? giftBoxPopupSprite;
    [Scene] string giftNameKey = "";
    [Scene] Button button;

    string giftId = "";
    bool isOpened, canOpen;

    /// <summary>Raised once, with the gift's id.</summary>
    public event Action<string>? OnGiftOpened;

    public void Initialize(string id, Sprite? giftSprite, bool opened, bool canOpen)
    {
        giftId = id;
        giftImage.Sprite = giftSprite ?? giftImage.Sprite;
        this.canOpen = canOpen;
        SetOpened(opened);
    }

    public void SetOpened(bool opened)
    {
        isOpened = opened;
        boxGift.SetActive(!opened);
        unboxed.SetActive(opened);
        SetCanOpen(canOpen);
    }

    public void SetCanOpen(bool allowed)
    {
        canOpen = allowed;
        button.Interactable = allowed && !isOpened;
    }

    public void OpenGift()
    {
        if (isOpened || !canOpen)
            return;

        SetOpened(true);
        OnGiftOpened?.Invoke(giftId);
    }

    public void ForceOpen()
    {
        canOpen |= !isOpened;
        OpenGift();
    }

    public string GetGiftId() => giftId;

    public bool IsOpened() => isOpened;

    public bool CanOpen() => canOpen;

    public string GetGiftNameKey() => giftNameKey;

    /// <summary>Unless the scene names another, the open box.</summary>
    public Sprite GetGiftBoxPopupSprite() => giftBoxPopupSprite ?? openedBoxSprite;

    protected override void OnWake()
    {
        button.Clicked += OpenGift;
        boxGiftImage.Sprite = closedBoxSprite;
        openedBoxImage.Sprite = openedBoxSprite;
    }
}
