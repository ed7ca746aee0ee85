using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01PivranControllStateObjectDependecy(
    BERS01Guide Guide, BERS01Pivran Pivran, BERS01SoundGameConfig Sounds);

/// <summary>Hands a command on to Zur.</summary>
public sealed class BERS01PivranControllState : GameState<BERS01PivranControllStateObjectDependecy, string>
{
    protected override void OnLeftEarly(OperationCanceledException reason) => Log.Info("Timeout");

    protected override async Task Visit(string data, CancellationToken visit)
    {
        var zur = Scene.Pivran;
        switch (data)
        {
            case PivranCommand.Idle: zur.SetState(BERS01PivranState.IDLE); break;
            case PivranCommand.Happy: zur.SetState(BERS01PivranState.HAPPY); break;
            case PivranCommand.Cry: zur.SetState(BERS01PivranState.CRY); break;
            case PivranCommand.Wave: zur.SetState(BERS01PivranState.WAVE); break;
            case PivranCommand.Stop: zur.SetState(BERS01PivranState.STOP); break;
            case PivranCommand.Congratulations: zur.SetState(BERS01PivranState.CONGRATULATIONS); break;
            case PivranCommand.Follow: zur.Follow(true); break;
            case PivranCommand.NotFollow: zur.Follow(false); break;
            case PivranCommand.ChangeLayer: zur.Owner.MoveToFront(); break;
            case PivranCommand.Smash:
                Scene.Guide.StopGuide();
                zur.SetState(BERS01PivranState.SMASH);
                break;
            case PivranCommand.Wow:
                zur.SetState(BERS01PivranState.WOW_LEFT);
                await PlayAudioHelper.PlayAudio(Scene.Sounds.AudioBrickAppear, visit);
                PlayAudioHelper.PlayAudio(Scene.Sounds.AudioPivranBrickAppear);
                break;
        }
    }
}
