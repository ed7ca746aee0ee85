/*
 * Fades out the title card over one second and then switches it off; cancelling during the fade
 * leaves it active.
 */
namespace Pivran.Game.LeapingFrog;

public sealed class IntroNameGameController : Component
{
    [Scene] TitleCard nameGame;

    public async Task FadeOutIcon(CancellationToken cancel)
    {
        await nameGame.FadeTo(0, seconds: 1).Await(cancel);
        nameGame.Owner.SetActive(false);
    }
}
