/*
 * Shows the turn's picture, keeps the word's sound for the states and reports a tap as
 * ClickQuestion.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The word's picture, which says the word.</summary>
public sealed class BEMC05FSIWButtonImage : BaseButton
{
    [Scene] Image image;
    [Scene] SceneObject objectImage;

    AudioClip? audioWord;

    public void InitData(Sprite? picture, AudioClip? clip)
    {
        if (picture is null) DebugPivran.Log(() => "image null");
        image.Sprite = picture;
        // A word without a picture hides the object, but its sound is still kept.
        objectImage.SetActive(picture is not null);
        audioWord = clip;
    }

    public AudioClip? GetAudioWord() => audioWord;

    public override void Enable(bool isEnable) => button.Interactable = isEnable;

    public override void OnClick() => BEMC05FSIWHandleData.TriggerStateInput(BEMC05FSIWUserInput.ClickQuestion, Owner);
}
