namespace Pivran.Game.JumbledWords;

public sealed class IntroNameGameController : Component
{
    [Scene] SceneObject titleScreen;
    [Scene] Image panelDark;
    [Scene] SkeletonGraphic animZur;
    [Scene] string jump;

    public Task AnimZurJump(CancellationToken cancel) => animZur.Perform(jump, cancel);

    public async Task FadeInPanel(CancellationToken cancel)
    {
        panelDark.Owner.SetActive(true);
        await panelDark.FadeTo(1, seconds: 1).Await(cancel);
        titleScreen.SetActive(false);
        panelDark.Owner.SetActive(false);
    }
}
