using PivranBase.Guiding;

namespace Pivran.Game.CleaningTheWall;

public sealed record GamePlayStateCorrectImgDependency(
    ZurCharacterCtrl ZurCharacterCtrl, SceneObject ParentBtnsIconAnswer, AudioClip AudioClipSlide,
    AudioClip AudioClipCTAWhichOneIs, List<BtnAnswerCtrl> BtnImgAnswerCtrls, AudioClip AudioClipCorrect,
    AudioClip AudioClipWrong, AudioClip AudioClipTapOn, GuidingController GuidingCtrl)
    : ChoiceDependency(
        ZurCharacterCtrl, AudioClipSlide, AudioClipCTAWhichOneIs, AudioClipCorrect, AudioClipWrong, AudioClipTapOn, GuidingCtrl);

/// <summary>The choice among pictures.</summary>
public sealed class CleaningTheWallGamePlayCorrectImgState() : ChoiceState<GamePlayStateCorrectImgDependency>(
    slideIn: "ShowFourBtnIconAnswers", cheer: "OnClickBtnCorrect", moveOn: "ShowFourBtnTxtAnswers")
{
    protected override SceneObject Row => Scene.ParentBtnsIconAnswer;

    protected override List<BtnAnswerCtrl> InitBtns(ChoiceData turn) => InitBtnsImgWord((GamePlayStateCorrectImgData)turn);

    protected override Task MoveOn(CancellationToken visit)
    {
        Raise(new StateChannel(StateStatus.GamePlayTxtStart));
        return Task.CompletedTask;
    }

    List<BtnAnswerCtrl> InitBtnsImgWord(GamePlayStateCorrectImgData turn)
    {
        var order = GetRandomList(
            Scene.BtnImgAnswerCtrls.Count, turn.SpritesWord, turn.Turn, EqualityComparer<Sprite?>.Default);
        var filled = Scene.BtnImgAnswerCtrls[..order.Count];
        foreach (var (button, place) in filled.Zip(order))
            button.InitImgBtn(turn.SpritesWord[place], isCorrect: place == turn.Turn);
        return filled;
    }
}
