namespace Pivran.Game.RidozAzo;

/// <summary>Sets the apples and then the flowers swaying, one after another and round and round.</summary>
public sealed class ControlItemBackground : Component
{
    const string APPLE_ANIMATION = "qua tao", FLOWER_ANIMATION = "hoa";

    [Scene] List<SkeletonGraphic> listApple, listFlower;
    [Scene] float delayBetweenAnimations = 1;

    protected override void OnStart() => Decorate().Forget();

    async Task Decorate()
    {
        while (listApple.Count + listFlower.Count > 0)
        {
            await Sway(listApple, APPLE_ANIMATION);
            await Sway(listFlower, FLOWER_ANIMATION);
        }
    }

    async Task Sway(List<SkeletonGraphic> things, string animation)
    {
        foreach (var thing in things)
        {
            thing.Play(animation, loop: true);
            await Wait.Seconds(delayBetweenAnimations, DestroyToken);
        }
    }
}
