using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

/// <summary>The opening scene, whose sounds and whose runner are cued by the cat's movement, and the fade that ends it.</summary>
public sealed class IntroController : Component
{
    const float RunSeconds = 3, FadeSeconds = 1;

    [Scene] SceneObject pointStart, pointEnd, backIntro;
    [Scene] List<SceneObject> backGamePlay;
    [Scene] SkeletonGraphic animCat, animPivran;
    [Scene] AnimationReference animZur;
    [Scene] UIFade panelTrans;

    public Task PlayAnimCatIntro(SoundData sounds, CancellationToken cancel)
    {
        var entry = animCat.Play("intro")!;
        entry.Event += (_, cue) => OnCue(cue.Name, sounds);
        return Wait.Seconds(animCat.DurationOf("intro"), cancel);
    }

    /// <summary>Changes rooms behind a fade.</summary>
    public async Task FadeTrans(Action whileCovered, CancellationToken cancel)
    {
        await panelTrans.FadeIn(FadeSeconds).Await(cancel);
        backGamePlay.ForEach(layer => layer.SetActive(true));
        backIntro.SetActive(false);
        whileCovered();
        await panelTrans.FadeOut(FadeSeconds).Await(cancel);
    }

    void OnCue(string name, SoundData sounds)
    {
        switch (name)
        {
            case "Angry Cat": PlayAudioHelper.PlayAudio(sounds.CatAngry); break;
            case "Childs Play Intro": PlayAudioHelper.PlayAudio(sounds.BackgroundIntro); break;
            case "Childs Play In-game":
                // As music, so that the play state carries it on and does not start it a second time.
                SoundCommand.Play(SoundChannel.PLAY_MUSIC, sounds.BackgroundInGame, loop: true);
                break;
            case "max chay qua":
                PlayAudioHelper.PlayAudio(sounds.Zurrun);
                PlayAnimZur();
                break;
        }
    }

    void PlayAnimZur()
    {
        var zur = animPivran.Owner;
        zur.SetActive(true);
        animPivran.Play(animZur, loop: true);
        zur.Position = pointStart.Position;
        zur.MoveTo(pointEnd.Position, RunSeconds).OnComplete(() => zur.SetActive(false));
    }
}
