/*
 * Closes a turn after the last phonic. Visit celebrates the word, waits for Casie to cross the
 * bridge and then starts Review, which reads the phonics and the whole word aloud. Review's report
 * of EndTurnFinish makes the manager begin the next word or end the game.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BuildTheBridge;

public sealed record EndTurnDependency(
    RezodaSystem RezodaSystem, UnderlineSystem UnderlineSystem, BridgeController BridgeController, FireworkSystem FireworkSystem,
    AudioClip SfxFireWork, AudioClip SfxWin, AudioClip SfxOut, StoneManager StoneManager);

/// <summary>Celebrates the word, sends Casie across, and reads the word again.</summary>
public sealed class EndTurnState : GameState<EndTurnDependency, EndTurnData>
{
    const float StepOnSeconds = 0.25f, CrossingSeconds = 2, CrossingPace = 1.5f;

    /// <summary>
    /// Kept in a field because Review is started with nothing but a cancellation token.
    /// </summary>
    EndTurnData endTurnData;

    protected override StepName? LoggedAs => new("EndTurnState", "OnEnter");

    UnderlineSystem Letters => Scene.UnderlineSystem;

    protected override async Task Visit(EndTurnData data, CancellationToken visit)
    {
        endTurnData = data;
        PlayAudioHelper.PlayAudio(Scene.SfxWin);
        Scene.RezodaSystem.PlayAnimationChosenCorrect();
        await Letters.FinishEffect(visit);
        PlayAudioHelper.PlayAudio(Scene.SfxFireWork);
        Letters.ListPositionFireWord.ForEach(at => Scene.FireworkSystem.GetFirework(at));
        await Wait.Milliseconds(1000, visit);

        await CrossTheBridge(visit);
        Scene.RezodaSystem.MoveToOut();
        Scene.StoneManager.SetActiveLight(false);
        Scene.StoneManager.MoveAndScaleToReview();
        Letters.ReviewWordEffect();
        // Review runs on its own, with its own log texts, and Visit ends here. The turn is over
        // when Review raises its report.
        Run(Review, "Review Canceled.", "Review: Unhandled error during Review: ");
    }

    async Task CrossTheBridge(CancellationToken visit)
    {
        var casie = Scene.RezodaSystem;
        var bridge = Scene.BridgeController;
        casie.PlayAnimationCrossTheBridge();
        PlayAudioHelper.PlayAudio(Scene.SfxOut);
        // Casie first steps to the start of the curve, because the crossing sets her position
        // outright and would otherwise begin with a jump.
        await casie.MoveTo(bridge.GetPointOnQuarticBezier(0), StepOnSeconds).Await(visit);

        casie.SetAnimationTimeScale(CrossingPace);
        // The share rises evenly over 2 seconds, so after 1 second Casie is at the curve's point
        // for 0.5.
        await Tweens.Number(0, 1, CrossingSeconds, share => casie.Owner.Position = bridge.GetPointOnQuarticBezier(share))
            .Eased(Ease.Linear).For(casie.Owner).Await(visit);
        // The faster pace would otherwise stay on for her later animations.
        casie.SetAnimationTimeScale(1);
    }

    async Task Review(CancellationToken visit)
    {
        await Wait.Milliseconds(1000, visit);
        foreach (var (index, phonic) in endTurnData.ListPhonics.Index())
        {
            Letters.ReviewPhonic(index);
            await PlayAudioHelper.PlayAudio(phonic.Clip, visit);
        }

        // OfType drops a missing recording: a word without a slow clip is read once, and one with
        // neither goes straight to the closing wait.
        foreach (var reading in new[] { endTurnData.SlowAudio, endTurnData.NomalAudio }.OfType<AudioClip>())
        {
            // Started just before the clip so that both run together; a clip of length 2 passes 1.
            Letters.ReviewWord(reading.Length / 2);
            await PlayAudioHelper.PlayAudio(reading, visit);
        }

        await Wait.Milliseconds(500, visit);
        Raise(new StateChannel(StateStatus.EndTurnFinish));
    }
}
