/*
 * Runs one delivery. Visit subscribes to taps and drags, resets the mistakes and brings the food
 * in; from then on the events drive the play. A tap only says a window's word, while a drop is
 * judged by the overlap of food and window. A wrong drop sends the food back for another try, and
 * a right one plays the reward and raises NexTurnStart. Hints come after idle time or repeated
 * mistakes, and any touch stops them.
 */
using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FoodDelivery;

public sealed record GameplayData(int Currentminiturn);

public sealed record GamePlayDependency(
    FireworkController FireworkController, GuidingController GuidingController, FadeGuidingController FadeGuidingController,
    ListFoodController ListFoodController, InitDataController InitDataContoller, AudioClip AudioWrong, AudioClip AudioCorrect,
    AudioClip Touch, AudioClip Slide, AudioClip Curtain, AudioClip Woohoo, AudioClip CTA, AudioClip Coin, AudioClip AudioMoveBack,
    CoinController CoinController);

/// <summary>One delivery: the food arrives, and the child carries it to the window whose word has its sound.</summary>
public sealed class FoodDeliveryGamePlayState
    : GameState<GamePlayDependency, GameplayData>, EventListener<ButtonAnswerChannel>, EventListener<QuestionChannel>
{
    /// <summary>
    /// The overlap is measured against the food, not the window, so the size of a window does not
    /// change how much of the food must lie on it.
    /// </summary>
    static readonly DropRule Rule = DropRule.MoreThan(20, ShareOf.Piece);

    readonly DragIdleTimer idle = new(seconds: 15);
    readonly WrongCount countFalse = new(untilHelp: 3);
    /// <summary>
    /// Holds the hint under way, so that a touch can end it without ending the visit.
    /// </summary>
    readonly Interruptible guide = new();

    /// <summary>
    /// Looked up at each use, as is Windows, so that the state follows the current round instead of
    /// keeping the objects of an earlier one.
    /// </summary>
    FoodController Food => Scene.ListFoodController.Foodcurrent;

    List<AnswerController> Windows => Scene.InitDataContoller.ListWindowCurrent;

    public override void OnUpdate()
    {
        // The time goes on while the last food is eaten, so that a hint for the next one comes sooner.
        if (idle.Tick() && Food.IsOpen) GuidingDrag();
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        // A tap is no answer: it ends the hint and says the word, but counts no mistake.
        guide.Stop();
        PlayAudioHelper.PlayAudio(eventType.Data.AudioAnswer);
    }

    public void OnMMEvent(QuestionChannel eventType)
    {
        guide.Stop();
        if (eventType.TypeEvent == QuestionChannel.Type.DragStart) HandleDragStart();
        else HandleDragEnd();
    }

    protected override async Task Visit(GameplayData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        // Both subscriptions are tied to the visit's token, so events reach this state only while
        // it is being visited.
        ListenDuring<ButtonAnswerChannel>(visit, this);
        ListenDuring<QuestionChannel>(visit, this);
        // The call to play is heard in the first round only. It uses the sound channel that
        // HandleDragStart stops.
        if (data.Currentminiturn == 0) SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.CTA);
        PlayAudioHelper.PlayAudio(Scene.Slide);
        // Undoes the lock that the last right answer put on the windows.
        SetInteractiveWindown(true);
        // Mistakes count for one food only, so help is not brought nearer by those of the round
        // before.
        countFalse.Reset();
        await Food.MoveToTarget(visit);
        DebugPivran.Log(() => "move Food in");
    }

    void SetInteractiveWindown(bool isInteractive) => Windows.ForEach(window => window.CanClick = isInteractive);

    /// <summary>Whoever has taken the food needs no call to do so.</summary>
    void HandleDragStart()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        PlayAudioHelper.PlayAudio(Scene.Touch);
        PlayAudioHelper.PlayAudio(Food.AudioPhonic);
    }

    void HandleDragEnd()
    {
        // Best gives null when no window is covered enough. The food then goes back and no mistake
        // is counted.
        if (Rule.Best(Food, Windows) is not { } window) Food.ResetPosition();
        else if (window.IsCorrect) Run(visit => HandleCorrectAnswerAsync(window, visit));
        else
        {
            Run(
                visit => HandleWrongAnswerAsync(window, visit), "HandleWrongAnswerAsync was canceled.",
                "Unhandled error during HandleWrongAnswerAsync: ");
        }
    }

    async Task HandleCorrectAnswerAsync(AnswerController window, CancellationToken visit)
    {
        // Stops taps on the windows during the reward, so that no word is spoken over it. The next
        // visit allows them again.
        SetInteractiveWindown(false);
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        Food.HandOver();
        await Scene.FireworkController.Burst(window.Owner, visit);
        // The coin and the scene at the window run together, and the round ends only when both are
        // done.
        await Task.WhenAll(ReceiveCoin(window, visit), PlayCorrect(window, visit));
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    Task ReceiveCoin(AnswerController window, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Coin);
        return Scene.CoinController.PlayCoinJumpEffect(window.CoinPlace.Position, visit);
    }

    async Task PlayCorrect(AnswerController window, CancellationToken visit)
    {
        // The words vanish from all the windows, not just the one that opens.
        Windows.ForEach(each => each.ShowWord(false));
        OpenCurtain(window);
        // Started on its own, so that the cheer and the word sound during the animation instead of
        // delaying it.
        Run(token => Cheer(window.AudioAnswer, token));
        await window.AnimCharacterCurrent.StartAnimCorrect(Food.IdFood, visit);
        await CloseCurtain(window, visit);
    }

    async Task Cheer(AudioClip? word, CancellationToken visit)
    {
        // Waits for the cheer to end, so that the word is not spoken over it.
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.Woohoo, visit);
        PlayAudioHelper.PlayAudio(word);
    }

    async Task HandleWrongAnswerAsync(AnswerController window, CancellationToken visit)
    {
        // Adds one because the mistake is logged before it is counted.
        DebugPivran.Log(() => $"FALSE {countFalse.Count + 1}");
        var needsHelp = countFalse.Add();
        // While the food is closed, OnUpdate shows no idle hint. It opens again only after the
        // curtain has shut.
        Food.IsOpen = false;
        PlayAudioHelper.PlayAudio(Scene.AudioMoveBack);
        Food.ResetPosition();
        window.ShowWord(false);
        window.AnimCharacterCurrent.AnimWrong();
        OpenCurtain(window);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.AudioWrong, visit);
        await CloseCurtain(window, visit);
        window.ShowWord(true);
        Food.IsOpen = true;
        // Comes last, so that the drag is shown when the food can be picked up again and the
        // window has its word back.
        if (needsHelp) GuidingDrag();
    }

    void OpenCurtain(AnswerController window)
    {
        PlayAudioHelper.PlayAudio(Scene.Curtain);
        window.AnimCurtain.AnimOpen();
    }

    async Task CloseCurtain(AnswerController window, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Curtain);
        // The character ducks first and is switched off only after the curtain has shut, so that
        // it does not vanish in plain view.
        window.AnimCharacterCurrent.Duck();
        await window.AnimCurtain.AnimClose(visit);
        window.AnimCharacterCurrent.Owner.SetActive(false);
    }

    void GuidingDrag()
    {
        var ghost = Scene.FadeGuidingController;
        // The ghost that travels in the hint wears the picture of the current food, so it must be
        // set before each hint.
        ghost.SetSpriteGuiding(Food.Picture);
        // First throws if no window is flagged correct, so a round must have one before a hint can
        // start.
        var goal = Windows.First(window => window.IsCorrect).Owner.Position;
        // ShowDrag gets the hint's own token rather than the visit's, which lets guide.Stop end
        // the drag while the round goes on.
        Run(visit => guide.Run(
            hint => Scene.GuidingController.ShowDrag(Food.Owner.Position, goal, seconds: 1, hint, ghost.Owner), visit));
    }
}
