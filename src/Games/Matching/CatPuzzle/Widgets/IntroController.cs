namespace Pivran.Game.CatPuzzle;

/// <summary>The opening scene, whose sounds and whose runner are cued by the cat's movement, and the fade that ends it.</summary>
public sealed class IntroController : Component
{
    const float RunSeconds = 3, FadeSeconds = 1;

    [Scene] SceneObject pointStart, pointEnd, backIntro;

    /// <summary>The layers of the room in which the game is played.</summary>
    [Scene] List<SceneObject> backGamePlay;

    [Scene] SkeletonGraphic animCat, animPivran;
    [Scene] AnimationReference animZur;
    [Scene] UIFade panelTrans;

    public Task PlayAnimCatIntro(
        Action onAngryCat, Action runZur, Action playInGame, Action playIntro, CancellationToken cancel)
    {
        animCat.Play("intro")!.Event += (_, cue) =>
        {
            switch (cue.Name)
            {
                case "Angry Cat": onAngryCat(); break;
                case "Childs Play In-game": playInGame(); break;
                case "Childs Play Intro": playIntro(); break;
                case "max chay qua":
                    runZur();
                    PlayAnimZur(RunSeconds);
                    break;
            }
        };
        return Wait.Seconds(animCat.DurationOf("intro"), cancel);
    }

    /// <summary>Changes rooms behind a fade.</summary>
    public async Task FadeTrans(Action whileCovered, CancellationToken cancel)
    {
        await panelTrans.FadeIn(FadeSeconds).Await(cancel);
        whileCovered();
        backGamePlay.ForEach(layer => layer.SetActive(true));
        backIntro.SetActive(false);
        await panelTrans.FadeOut(FadeSeconds).Await(cancel);
    }

    void PlayAnimZur(float duration)
    {
        var zur = animPivran.Owner;
        zur.SetActive(true);
        animPivran.Play(animZur, loop: true);
        zur.Position = pointStart.Position;
        zur.MoveTo(pointEnd.Position, duration).OnComplete(() => zur.SetActive(false));
    }
}
