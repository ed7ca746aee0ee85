namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>A tap on the wall reads its sentence again.</summary>
public sealed class BERS01LayerClickHandler : GameButton
{
    protected override void OnClick() => BERS01Event.Report(PlayEvent.SyncBegin);
}
