using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, ListAnswerController ListAnswer, BeeController Bee, SceneObject PointOnBlender,
    BlenderController Blender, SceneObject PointHeadBee, ButtonSpeakerController SpeakerController,
    FeatheredManager FeatheredManager);

/// <summary>The right fruit flies into the blender, a wrong one at the bee. The third right one makes the juice.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, object?>, EventListener<AnswerChannel>, EventListener<AnimChannel>
{
    const int TIME_DELAY = 500;
    const float ZoomSeconds = 0.25f, FadeSeconds = 0.5f;

    readonly IdleTimer timer = new(seconds: 7);
    int maxTurn;

    /// <summary>A tap is awaited, and the timer runs.</summary>
    bool isGuiding;

    GamePlayConfig Sounds => Scene.GamePlayConfig;

    public override void OnUpdate()
    {
        if (isGuiding && timer.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        if (eventType.Data is AnswerController slot) Run(visit => Judge(slot, visit));
        else Run(SayAgain);
    }

    public void OnMMEvent(AnimChannel eventType)
    {
        switch (eventType.TypeEvent)
        {
            case AnimChannel.Type.ZoomIn:
                Scene.SpeakerController.Owner.SetActive(false); // it would peep out behind the bee
                Scene.FeatheredManager.SetActive(true);
                Scene.FeatheredManager.Scale(1, ZoomSeconds);
                break;
            case AnimChannel.Type.ZoomEnd:
                Scene.FeatheredManager.Scale(0, ZoomSeconds);
                Finish();
                break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<AnimChannel>(visit, this);
        AwaitTap(true);
        if (data is int turns) maxTurn = turns;
        else if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    void AwaitTap(bool awaits)
    {
        isGuiding = awaits;
        timer.Reset();
        Scene.ListAnswer.SetRaycastTargetForAnswers(awaits);
        Scene.SpeakerController.IsOpen = awaits;
    }

    async Task SayAgain(CancellationToken visit)
    {
        await Scene.SpeakerController.Say(visit);
        Scene.SpeakerController.IsOpen = isGuiding;
    }

    async Task Judge(AnswerController slot, CancellationToken visit)
    {
        AwaitTap(false);
        slot.IsChosen = true;
        await PlayAudioHelper.PlayAudio(Sounds.SfxTap, visit);
        slot.CurrentFruitBasket.PlayAnimClick();
        slot.CurrentFruitBasket.FadeFruitBasket(0, FadeSeconds);
        await (slot.IsCorrect ? ThrowIntoBlender(slot, visit) : ThrowAtBee(slot, visit));
    }

    async Task ThrowIntoBlender(AnswerController slot, CancellationToken visit)
    {
        var fruits = StaticValue.CurrentMiniTurn + 1;
        slot.ScaleTo(1, 0.3f, Ease.InOutSine);
        PlayAudioHelper.PlayAudio(Sounds.SfxCorrect);
        PlayAudioHelper.PlayAudio(Sounds.SfxWhoose);
        Scene.Blender.HandlePlayAnimBlenderCorrect(fruits);
        await slot.MoveFruit(Scene.PointOnBlender.Position, height: 3, seconds: 0.5f, Ease.Linear).Await(visit);

        PlayAudioHelper.PlayAudio(Sounds.SfxBee[StaticValue.CurrentMiniTurn]);
        await Scene.Bee.PlayAnimRight(visit);
        Scene.ListAnswer.MoveOutAnswers(seconds: 0.5f);
        await Wait.Milliseconds(750 + TIME_DELAY, visit);

        if (fruits >= RidozAzoAdapter.MAX_MINITURN) await HandleBlenderEndMiniTurn(visit);
        Finish();
    }

    async Task ThrowAtBee(AnswerController slot, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Sounds.SfxWrong);
        slot.Refuse();
        PlayAudioHelper.PlayAudio(Sounds.SfxThrowing);
        await slot.MoveFruit(Scene.PointHeadBee.Position, height: 4, seconds: 0.7f, Ease.InSine, Scene.Bee.PlayAnimWrong)
            .Await(visit);

        PlayAudioHelper.PlayAudio(Sounds.SfxCollide);
        await Wait.Seconds(2, visit);
        PlayAudioHelper.PlayAudio(Scene.SpeakerController.AudioAnswer);
        AwaitTap(true);
    }

    async Task HandleBlenderEndMiniTurn(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Sounds.SfxMill);
        await Scene.Blender.PlayAnimEndBlender(visit);
        PlayAudioHelper.PlayAudio(Sounds.SfxSuck, isShareAudioSource: true);
        Scene.Blender.PlayAnimBlenderEndStraw();

        var isLastTurn = StaticValue.CurrentTurn + 1 == maxTurn;
        var drink = Scene.Bee.PlayAnimDrink(isLastTurn);

        // The last drink ends the visit with its event "zoom end"; the wait is only its time limit.
        await Wait.Seconds(isLastTurn ? drink.Animation.Duration + 1 : 4, visit);
    }

    void Finish() => Raise(new StateChannel(StateName.Status.PlayFinish));
}
