using PivranBase.Guiding;

namespace Pivran.Game.CleaningTheWall;

public sealed record GamePlayStateCorrectTxtDependency(
    ZurCharacterCtrl ZurCharacterCtrl, SceneObject Row, List<BtnAnswerCtrl> Buttons, AudioClipConfig Audio,
    GuidingController GuidingCtrl) : ChoiceDependency(ZurCharacterCtrl, Row, Buttons, Audio, GuidingCtrl);

/// <summary>The choice among written words, which ends the turn.</summary>
public sealed class CleaningTheWallGamePlayCorrectTxtState : ChoiceState<GamePlayStateCorrectTxtDependency>
{
    protected override async Task MoveOn(CancellationToken visit)
    {
        await Wait.Seconds(FadeSeconds, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
