using PivranBase.Guiding;

namespace Pivran.Game.CleaningTheWall;

public sealed record GamePlayStateCorrectTxtDependency(
    ZurCharacterCtrl ZurCharacterCtrl, SceneObject ParentBtnsTxtAnswer, AudioClip AudioClipSlide,
    AudioClip AudioClipCTAWhichOneIs, List<BtnAnswerCtrl> BtnTxtAnswerCtrls, AudioClip AudioClipCorrect,
    AudioClip AudioClipWrong, AudioClip AudioClipTapOn, GuidingController GuidingCtrl)
    : ChoiceDependency(
        ZurCharacterCtrl, AudioClipSlide, AudioClipCTAWhichOneIs, AudioClipCorrect, AudioClipWrong, AudioClipTapOn, GuidingCtrl);

/// <summary>The choice among written words, which ends the turn.</summary>
public sealed class CleaningTheWallGamePlayCorrectTxtState() : ChoiceState<GamePlayStateCorrectTxtDependency>(
    slideIn: "ShowFourBtnTxtAnswers", cheer: "action OnClickBtnCorrect", moveOn: "GoOnStateFinish")
{
    const float LargestFont = 126;

    protected override SceneObject Row => Scene.ParentBtnsTxtAnswer;

    protected override List<BtnAnswerCtrl> InitBtns(ChoiceData turn) => InitBtnsTxtWord((GamePlayStateCorrectTxtData)turn);

    protected override async Task MoveOn(CancellationToken visit)
    {
        await Wait.Seconds(FadeSeconds, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    List<BtnAnswerCtrl> InitBtnsTxtWord(GamePlayStateCorrectTxtData turn)
    {
        var order = GetRandomList(Scene.BtnTxtAnswerCtrls.Count, turn.LstWord, turn.Turn, WordComparer.ByText);
        var filled = Scene.BtnTxtAnswerCtrls[..order.Count];
        foreach (var (button, place) in filled.Zip(order))
            button.InitTxtBtn(turn.LstWord[place], isCorrect: place == turn.Turn);
        filled.ConvertAll(button => button.TxtBtn!).ShareSmallestSize(LargestFont);
        return filled;
    }
}
