using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWNextTurnStateData(int CurrentTurn, int MaxTurn);

public sealed record BEMC05FSIWNextTurnStateObjectDependency(
    List<BEMC05FSIWDashBox> DashBoxList, List<BEMC05FSIWAnswerButton> AnswersList, List<LetterRun> PointTextList,
    List<Component> AllItemList, SceneObject UiItems, CanvasGroup UiContentTextQuestion, CanvasGroup UiQuestion);

/// <summary>Wipes the board.</summary>
public sealed class BEMC05FSIWNextTurnState : WordGameState<BEMC05FSIWNextTurnStateObjectDependency, BEMC05FSIWNextTurnStateData>
{
    const int timeDelay = 200;
    const float FadeSeconds = 0.3f;

    protected override async Task Visit(BEMC05FSIWNextTurnStateData turn, CancellationToken visit)
    {
        await Scene.UiQuestion.FadeTo(0, FadeSeconds).Eased(Ease.Linear).Await(visit);
        await Wait.Milliseconds(timeDelay, visit);
        if (turn.CurrentTurn >= turn.MaxTurn)
        {
            TriggerFinishState(BEMC05FSIWState.FinishGame);
            return;
        }

        Scene.AnswersList.Clear();
        Scene.DashBoxList.Clear();
        Scene.PointTextList.Clear();
        Scene.AllItemList.Clear();
        Scene.UiContentTextQuestion.Owner.DestroyAllChildren();
        Scene.UiItems.DestroyAllChildren();
        TriggerFinishState(BEMC05FSIWState.InitData);
    }
}
