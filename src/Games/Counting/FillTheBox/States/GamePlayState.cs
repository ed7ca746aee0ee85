using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FunQuizzesTwo;

public sealed record GamePlayDependency(
    IconSystemController IconSystemController, AudioClip SfxDrag, AudioClip SfxWrong, AudioClip SfxCorrect, AudioClip SfxPop,
    BoxController BoxController, GuidingController GuidingController, IconGuildingController IconGuildingController,
    ButtonQuestionAgain ButtonQuestionAgain);

/// <summary>Judges each drop until the box holds the amount. A drop beside the box counts as wrong, too.</summary>
public sealed class GamePlayState
    : GameState<GamePlayDependency, GamePlayData>, EventListener<AnswerChannel>, EventListener<UserInputChannel>
{
    const float TimeAnswerMove = 0.3f, TimeDelayNextTurn = 1.5f, HintSeconds = 2, ShakeSeconds = 0.5f, ShakeStrength = 30;

    static readonly DropRule InBox = DropRule.AtLeast(20, ShareOf.Piece);

    // Both go on counting from one turn to the next.
    readonly DragIdleTimer idle = new(seconds: 5);
    readonly WrongCount wrongDrops = new(untilHelp: 3);

    readonly SpokenPrompt replay = new();
    readonly Interruptible hint = new();

    GamePlayData turn;
    int currentDragCorrect;

    public override void OnUpdate()
    {
        if (idle.Tick()) Run(ShowHint);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.AnswerStatus == AnswerStatus.BeginDrag) BeginDrag(eventType.Data);
        if (eventType.AnswerStatus == AnswerStatus.EndDrag) Run(visit => EndDrag(eventType.Data, visit));
    }

    public void OnMMEvent(UserInputChannel eventType)
    {
        if (eventType.UserInput == UserInput.QuestionAgain) Run(Replay);
    }

    protected override Task Visit(GamePlayData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "GamePlayState");
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<UserInputChannel>(visit, this);
        turn = data;
        currentDragCorrect = 0;
        Scene.BoxController.MakeRoomFor(turn.TargetCorrectAmount);
        SetOpen(true);
        return Task.CompletedTask;
    }

    void SetOpen(bool isOpen)
    {
        Scene.IconSystemController.SetInteractable(isOpen);
        Scene.ButtonQuestionAgain.IsOpen = isOpen;
    }

    void BeginDrag(IconController icon)
    {
        hint.Stop();
        replay.Cut();
        PlayAudioHelper.PlayAudio(Scene.SfxDrag);
        icon.SetActiveIconMove(true);
    }

    async Task EndDrag(IconController icon, CancellationToken visit)
    {
        var isInBox = InBox.Accepts(icon, Scene.BoxController);
        if (isInBox && icon.IsCorrect)
        {
            await Pack(icon, visit);
            return;
        }

        if (wrongDrops.Add()) Run(ShowHint);
        if (isInBox)
        {
            PlayAudioHelper.PlayAudio(Scene.SfxWrong);
            await icon.ShakeAndReturn(ShakeSeconds, new(ShakeStrength, 0), TimeAnswerMove, visit);
        }
        else
        {
            await icon.ReturnHome(TimeAnswerMove, visit);
        }

        icon.SetActiveIconMove(false);
    }

    async Task Pack(IconController icon, CancellationToken visit)
    {
        wrongDrops.Reset();
        PlayAudioHelper.PlayAudio(Scene.SfxPop);
        icon.JumpHome();
        icon.SetActiveIconMove(false);
        Scene.BoxController.SetImage(icon.Sprite, currentDragCorrect++);
        if (currentDragCorrect < turn.TargetCorrectAmount) return;

        SetOpen(false);
        PlayAudioHelper.PlayAudio(Scene.SfxCorrect);
        Scene.BoxController.EndTurnFinish();
        await Wait.Seconds(TimeDelayNextTurn, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    Task ShowHint(CancellationToken visit)
    {
        if (Scene.IconSystemController.GetCorrectAnswer() is not { } icon) return Task.CompletedTask;
        Scene.IconGuildingController.SetImage(icon.Sprite);
        return hint.Run(
            shown => Scene.GuidingController.ShowDrag(
                icon.Home, Scene.BoxController.Opening.Position, HintSeconds, shown, Scene.IconGuildingController.Owner),
            visit);
    }

    Task Replay(CancellationToken visit)
    {
        replay.Cut();
        return replay.Say(turn.ListAudioCTA, visit);
    }
}
