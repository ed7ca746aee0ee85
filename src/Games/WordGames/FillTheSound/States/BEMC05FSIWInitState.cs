using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWInitStateData(BEMC05FSIWConversationData DataTurn);

public sealed record BEMC05FSIWInitStateObjectDependency(
    BEMC05FSIWIntroConfig IntroConfig, IntroNameGameController IntroNameController, QuestionRow UiQuestion, AnswerRow UiItems,
    BEMC05FSIWColor ColorNormal);

/// <summary>Says the game's name, once, and builds a turn's word and buttons, still unseen.</summary>
public sealed class BEMC05FSIWInitState : WordGameState<BEMC05FSIWInitStateObjectDependency>
{
    const int BeforeTitle = 500;

    bool isStart;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        if (!isStart)
        {
            isStart = true;
            await Wait.Milliseconds(BeforeTitle, visit);
            await Scene.IntroNameController.MoveIn().Await(visit);
            await PlayAlone(Scene.IntroConfig.nameGame, visit);
            await Scene.IntroNameController.MoveOut().Await(visit);
        }

        var turn = ((BEMC05FSIWInitStateData)data!).DataTurn;
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        Scene.UiQuestion.Build(turn);
        Scene.UiItems.Build(turn.listAnswers, Scene.ColorNormal);
        BEMC05FSIWHandleData.TriggerFinishState(BEMC05FSIWState.IntroGame);
    }
}
