namespace Pivran.Game.MagicE;

/// <summary>The flight of the opening, seen only while it lasts.</summary>
public sealed class IntroGameController : Component
{
    const string INTRO = "intro";

    [Scene] SkeletonGraphic introGame;

    public async Task PlayAnimIntro(CancellationToken cancel)
    {
        Owner.SetActive(true);
        var flight = introGame.Play(INTRO)!;
        introGame.ApplyNow();
        await flight.UntilCompleted(cancel);
        Owner.SetActive(false);
    }
}
