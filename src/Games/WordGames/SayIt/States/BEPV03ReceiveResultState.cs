using Pivran.Game.Helper;
using PivranBase.Record;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03ReceiveResultStateData(SpeechResponseData DataRespone)
{
    /// <summary>Added by the navigator.</summary>
    public BEPV03ItemData ItemData { get; init; }
}

public sealed record BEPV03ReceiveResultStateDependency(
    BEPV03ConfigAsset ConfigAsset, ItemBoard Board, BEPV03RobotAnim RobotAnim);

/// <summary>Colours the text by its scores, and lets the robot praise or encourage.</summary>
public sealed class BEPV03ReceiveResultState : GameState<BEPV03ReceiveResultStateDependency, BEPV03ReceiveResultStateData>
{
    const float PassingScore = 50;

    int currentTurnVoiceIndex;

    protected override async Task Visit(BEPV03ReceiveResultStateData received, CancellationToken visit)
    {
        var pauses = Scene.ConfigAsset.RecordBeginStateConfig;
        await Wait.Milliseconds(pauses.Delay500Milisecond, visit);

        var isRight = received.DataRespone.IsCorrect(PassingScore);
        Scene.Board.SetText(received.DataRespone.GetHighlight(received.ItemData.Text));
        await Answer(isRight, visit);
        await Wait.Milliseconds(pauses.Delay1000Milisecond, visit);
        Raise(new BEPV03Event(GameEvent.NextTurn, isRight));
    }

    /// <summary>Lasts until the robot's movement and the shorter of the two sounds are over.</summary>
    async Task Answer(bool isRight, CancellationToken visit)
    {
        var (praises, encouragements, correctSfx, wrongSfx) = Scene.ConfigAsset.ReceiveResultStateConfig;
        var effect = isRight ? correctSfx : wrongSfx;
        var voice = isRight ? Chance.Pick(praises) : encouragements[currentTurnVoiceIndex++ % encouragements.Count];
        var hasMoved = false;
        PlayAudioHelper.PlayAudio(effect);
        PlayAudioHelper.PlayAudio(voice, isShareAudioSource: true);
        Scene.RobotAnim.SetState(isRight ? BEPV03RobotState.HAPPY_1 : BEPV03RobotState.HAPPY_2, () =>
        {
            hasMoved = true;
            Scene.RobotAnim.SetState(BEPV03RobotState.NORMAL);
        });
        await Wait.Seconds((float)Math.Min(effect.Length, voice.Length), visit);
        await Wait.Until(() => hasMoved, visit);
    }
}
