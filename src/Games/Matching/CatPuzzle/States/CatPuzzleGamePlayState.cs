using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CatPuzzle;

public sealed record GamePlayDependency(
    AnimHandCat AnimHandCat, ListButton ListButton, QuestionController QuestionController, FireworkController FireworkController,
    GuidingController GuidingController, AudioClip AudioWrong, AudioClip AudioCorrect, AudioClip AudioDrag, AudioClip AudioHand,
    AudioClip BackInGame, AudioClip CTA, FadeGuidingController FadeGuidingController);

/// <summary>The child gives each picture of the turn its card, and the paw knocks the finished ones away.</summary>
public sealed class CatPuzzleGamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>
{
    static readonly DropRule Rule = DropRule.MoreThan(50, ShareOf.Piece);

    readonly DragIdleTimer idle = new(seconds: 15);
    readonly WrongCount wrongDrops = new(untilHelp: 3);
    readonly Interruptible guide = new();

    /// <summary>The place of the picture in the turn's list.</summary>
    int indexQuestion;

    /// <summary>The guide has been shown in this game.</summary>
    bool firstTime;

    QuestionController Picture => Scene.QuestionController;

    public override void OnUpdate()
    {
        if (Scene.ListButton.ListBtn.Exists(card => card.IsOpen) && idle.Tick()) Run(ShowWay);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        guide.Stop();
        Picture.SetActiveImageHide(eventType.TypeEvent == AnswerChannel.Type.DragStart);
        switch (eventType.TypeEvent)
        {
            case AnswerChannel.Type.Click: StopCurrentAudio(); break;
            case AnswerChannel.Type.DragStart:
                StopCurrentAudio();
                PlayAudioHelper.PlayAudio(Scene.AudioDrag);
                break;
            case AnswerChannel.Type.DragEnd: Run(visit => Judge(eventType.Data, visit)); break;
        }
    }

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        indexQuestion = 0;
        ActiveItem();
        PlayCTA();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BackInGame, loop: true);
        if (firstTime) return;
        firstTime = true;
        await ShowWay(visit);
    }

    void PlayCTA() => SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.CTA);

    /// <summary>The prompt, but not the word of a card, which sounds on its own.</summary>
    static void StopCurrentAudio() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));

    Task ShowWay(CancellationToken visit) => guide.Run(GuidingDrag, visit);

    /// <summary>The hand carries a copy of the right card to its place on the picture.</summary>
    async Task GuidingDrag(CancellationToken cancel)
    {
        var card = Scene.ListButton.ListBtn.First(each => each.IsCorrect);
        var ghost = Scene.FadeGuidingController;
        ghost.SetSpriteGuiding(card.ImageItem.Sprite, card.Text);
        ghost.StraightenFrom(card.Owner.Rotation);
        Picture.SetActiveImageHide(true);
        await Scene.GuidingController.ShowDrag(
            card.Owner.Position, Picture.ImageTag.Owner.Position, seconds: 2, cancel, ghost.Owner);
        Picture.SetActiveImageHide(false);
    }

    async Task Judge(ButtonAnswerController card, CancellationToken visit)
    {
        var needsHelp = false;
        Scene.ListButton.SetInteractiveAllButton(false);
        if (!Rule.Accepts(card, Picture))
        {
            card.ResetPosition();
        }
        else if (!card.IsCorrect)
        {
            await HandleWrongAnswer(card, visit);
            needsHelp = wrongDrops.Add();
        }
        else
        {
            await HandleCorrectAnswer(card, visit);
            if (++indexQuestion == Scene.ListButton.ListQuestionTurn.Count)
            {
                Raise(new StateChannel(StateName.Status.NexTurnStart));
                return;
            }

            await HandMove(visit);
            await NextMiniTurn(visit);
        }

        ActiveItem();
        if (needsHelp) await ShowWay(visit);
    }

    async Task HandleWrongAnswer(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioWrong);
        await card.Shake().Await(visit);
        card.ResetPosition();
    }

    /// <summary>Ends with the fireworks.</summary>
    Task HandleCorrectAnswer(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        Picture.SetTag(card.TypeTag, card.Text);
        card.Owner.SetActive(false);
        Scene.FireworkController.Burst(Picture.ImageTag.Owner);
        return Wait.While(() => Scene.FireworkController.Owner.ActiveInHierarchy, visit);
    }

    async Task HandMove(CancellationToken visit)
    {
        Run(Scene.AnimHandCat.AnimHand);
        await Wait.UnscaledSeconds(0.4f, visit);
        PlayAudioHelper.PlayAudio(Scene.AudioHand);
        await Wait.UnscaledSeconds(0.3f, visit);
        await Picture.Move(0.5f).Await(visit);
    }

    Task NextMiniTurn(CancellationToken visit)
    {
        Picture.InitQuestion(Scene.ListButton.ListQuestionTurn[indexQuestion]);
        return Picture.ScalePop().Await(visit);
    }

    void ActiveItem()
    {
        foreach (var card in Scene.ListButton.ListBtn)
            card.IsCorrect = WordComparer.ByText.Equals(card.Text, Picture.Word);
        Scene.ListButton.SetInteractiveAllButton(true);
    }
}
