using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

public sealed record GamePlayDependency(
    ListButtonAnswerController ListAnswer, GamePlayConfig GamePlayConfig, ColorConfig ColorConfig, StarBar BarStar,
    AnimStarController AnimStar, BossManager BossManager, ZurController ZurController, SpeakerController Speaker);

/// <summary>One try. Zur throws after a right word; after a wrong one the monster does, and the state begins again.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency, int>, EventListener<AnswerChannel>, EventListener<AnimationChannel>
{
    const int TIME_DELAY500 = 500;
    const float TIME_GUIDING = 7, MoveSeconds = 0.5f;

    readonly IdleTimer timer = new(TIME_GUIDING);
    ButtonAnswerController answerCorrect;
    int currentTurn;
    bool isInteract;

    GamePlayConfig Config => Scene.GamePlayConfig;

    ZurController Zur => Scene.ZurController;

    BaseBossController Boss => Scene.BossManager.CurrentBoss;

    ConfigAttackTurn Attacks => HandleAttackTurnController.GetConfigAttackTurnByIndex(currentTurn);

    public override void OnUpdate()
    {
        if (!isInteract && timer.Tick()) answerCorrect.StartLoopScale(MoveSeconds);
    }

    public void OnMMEvent(AnswerChannel eventType) =>
        Run(eventType.Data is ButtonAnswerController button ? visit => Judge(button, visit) : SayAgain);

    public void OnMMEvent(AnimationChannel eventType)
    {
        if (eventType.TypeEvent == AnimationChannel.Status.ZurAttack) Run(BeatBoss);
        else if (eventType.TypeEvent == AnimationChannel.Status.MonsterAttack) Run(BowlZurOver);
    }

    protected override async Task Visit(int turn, CancellationToken visit)
    {
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<AnimationChannel>(visit, this);
        currentTurn = turn;
        answerCorrect = Scene.ListAnswer.GetCorrectAnswer();
        timer.Reset();
        SetOpen(true);
        Scene.ListAnswer.MoveIn(MoveSeconds, Ease.InOutBack);
        PlayAudioHelper.PlayAudio(Config.SfxSlide);

        await PlayAudioHelper.Say([Config.SfxTapOn, answerCorrect.AudioWord], visit);
    }

    /// <summary>Every missile of a volley reports its start and its hit, but only the first counts.</summary>
    static Action Once(Action? act) => () =>
    {
        act?.Invoke();
        act = null;
    };

    void SetOpen(bool isOpen)
    {
        isInteract = !isOpen;
        Scene.ListAnswer.SetRaycastForAnswers(isOpen);
        Scene.Speaker.IsOpen = isOpen;
    }

    async Task SayAgain(CancellationToken visit)
    {
        Scene.Speaker.IsOpen = false;
        await PlayAudioHelper.PlayAudio(answerCorrect.AudioWord, visit);
        Scene.Speaker.IsOpen = !isInteract;
    }

    async Task Judge(ButtonAnswerController button, CancellationToken visit)
    {
        var colors = Scene.ColorConfig;
        PlayAudioHelper.PlayAudio(Config.SfxTap);
        SetOpen(false);
        answerCorrect.StopLoopScale();
        if (button.IsCorrect)
        {
            PlayAudioHelper.PlayAudio(Config.SfxCorrect);
            button.SetColorButton(colors.ColorForeGroundCorrect, colors.ColorMainUICorrect);
            await MoveAnswersOut(visit);
            if (Attacks.PlayerAttack.GetBulletCount() == 1) Zur.PlayAnimAttack();
            else Zur.PlayAnimAttack3();
            return;
        }

        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        Zur.PlayAnimScare();
        PlayAudioHelper.PlayAudio(Config.SfxPanic);
        button.SetColorButton(colors.ColorForeGroundWrong, colors.ColorMainUIWrong);
        await button.Shake().Await(visit);
        await MoveAnswersOut(visit);
        button.Owner.SetActive(false);
        Boss.PlayAnimAttack();
    }

    Task MoveAnswersOut(CancellationToken visit)
    {
        Scene.ListAnswer.MoveOut(MoveSeconds, Ease.Linear);
        return Wait.Milliseconds(TIME_DELAY500, visit);
    }

    async Task BeatBoss(CancellationToken visit)
    {
        await Attacks.PlayerAttack.Execute(
            Once(Boss.PlayAnimScare), Zur.PoinSpawnBullet, Boss.PointHits, Zur.Owner, Once(Boss.Leave), visit);
        await Wait.Milliseconds(TIME_DELAY500, visit);
        Zur.PlayAnimHappy();
        PlayAudioHelper.PlayAudio(Config.SfxSmile);
        await HandleScoreStar(visit);
        Raise(new StateChannel(StateName.Status.NextTurnStart));
    }

    async Task BowlZurOver(CancellationToken visit)
    {
        var fall = Once(() => Zur.PlayRandomAnimDie(currentTurn));
        await Attacks.MonsterAttack.Execute(onStart: null, Boss.PointSpawnBullets, Zur.PointHit, Zur.Owner, fall, visit);
        await Wait.Seconds(Zur.GetAnimationDieDuration(), visit);
        Raise(new StateChannel(StateName.Status.PlayStart));
    }

    async Task HandleScoreStar(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Config.SfxStar[currentTurn % Config.SfxStar.Count]);
        await Scene.AnimStar.PlayAnimComeIn(visit);
        await Wait.Milliseconds(TIME_DELAY500, visit);
        await Scene.AnimStar.Move(Scene.BarStar.Stars[currentTurn].Owner.Position, MoveSeconds, Ease.OutCubic).Await(visit);
        Scene.BarStar.Win(currentTurn);
        await Wait.Milliseconds(TIME_DELAY500 / 2, visit);
    }
}
