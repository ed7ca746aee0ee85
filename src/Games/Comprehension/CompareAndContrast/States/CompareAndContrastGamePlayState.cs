using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

public sealed record GamePlayDependency(
    List<AnswerController> ListAnswerController, ItemController ItemController, BarStarController BarStarController,
    FireworkController FireworkController, GuidingController GuidingController, ConfigSound Sounds);

/// <summary>One feature word: it is spoken, and the child drags it to the picture that it describes.</summary>
public sealed class CompareAndContrastGamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>
{
    /// <summary>In world units. A word that was moved no farther than this was only tapped.</summary>
    const float TapDistance = 0.05f;

    static readonly DropRule Rule = DropRule.MoreThan(25, ShareOf.Piece);

    readonly IdleTimer idle = new(seconds: 15);
    readonly WrongCount wrongDrops = new(untilHelp: 3);
    readonly Interruptible hint = new(), reminder = new(), speech = new();
    AudioClip? currentPlayingClip;
    bool wasPressed;

    ItemController Item => Scene.ItemController;

    public override void OnUpdate()
    {
        if (Item.IsHeld || reminder.IsRunning || !idle.Tick()) return;
        Run(visit => reminder.Run(
            token => SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.Sounds.GuidPicture, token), visit));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        idle.Reset();
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.DragStart:
                if (!wasPressed) speech.Stop();
                wasPressed = true;
                hint.Stop();
                PlaySoundGuid(Item.Question.AudioIteam);
                break;
            case AnswerChannel.Type.DragEnd: Run(Judge); break;
            case AnswerChannel.Type.ClickButtonAnswer: PlaySoundGuid(eventType.Data!.Answer.AudioAnswer); break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        wasPressed = false;
        wrongDrops.Reset();
        Item.IsOpen = true;
        SetActiveButtonAnswer(true);
        PlaySoundGuid(Item.Question.AudioIteam);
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
        Item.IsOpen = false;
        if (Rule.First(Item, Scene.ListAnswerController) is { } board)
        {
            SetActiveButtonAnswer(false);
            await (Fits(board) ? Reward(board, visit) : Refuse(visit));
            return;
        }

        if (Vector2.Distance(Item.Owner.Position, Item.Home) > TapDistance) await Item.ResetPosition(visit);
        else Item.JumpHome();
        Item.IsOpen = true;
    }

    async Task Reward(AnswerController board, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        Scene.FireworkController.Burst(board.FreeSlot.Position);
        board.SetTagCorrect(Item.Question.TextItem);
        Item.Owner.SetActive(false);
        Item.JumpHome();
        await Wait.Seconds(0.2f, visit);
        await Scene.BarStarController.AddNextStar().Await(visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task Refuse(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.Wrong);
        await Item.Shake().Await(visit);
        await Item.ResetPosition(visit);
        Item.IsOpen = true;
        SetActiveButtonAnswer(true);
        if (!wrongDrops.Add()) return;
        var slot = Scene.ListAnswerController.First(Fits).FreeSlot;
        await hint.Run(token => Scene.GuidingController.ShowDrag(Item.Owner, slot, seconds: 1.5f, token), visit);
    }

    bool Fits(AnswerController board) => board.Answer.IdAnswer == Item.Question.IdItem;

    void SetActiveButtonAnswer(bool canClick) => Scene.ListAnswerController.ForEach(board => board.SetInteractive(canClick));
}
