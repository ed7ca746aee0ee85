namespace Pivran.Game.FoodDelivery;

public sealed class AnimCurtainController : Component
{
    [Scene] SkeletonGraphic animCurtain;

    public void AnimOpen()
    {
        animCurtain.Play("open");
        animCurtain.Queue("openNomal");
    }

    public async Task AnimClose(CancellationToken cancel)
    {
        await animCurtain.Perform("close", cancel);
        animCurtain.Play("closeNomal");
    }
}
