using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

public sealed record GamePlayDependency(
    List<AnswerController> ListAnswerController, ItemController ItemController, BarStarController BarStarController,
    FireworkController FireworkController, GuidingController GuidingController, AudioClip Correct, AudioClip Wrong,
    AudioClip SoundGuiding);

/// <summary>One feature word: it is spoken, and the child drags it to the picture that it describes.</summary>
public sealed class CompareAndContrastGamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>
{
    /// <summary>In world units. A word that was moved no farther than this was only tapped.</summary>
    const float TapDistance = 0.05f;

    static readonly DropRule Rule = DropRule.MoreThan(25, ShareOf.Piece);

    readonly IdleTimer idle = new(seconds: 15);
    readonly DragIdleTimer undragged = new(seconds: 15);
    readonly WrongCount wrongDrops = new(untilHelp: 3);
    readonly Interruptible hint = new(), reminder = new(), speech = new();
    AudioClip? currentPlayingClip;
    bool firstTimeClickItem;

    ItemController Item => Scene.ItemController;

    public override void OnUpdate()
    {
        if (Item.IsOpen && undragged.Tick()) Run(ShowWay);
        if (reminder.IsRunning || !idle.Tick()) return;
        Run(visit => reminder.Run(
            token => SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.SoundGuiding, token), visit));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        idle.Reset();
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.DragStart:
                DebugPivran.Log(() => "Start Drag");
                if (!firstTimeClickItem) speech.Stop();
                firstTimeClickItem = true;
                hint.Stop();
                PlaySoundGuid(Item.AudioItem);
                break;
            case AnswerChannel.Type.DragEnd: Run(Judge); break;
            case AnswerChannel.Type.ClickButtonAnswer: PlaySoundGuid(((AnswerController)eventType.Data).AudioAnswer); break;
        }
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        firstTimeClickItem = false;
        wrongDrops.Reset();
        Item.IsOpen = true;
        SetActiveButtonAnswer(true);
        PlaySoundGuid(Item.AudioItem);
        return Task.CompletedTask;
    }

    /// <summary>Cuts another word short, but does not begin again one that is being spoken.</summary>
    void PlaySoundGuid(AudioClip? clip)
    {
        if (speech.IsRunning && clip == currentPlayingClip) return;
        speech.Stop();
        currentPlayingClip = clip;
        Run(visit => speech.Run(token => SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, clip, token), visit));
    }

    async Task Judge(CancellationToken visit)
    {
        DebugPivran.Log(() => "End Drag");
        Item.IsOpen = false;
        if (Rule.Best(Item, Scene.ListAnswerController) is { } board)
        {
            DebugPivran.Log(() => "MATCH");
            SetActiveButtonAnswer(false);
            await (IsRight(board) ? Reward(board, visit) : Refuse(visit));
            return;
        }

        DebugPivran.Log(() => "NOT MATCH");
        if (Vector2.Distance(Item.Owner.Position, Item.Home) > TapDistance) await Item.ResetPosition(visit);
        else Item.JumpHome();
        Item.IsOpen = true;
    }

    async Task Reward(AnswerController board, CancellationToken visit)
    {
        DebugPivran.Log(() => "CORRECT");
        PlayAudioHelper.PlayAudio(Scene.Correct);
        board.NumCorrect++;
        Scene.FireworkController.Burst(board.GetObjectTagCorrect().Position);
        board.SetTagCorrect(Item.GetTextItem());
        Item.Owner.SetActive(false);
        Item.JumpHome();
        await Wait.Seconds(0.2f, visit);
        await Scene.BarStarController.AddNextStar().Await(visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task Refuse(CancellationToken visit)
    {
        DebugPivran.Log(() => "FALSE");
        PlayAudioHelper.PlayAudio(Scene.Wrong);
        await Item.Shake().Await(visit);
        await Item.ResetPosition(visit);
        Item.IsOpen = true;
        SetActiveButtonAnswer(true);
        if (wrongDrops.Add()) await ShowWay(visit);
    }

    Task ShowWay(CancellationToken visit)
    {
        var slot = Scene.ListAnswerController.First(IsRight).GetObjectTagGuiding();
        return hint.Run(token => Scene.GuidingController.ShowDrag(Item.Owner, slot, seconds: 1.5f, token), visit);
    }

    bool IsRight(AnswerController board) => board.IdAnswer == Item.IdItem;

    void SetActiveButtonAnswer(bool canClick) => Scene.ListAnswerController.ForEach(board => board.SetInteractive(canClick));
}
