using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CatPuzzle;

public sealed record GamePlayDependency(
    AnimHandCat AnimHandCat, ListButton ListButton, QuestionController QuestionController, FireworkController FireworkController,
    GuidingController GuidingController, FadeGuidingController FadeGuidingController, SoundData Sounds);

/// <summary>The child gives each picture of the turn its card, and the paw knocks the finished ones away.</summary>
public sealed class CatPuzzleGamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>
{
    static readonly DropRule Rule = DropRule.MoreThan(50, ShareOf.Piece);

    readonly Interruptible guide = new();
    int indexQuestion;
    bool hasShownGuide;

    QuestionController Picture => Scene.QuestionController;

    public void OnMMEvent(AnswerChannel eventType)
    {
        guide.Stop();
        Picture.SetActiveImageHide(eventType.TypeEvent == AnswerChannel.Type.DragStart);
        if (eventType.TypeEvent == AnswerChannel.Type.DragEnd)
        {
            Run(visit => Judge(eventType.Data, visit));
            return;
        }

        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        if (eventType.TypeEvent == AnswerChannel.Type.DragStart) PlayAudioHelper.PlayAudio(Scene.Sounds.AudioDrag);
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        indexQuestion = 0;
        ActiveItem();
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Sounds.CTA);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.Sounds.BackgroundInGame, loop: true);
        if (hasShownGuide) return;
        hasShownGuide = true;
        await guide.Run(GuidingDrag, visit);
    }

    /// <summary>Shows the gesture, not the answer: it always takes the second card.</summary>
    async Task GuidingDrag(CancellationToken cancel)
    {
        var card = Scene.ListButton.Shown.Take(2).Last();
        var ghost = Scene.FadeGuidingController;
        ghost.SetSpriteGuiding(card);
        Picture.SetActiveImageHide(true);
        await Scene.GuidingController.ShowDrag(card.Owner.Position, Picture.TagPosition, seconds: 2, cancel, ghost.Owner);
        Picture.SetActiveImageHide(false);
    }

    async Task Judge(ButtonAnswerController card, CancellationToken visit)
    {
        Scene.ListButton.Shown.SetOpen(false);
        if (!Rule.Accepts(card, Picture)) card.ResetPosition();
        else if (!card.IsCorrect) await HandleWrongAnswer(card, visit);
        else
        {
            await HandleCorrectAnswer(card, visit);
            if (++indexQuestion == Scene.ListButton.ListQuestionTurn.Count)
            {
                Raise(new StateChannel(StateName.Status.NexTurnStart));
                return;
            }

            await NextMiniTurn(visit);
        }

        ActiveItem();
    }

    async Task HandleWrongAnswer(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.AudioWrong);
        await card.Shake().Await(visit);
        card.ResetPosition();
    }

    Task HandleCorrectAnswer(ButtonAnswerController card, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.AudioCorrect);
        Picture.SetTag(card.TypeTag, card.Word.TextWord);
        card.Owner.SetActive(false);
        Scene.FireworkController.Burst(Picture.TagPosition);
        return Wait.While(() => Scene.FireworkController.Owner.ActiveInHierarchy, visit);
    }

    async Task NextMiniTurn(CancellationToken visit)
    {
        Run(Scene.AnimHandCat.AnimHand);
        await Wait.UnscaledSeconds(0.4f, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.AudioHand);
        await Wait.UnscaledSeconds(0.3f, visit);
        await Picture.Move(0.5f).Await(visit);
        Picture.InitQuestion(Scene.ListButton.ListQuestionTurn[indexQuestion]);
        await Picture.ScalePop().Await(visit);
    }

    void ActiveItem()
    {
        foreach (var card in Scene.ListButton.Shown)
        {
            card.IsCorrect = card.Word.IdWord == Picture.IdAnswer;
            card.IsOpen = true;
        }
    }
}
