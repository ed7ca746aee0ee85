using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FoodDelivery;

public sealed record GameplayData(int Currentminiturn);

public sealed record GamePlayDependency(
    FireworkController FireworkController, GuidingController GuidingController, FadeGuidingController FadeGuidingController,
    ListFoodController ListFoodController, InitDataController House, CoinController CoinController, SoundData Sounds);

/// <summary>One delivery: the food arrives, and the child carries it to the window whose word has its sound.</summary>
public sealed class FoodDeliveryGamePlayState
    : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>, EventListener<QuestionChannel>
{
    static readonly DropRule Rule = DropRule.MoreThan(20, ShareOf.Piece);

    readonly IdleTimer idle = new(seconds: 15);
    readonly WrongCount wrongDrops = new(untilHelp: 3);
    readonly Interruptible guide = new();

    FoodController Food => Scene.ListFoodController.Foodcurrent;

    List<AnswerController> Windows => Scene.House.ListWindowCurrent;

    public override void OnUpdate()
    {
        if (Food is { IsOpen: true, IsHeld: false } && !guide.IsRunning && idle.Tick()) GuidingDrag();
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        NoteTouch();
        PlayAudioHelper.PlayAudio(eventType.Data.AudioAnswer);
    }

    public void OnMMEvent(QuestionChannel eventType)
    {
        NoteTouch();
        if (eventType.TypeEvent == QuestionChannel.Type.DragStart) HandleDragStart();
        else if (Rule.First(Food, Windows) is not { } window) Food.ResetPosition();
        else Run(visit => window.IsCorrect ? HandleCorrectAnswerAsync(window, visit) : HandleWrongAnswerAsync(window, visit));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring<ButtonAnswerChannel>(visit, this);
        ListenDuring<QuestionChannel>(visit, this);
        if (data is GameplayData { Currentminiturn: 0 }) SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Sounds.CTA);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Woosh);
        Windows.ForEach(window => window.CanClick = true);
        wrongDrops.Reset();
        await Food.MoveToTarget(visit);
    }

    void NoteTouch()
    {
        idle.Reset();
        guide.Stop();
    }

    void HandleDragStart()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        PlayAudioHelper.PlayAudio(Scene.Sounds.Touch);
        PlayAudioHelper.PlayAudio(Food.AudioPhonic);
    }

    async Task HandleCorrectAnswerAsync(AnswerController window, CancellationToken visit)
    {
        Windows.ForEach(each => each.CanClick = false);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        Food.HandOver();
        await Scene.FireworkController.Burst(window.Owner, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.ReceiveCoin);
        await Task.WhenAll(Scene.CoinController.ReceiveCoin(window.CoinPlace.Position, visit), PlayCorrect(window, visit));
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task PlayCorrect(AnswerController window, CancellationToken visit)
    {
        Windows.ForEach(each => each.ShowWord(false));
        OpenCurtain(window);
        Run(token => Cheer(window.AudioAnswer, token));
        await window.AnimCharacterCurrent.StartAnimCorrect(Food.IdFood, visit);
        await CloseCurtain(window, visit);
    }

    async Task Cheer(AudioClip? word, CancellationToken visit)
    {
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.Sounds.Woohoo, visit);
        PlayAudioHelper.PlayAudio(word);
    }

    async Task HandleWrongAnswerAsync(AnswerController window, CancellationToken visit)
    {
        Food.IsOpen = false;
        PlayAudioHelper.PlayAudio(Scene.Sounds.MoveBack);
        Food.ResetPosition();
        window.ShowWord(false);
        window.AnimCharacterCurrent.AnimWrong();
        OpenCurtain(window);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.Sounds.Wrong, visit);
        await CloseCurtain(window, visit);
        window.ShowWord(true);
        Food.IsOpen = true;
        if (wrongDrops.Add()) GuidingDrag();
    }

    void OpenCurtain(AnswerController window)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.CloseCurtain);
        window.AnimCurtain.AnimOpen();
    }

    async Task CloseCurtain(AnswerController window, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.CloseCurtain);
        window.AnimCharacterCurrent.Duck();
        await window.AnimCurtain.AnimClose(visit);
        window.AnimCharacterCurrent.Owner.SetActive(false);
    }

    void GuidingDrag()
    {
        idle.Reset();
        var ghost = Scene.FadeGuidingController;
        ghost.SetSpriteGuiding(Food.Picture);
        var goal = Windows.First(window => window.IsCorrect).Owner.Position;
        Run(visit => guide.Run(
            hint => Scene.GuidingController.ShowDrag(Food.Owner.Position, goal, seconds: 1, hint, ghost.Owner), visit));
    }
}
