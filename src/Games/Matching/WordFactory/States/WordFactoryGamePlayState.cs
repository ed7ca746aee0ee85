using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.WordFactory;

public sealed record GamePlayDependency(
    AreaDragCtrl AreaDragCtrl, DecorGearBgrCtrl DecorGearBgrCtrl, GuidingController GuidingCtrl, Audio Audio);

/// <summary>Plays one set of pairs, from the reveal to its last right drop. Wrong drops add up across the sets.</summary>
public sealed class WordFactoryGamePlayState : GameState<GamePlayDependency, GamePlayData>, EventListener<DragChannel>
{
    readonly DragIdleTimer countDownShowGuiding = new(seconds: 10);
    readonly WrongCount countClickWrongBtn = new(untilHelp: 3);
    readonly Interruptible hint = new();

    int pairsLeft;

    AreaDragCtrl Area => Scene.AreaDragCtrl;

    public override void OnUpdate()
    {
        if (Area.IsOpen && countDownShowGuiding.Tick()) Run(ShowGuiding);
    }

    public void OnMMEvent(DragChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateDragStatus.OnClickDown:
                hint.Stop();
                Area.FreezeAllBut(eventType.Data);
                break;
            case StateDragStatus.BeginDrag:
                PlaySoundDrag();
                break;
            case StateDragStatus.OnClickUp:
                StopSoundDrag();
                Area.EnableDragAnswers();
                break;
            case StateDragStatus.DragOnPot:
                Run(eventType.Data.IsFinish ? visit => Ship(eventType.Target!, visit) : Refuse);
                break;
        }
    }

    protected override async Task Visit(GamePlayData data, CancellationToken visit)
    {
        var turn = data.Turn;
        ListenDuring(visit, this);
        Area.ClearArea();
        Scene.DecorGearBgrCtrl.SetAnimIdleMachines();
        pairsLeft = turn.LstQuestion.Count;
        Area.SpawnQuestionItem(turn.LstQuestion);
        Area.SpawnAnswerItem(turn.LstAnswer);

        await Area.ShowListQuestion(Scene.Audio.SfxPop, visit);
        await Area.FadeInBoxAnswer(visit);
        await Area.ShowListAnswer(Scene.Audio.SfxPop, visit);
        await PlayAudioHelper.PlayAudio(turn.AudioClipCTA, visit).Logged(new("WordFactoryGamePlayState", "PlaySoundCTA"));
        Area.EnableDragAnswers();
    }

    async Task Ship(QuestionItemCtrl question, CancellationToken visit)
    {
        await question.MoveOutSide(Scene.Audio, visit);
        StopSoundDrag();
        await Scene.DecorGearBgrCtrl.SetAnimCorrectMachines(visit);
        if (--pairsLeft > 0) Area.EnableDragAnswers();
        else Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    async Task Refuse(CancellationToken visit)
    {
        StopSoundDrag();
        await Scene.DecorGearBgrCtrl.SetAnimWrongMachines(visit);
        Area.EnableDragAnswers();
        if (countClickWrongBtn.Add() && DragPiece.Held is null) await ShowGuiding(visit);
    }

    Task ShowGuiding(CancellationToken visit) => Area.GetAnswerItemCorrect() is { } card
        ? hint.Run(
            shown => Scene.GuidingCtrl.ShowDrag(card.Owner, Area.GetBoxAnswerItemCorrect(card.Index), seconds: 1, shown), visit)
        : Task.CompletedTask;

    void PlaySoundDrag() => SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Audio.SfxDrag);

    void StopSoundDrag()
    {
        if (DragPiece.Held is null) SoundCommand.Play(SoundChannel.STOP_SOUND, Scene.Audio.SfxDrag);
    }
}
