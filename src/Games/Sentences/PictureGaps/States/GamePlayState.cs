using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.IconFilling;

public sealed record GamePlayDependency(
    AudioClip SfxDrag, AudioClip SfxWrong, AudioClip SfxRight, QuestionController QuestionController,
    AnswerSystemController AnswerSystemController, GuidingController GuidingController,
    IconGuildingController IconGuildingController, ButtonQuestionAgain ButtonQuestionAgain, GamePlayConfig GamePlayConfig);

/// <summary>Judges each drop against the blank that it covers most, filled or not, until all are filled.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<UserInputChannel>
{
    const float ShakeStrength = 30;

    static readonly DropRule OnBlank = DropRule.MoreThan(0, ShareOf.Piece);

    readonly SpokenPrompt replay = new();
    readonly Interruptible hint = new();

    DragIdleTimer idle;
    int amountWrongCount;

    GamePlayConfig Config => Scene.GamePlayConfig;

    BlankController? FirstEmptyBlank => Scene.QuestionController.CurrentBlankList.Find(blank => !blank.IsUsed);

    public override void OnUpdate()
    {
        if (idle.Tick()) ShowHint();
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.AnswerStatus == AnswerStatus.BeginDrag) BeginDrag();
        if (eventType.AnswerStatus == AnswerStatus.EndDrag) Run(visit => Judge(eventType.Data, visit));
    }

    public void OnMMEvent(UserInputChannel eventType)
    {
        if (eventType.UserInput != UserInput.QuestionAgain) return;
        replay.Cut();
        Run(visit => replay.Say(Scene.QuestionController.ListAudioClip, visit));
    }

    protected override Task Visit(CancellationToken visit)
    {
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<UserInputChannel>(visit, this);
        idle = new DragIdleTimer(Config.TimeGuiding);
        SetOpen(true);
        return Task.CompletedTask;
    }

    void SetOpen(bool isOpen)
    {
        Scene.AnswerSystemController.SetActiveDrag(isOpen);
        Scene.ButtonQuestionAgain.IsOpen = isOpen;
    }

    void BeginDrag()
    {
        replay.Cut();
        hint.Stop();
        PlayAudioHelper.PlayAudio(Scene.SfxDrag);
    }

    async Task Judge(AnswerController icon, CancellationToken visit)
    {
        var blank = OnBlank.Best(icon, Scene.QuestionController.CurrentBlankList);
        if (blank is { IsUsed: false } && blank.IDAnswer == icon.ID)
        {
            await Fill(blank, icon, visit);
            return;
        }

        var flightSeconds = icon.DistanceFromHome / Config.SpeedWrong;
        if (blank is null || blank.IDAnswer == icon.ID)
        {
            await icon.ReturnHome(flightSeconds, visit);
        }
        else
        {
            amountWrongCount++;
            PlayAudioHelper.PlayAudio(Scene.SfxWrong);
            await icon.ShakeAndReturn(Config.DurationShake, new(ShakeStrength, 0), flightSeconds, visit);
        }

        if (amountWrongCount < Config.AmountWrongCountMax) return;
        amountWrongCount = 0;
        if (DragPiece.Held is null) ShowHint();
    }

    async Task Fill(BlankController blank, AnswerController icon, CancellationToken visit)
    {
        amountWrongCount = 0;
        blank.Fill(Config.DurationFade);
        icon.Settle(blank);
        Scene.QuestionController.CreateFirework(blank.Owner.Position);
        if (FirstEmptyBlank is not null)
        {
            PlayAudioHelper.PlayAudio(Scene.SfxRight);
            return;
        }

        Scene.AnswerSystemController.ResetPosition();
        SetOpen(false);
        await PlayAudioHelper.PlayAudio(Scene.SfxRight, visit);
        Raise(new StateChannel(StateStatus.FinishTurnStart));
    }

    void ShowHint()
    {
        if (FirstEmptyBlank is not { } blank) return;
        var icon = Scene.AnswerSystemController.GetAnswerController(blank.IDAnswer);
        var ghost = Scene.IconGuildingController;
        ghost.SetImage(icon.Sprite);
        Run(visit => hint.Run(Show, visit));

        Task Show(CancellationToken shown) =>
            Scene.GuidingController.ShowDrag(icon.Home, blank.Owner.Position, Config.DurationMoveGuilding, shown, ghost.Owner);
    }
}
