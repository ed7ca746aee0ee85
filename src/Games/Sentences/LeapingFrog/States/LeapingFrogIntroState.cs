/*
 * Brings the frog on to the starting island and speaks the instruction. The state ends with the
 * speech, not with the hop. Later sentences skip it, because NextTurn raises IntroFinish itself.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LeapingFrog;

public sealed record IntroDependency(
    ListObjectAnswerController ListObjectAnswerController, FrogController FrogController, AudioClip CTA);

/// <summary>The frog hops to the shore while the instruction is spoken.</summary>
public sealed class LeapingFrogIntroState : GameState<IntroDependency>
{
    static readonly Vector2 Shore = new(1, 0.3f);

    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        var island = Scene.ListObjectAnswerController.SpaceStartCurrent.Owner;
        // Not awaited, so hop and speech start together; the callback ends the leap animation on
        // landing.
        Scene.FrogController.Jump(island.Position + Shore).OnComplete(Scene.FrogController.AnimFrogIdle);
        await PlayAudioHelper.PlayAudio(Scene.CTA, visit, isShareAudioSource: true);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
