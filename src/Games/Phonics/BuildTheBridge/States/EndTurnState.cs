using Pivran.Game.Helper;

namespace Pivran.Game.BuildTheBridge;

public sealed record EndTurnDependency(
    AudioConfig Audio, RezodaSystem RezodaSystem, UnderlineSystem UnderlineSystem, BridgeController BridgeController,
    FireworkSystem FireworkSystem, StoneManager StoneManager);

/// <summary>Celebrates the word, sends Casie across, and reads the word again.</summary>
public sealed class EndTurnState : GameState<EndTurnDependency>
{
    protected override string LeftEarlyWarning => "EndTurnState.OnEnter Canceled.";

    UnderlineSystem Letters => Scene.UnderlineSystem;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Audio.Win);
        Scene.RezodaSystem.PlayAnimationChosenCorrect();
        await Letters.FinishEffect(visit);
        PlayAudioHelper.PlayAudio(Scene.Audio.FireWork);
        Letters.FireworkPositions().ForEach(at => Scene.FireworkSystem.GetFirework(at));
        await Wait.Milliseconds(1000, visit);

        PlayAudioHelper.PlayAudio(Scene.Audio.RezodaOut);
        await Scene.RezodaSystem.CrossTheBridge(Scene.BridgeController.GetPointOnQuarticBezier, visit);
        Scene.RezodaSystem.MoveToOut();
        Scene.StoneManager.SetActiveLight(false);
        Scene.StoneManager.MoveAndScaleToReview();
        Letters.ReviewWordEffect();

        await Review((EndTurnData)data!, visit);
        Raise(new StateChannel(StateStatus.EndTurnFinish));
    }

    async Task Review(EndTurnData turn, CancellationToken visit)
    {
        await Wait.Milliseconds(1000, visit);
        foreach (var (index, phonic) in turn.ListPhonics.Index())
        {
            Letters.ReviewPhonic(index);
            await PlayAudioHelper.PlayAudio(phonic.Clip, visit);
        }

        foreach (var reading in new[] { turn.SlowAudio, turn.NomalAudio }.OfType<AudioClip>())
        {
            Letters.ReviewWord(reading.Length / 2);
            await PlayAudioHelper.PlayAudio(reading, visit);
        }

        await Wait.Milliseconds(500, visit);
    }
}
