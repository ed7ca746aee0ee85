using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

/// <summary>The title: its words pop up, and its last piece slides in.</summary>
public sealed class GameNameController : Component
{
    const float PoppedScale = 1.35f;

    [Scene] List<SceneObject> listImage;
    [Scene] SceneObject pointMove;

    /// <summary>Ends while the last piece is still sliding.</summary>
    public async Task PopupGameName(List<AudioClip> audioPopups, AudioClip sfxSlide, CancellationToken cancel)
    {
        foreach (var (piece, pop) in listImage.SkipLast(1).Zip(audioPopups))
        {
            Popup(piece, PoppedScale, 0.3f);
            PlayAudioHelper.PlayAudio(pop);
            await Wait.Milliseconds(200, cancel);
        }

        await Wait.Milliseconds(500, cancel);
        Move(0.5f, sfxSlide);
    }

    public void SetActiveGameName(bool isActive) => listImage.ForEach(piece => piece.SetActive(isActive));

    static void Popup(SceneObject piece, float scale, float seconds) => piece.ScaleTo(scale, seconds).Eased(Ease.OutElastic);

    void Move(float seconds, AudioClip sfxSlide)
    {
        PlayAudioHelper.PlayAudio(sfxSlide);
        listImage[^1].MoveTo(pointMove.Position, seconds).Eased(Ease.InOutBack);
    }
}
