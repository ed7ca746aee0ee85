using PivranBase.Guiding;

namespace Pivran.Game.CleaningTheWall;

public sealed record GamePlayStateCorrectImgDependency(
    ZurCharacterCtrl ZurCharacterCtrl, SceneObject Row, List<BtnAnswerCtrl> Buttons, AudioClipConfig Audio,
    GuidingController GuidingCtrl) : ChoiceDependency(ZurCharacterCtrl, Row, Buttons, Audio, GuidingCtrl);

/// <summary>The choice among pictures.</summary>
public sealed class CleaningTheWallGamePlayCorrectImgState : ChoiceState<GamePlayStateCorrectImgDependency>
{
    protected override bool CanShow(Lesson word) => word.SpriteWord is not null;

    protected override Task MoveOn(CancellationToken visit)
    {
        Raise(new StateChannel(StateStatus.GamePlayTxtStart));
        return Task.CompletedTask;
    }
}
