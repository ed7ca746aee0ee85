using Pivran.Localization.SmartString;
using Pivran.Support;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>A gift that has just opened, beside the tree that wears it now. The last one is brought by Zur.</summary>
public sealed class PopupGift : PopupBase
{
    public const string DataKeyGiftName = "GiftName", DataKeyGiftSprite = "GiftSprite";
    public const string DataKeyGiftBoxPopupSprite = "GiftBoxPopupSprite", DataKeyTreeState = "TreeState";

    [Scene] Button buttonClose;
    [Scene] LocalizedSmartString giftNameText;
    [Scene] Image giftImage, giftBoxImage;
    [Scene] PineTreeController pineTreeController;
    [Scene] SceneObject zurImage;
    [Scene] AudioClip? openPopupSound;

    public override void DoIntro(Action? callback)
    {
        ShowGift(
            GetData<string>(DataKeyGiftName), GetData<Sprite>(DataKeyGiftSprite), GetData<Sprite>(DataKeyGiftBoxPopupSprite));
        SetTreeState(GetData<int>(DataKeyTreeState));
        base.DoIntro(callback);
    }

    /// <param name="name">The key of a text.</param>
    public void ShowGift(string? name, Sprite? giftSprite, Sprite? boxSprite)
    {
        SetGiftName(name);
        SetGiftSprite(giftSprite);
        SetGiftBoxSprite(boxSprite);
        SetTreeState(PineTreeController.MinState);
        if (openPopupSound is not null)
            SoundManager.Instance.PlayFxOneShot(openPopupSound);
        Owner.SetActive(true);
    }

    public void SetGiftName(string? name) => giftNameText.SetLocalizedKey(name ?? "");

    public void SetGiftSprite(Sprite? picture) => Show(giftImage, picture);

    public void SetGiftBoxSprite(Sprite? picture) => Show(giftBoxImage, picture);

    public void SetTreeState(int state)
    {
        var isLastGift = state >= PineTreeController.MaxState;
        zurImage.SetActive(isLastGift);
        pineTreeController.SetVisible(!isLastGift);
        pineTreeController.SetTreeState(state);
    }

    protected override void OnStart()
    {
        buttonClose.Clicked += Close;
        giftNameText.AddEventStringChanged();
    }

    protected override void OnDestroy() => giftNameText.RemoveEventStringChanged();

    static void Show(Image target, Sprite? picture)
    {
        target.Sprite = picture;
        target.Owner.SetActive(picture is not null);
    }
}
