using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

/// <summary>One fruit with its skipping rope. After each movement it stands idle.</summary>
public sealed class AnimFruitController : Component
{
    [Scene] SkeletonGraphic animFruit;

    public void DropAnim()
    {
        Owner.SetActive(true);
        animFruit.Act("active");
        animFruit.ApplyNow();
    }

    public Task AnimHappy(CancellationToken cancel) => React("happy", cancel);

    public Task AnimSad(CancellationToken cancel) => React("sad", cancel);

    public async Task Skip(int times, AudioClip? swish, CancellationToken cancel)
    {
        for (var jump = 0; jump < times; jump++)
        {
            if (swish is not null) PlayAudioHelper.PlayAudio(swish);
            await React("jump", cancel);
        }
    }

    async Task React(string movement, CancellationToken cancel)
    {
        await animFruit.Perform(movement, cancel);
        animFruit.Play("idle", loop: true);
    }
}
