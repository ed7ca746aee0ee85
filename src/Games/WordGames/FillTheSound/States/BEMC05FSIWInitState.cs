using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWInitStateData(BEMC05FSIWConversationData DataTurn);

public sealed record BEMC05FSIWInitStateObjectDependency(
    BEMC05FSIWIntroConfig IntroConfig, IntroNameGameController IntroNameController, BEMC05FSIWAnswerButton ButtonAnswer,
    BEMC05FSIWText ItemTextQuestion, BEMC05FSIWDashBox DashedBox, List<BEMC05FSIWAnswerButton> AnswersList,
    List<BEMC05FSIWDashBox> DashBoxList, BEMC05FSIWButtonImage ImageQuestion, List<LetterRun> PointTextList,
    List<Component> AllItemList, BEMC05FSIWText TextWord, SceneObject UiItems, CanvasGroup UiQuestion,
    CanvasGroup UiContentTextQuestion, SceneObject TransformPlaceQuestion, BEMC05FSIWColor ColorNormal);

/// <summary>Says the game's name, once, and builds a turn's word and buttons, still unseen.</summary>
public sealed class BEMC05FSIWInitState : WordGameState<BEMC05FSIWInitStateObjectDependency, BEMC05FSIWInitStateData>
{
    const int BeforeTitle = 500;
    const float WidestAnswerGap = 90, PieceGap = 12, PictureGap = 60, ScreenShare = 0.96f;

    bool isStart;

    protected override async Task Visit(BEMC05FSIWInitStateData data, CancellationToken visit)
    {
        if (!isStart)
        {
            isStart = true;
            await Wait.Milliseconds(BeforeTitle, visit);
            await Scene.IntroNameController.MoveIn().Await(visit);
            await PlayAlone(Scene.IntroConfig.nameGame, visit);
            await Scene.IntroNameController.MoveOut().Await(visit);
        }

        SetData(data.DataTurn);
        TriggerFinishState(BEMC05FSIWState.IntroGame);
    }

    void SetData(BEMC05FSIWConversationData turn)
    {
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        Scene.ImageQuestion.InitData(turn.imageWord, turn.audioWord);
        Scene.ImageQuestion.Enable(false);
        Scene.TextWord.InitData(turn.fullWord);
        Scene.TextWord.InitListPhonic(turn.listPhonic, turn.indexsCorrect);
        Scene.TextWord.Label.Alpha = 0;
        AddAnswers(turn.listAnswers);
        AddWord(turn.Runs());
        LayOutQuestion(hasPicture: turn.imageWord is not null);
    }

    /// <summary>They stand closer together when there are many, and are smaller when the screen has no room for them.</summary>
    void AddAnswers(List<BEMC05FSIWPAnswer> answers)
    {
        foreach (var answer in answers)
        {
            var button = SpawnItem(Scene.ButtonAnswer, Scene.UiItems);
            button.InitData(answer);
            button.SetColor(Scene.ColorNormal);
            button.Owner.Scale = Vector2.Zero;
            Scene.AnswersList.Add(button);
        }

        var width = Scene.AnswersList.Sum(button => button.Owner.Width);
        CentredRow.Arrange(Scene.AnswersList, Math.Clamp((Scene.UiItems.Width - width) / answers.Count, 0, WidestAnswerGap));
        Scene.UiItems.Scale = new(Math.Min(1, ScreenShare * Scene.UiItems.Root.Width / width));
    }

    void AddWord(IEnumerable<LetterRun> runs)
    {
        var row = Scene.UiContentTextQuestion;
        foreach (var run in runs)
        {
            Scene.PointTextList.Add(run);
            if (run.IsMissing)
            {
                var box = SpawnItem(Scene.DashedBox, row.Owner);
                box.InitData(run.Letters);
                Scene.DashBoxList.Add(box);
                Scene.AllItemList.Add(box);
            }
            else
            {
                var piece = SpawnItem(Scene.ItemTextQuestion, row.Owner);
                piece.InitData(run.Letters);
                Scene.AllItemList.Add(piece);
            }
        }

        CentredRow.Arrange(Scene.AllItemList, PieceGap);
        row.Owner.Width = Scene.AllItemList.Sum(item => item.Owner.Width + PieceGap) - PieceGap;
        row.Alpha = 1;
    }

    /// <summary>Picture and word stand side by side, and shrink when they are wider than their place.</summary>
    void LayOutQuestion(bool hasPicture)
    {
        var question = Scene.UiQuestion.Owner;
        var word = Scene.UiContentTextQuestion.Owner;
        CentredRow.Arrange(
            hasPicture ? [Scene.ImageQuestion, Scene.UiContentTextQuestion] : [Scene.UiContentTextQuestion], PictureGap);
        Scene.TextWord.Owner.LocalPosition = word.LocalPosition;
        var width = word.Width + (hasPicture ? Scene.ImageQuestion.Owner.Width + PictureGap : 0);
        question.Scale = new(Math.Min(1, question.Width / width));
        question.Position = Scene.TransformPlaceQuestion.Position;
    }
}
