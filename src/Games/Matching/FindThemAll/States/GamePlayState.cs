using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record GamePlayStateDependency(
    List<TargetItemController> ListPointItem, DropTarget AreaOverlap, FireworkController Firework,
    GamePlayConfig GamePlayConfig, ListItemController ListItemController, QuestionController QuestionController);

/// <summary>Judges each drop. Wrong attempts bring the question again; the hand comes to a child who drags nothing.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int COUNT_WRONG = 3;
    const float ReturnSeconds = 0.3f, ShakeSeconds = 0.3f, ShakeStrength = 20;

    static readonly DropRule InBasket = DropRule.AtLeast(40, ShareOf.Piece);

    readonly DragIdleTimer timer = new(seconds: 7);
    readonly WrongCount wrong = new(COUNT_WRONG);
    readonly Interruptible question = new();

    /// <summary>How many right pictures lie in the basket.</summary>
    int index;

    ListItemController Items => Scene.ListItemController;

    public override void OnUpdate()
    {
        if (!question.IsRunning && timer.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.Data is not { } item) return;
        if (eventType.TypeEvent == AnswerChannel.Status.PointerDown) HandleDown(item);
        if (eventType.TypeEvent == AnswerChannel.Status.PointerUp) Run(visit => HandleUp(item, visit));
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Items.SetRaycastListItem(true);
        wrong.Reset();
        if (data is AnswerChannel touch) OnMMEvent(touch);
        return Task.CompletedTask;
    }

    void HandleDown(ItemController item)
    {
        Items.SetRaycastListItem(false, except: item);
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxTap);
        question.Stop();
    }

    async Task HandleUp(ItemController item, CancellationToken visit)
    {
        if (!InBasket.Accepts(item, Scene.AreaOverlap))
        {
            if (await item.ReturnHome(ReturnSeconds, visit)) await HandleWrong(item, visit);
        }
        else if (!item.IsCorrect)
        {
            PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
            if (await item.ShakeAndReturn(ShakeSeconds, new(ShakeStrength), ReturnSeconds, visit)) await HandleWrong(item, visit);
        }
        else
        {
            Place(item);
        }
    }

    void Place(ItemController item)
    {
        var target = Scene.ListPointItem[index++];
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        target.IsUsed = true;
        target.SetImageItem(item.GetImageItem());
        target.SetActive(true);
        item.IsDraged = true;
        item.Owner.SetActive(false);
        Scene.Firework.Burst(target.Owner);

        var areAllFound = index == Items.CountAnswerCorrect();
        Items.SetRaycastListItem(!areAllFound);
        if (!areAllFound) return;
        index = 0;
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task HandleWrong(ItemController item, CancellationToken visit)
    {
        Items.SetRaycastListItem(true);
        if (item.IsDragging && wrong.Add()) await question.Run(AskAgain, visit);

        async Task AskAgain(CancellationToken asking)
        {
            await Scene.QuestionController.HandlePlayAudioQuestion(asking);
            item.IsDragging = false;
        }
    }
}
