/*
 * Switches a bubble's skeleton between the sad animation, which the caller can await, and the
 * floating loop, which goes on until another animation replaces it.
 */
namespace Pivran.Game.BuildTheBridge;

public sealed class BubbleAnimation : Component
{
    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>Floating, and being sad.</summary>
    [Scene] string bongbong = "bongbong", chonsai = "chonsai";

    public Task ChooseWrong(CancellationToken cancel) => skeletonGraphic.Perform(chonsai, cancel);

    public void ResetChoose() => skeletonGraphic.Play(bongbong, loop: true);
}
