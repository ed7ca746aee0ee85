using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardGamePlayDependency(
    ZurCharacterCtrl ZurCharacterCtrl, BottlesCtrl BottlesCtrl, PotCtrl PotCtrl, WordsCtrl WordsCtrl,
    ResultTurnCtrl ResultTurnCtrl, GuidingController GuidingCtrl, Audio Audio);

/// <summary>One word, from its empty slots to its picture.</summary>
public sealed class MightyWizardGameplayState : GameState<MightyWizardGamePlayDependency>, EventListener<DragChannel>
{
    const float FadeSeconds = 0.5f;

    readonly IdleTimer idle = new(seconds: 7);
    readonly Interruptible spokenHint = new(), handHint = new();

    /// <summary>They add up over the whole word.</summary>
    readonly WrongCount wrongDrops = new(untilHelp: 3);

    Turn lesson;

    /// <summary>The index of the phonic that is due.</summary>
    int turn;

    /// <summary>A touch stops the idle timer, and only a drop into the pot starts it again.</summary>
    bool isStarRunTimeGuiding;

    protected override string LeftEarlyWarning => "MightyWizard.OnEnter Canceled.";

    ZurCharacterCtrl Zur => Scene.ZurCharacterCtrl;

    Phonic Expected => lesson.Word.Phonics[turn];

    public override void OnUpdate()
    {
        if (isStarRunTimeGuiding && !spokenHint.IsRunning && idle.Tick())
            Run(visit => spokenHint.Run(PlaySoundCTAGuiding, visit));
    }

    public void OnMMEvent(DragChannel eventType)
    {
        var bottle = eventType.Data;
        HideGuiding();
        switch (eventType.Status)
        {
            case StateDragStatus.OnClickDown:
                isStarRunTimeGuiding = false;
                PlayAudioHelper.PlayAudio(bottle.DataWord.Clip);
                break;
            case StateDragStatus.BeginDrag:
                SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Audio.SfxDrag, loop: true);
                break;
            case StateDragStatus.DragOnPot:
                Scene.BottlesCtrl.SetDisabledDragBottles();
                Run(visit => bottle.IsCorrect ? SetAnimCorrectAnswer(bottle, visit) : SetAnimWrongAnswer(bottle, visit));
                break;
        }
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        lesson = ((MightyWizardGamePlayData)data!).Lesson;
        ListenDuring(visit, this);
        turn = 0;
        wrongDrops.Reset();
        Scene.PotCtrl.SetAnimPotIdle();
        Scene.ResultTurnCtrl.UnActivePanel();
        Zur.SetAnimIdle();
        Scene.BottlesCtrl.SpawnWords(lesson.Word.Phonics);
        Scene.WordsCtrl.InitPanel(lesson.Word);
        Scene.WordsCtrl.AppearPanel(FadeSeconds).OnComplete(() => Scene.WordsCtrl.HighlightTxt(turn));
        if (lesson.Icon is null) Zur.FadeOutIconThink();
        else Zur.FadeInIconThink(lesson.Icon, FadeSeconds);

        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTA, visit), ShowBottles(visit));
        WaitForBottle();
    }

    async Task ShowBottles(CancellationToken visit)
    {
        await Wait.Seconds(0.5f, visit);
        await Scene.BottlesCtrl.ShowWords(Scene.Audio.SfxPop, visit);
    }

    void WaitForBottle()
    {
        Scene.BottlesCtrl.SetEnableDragBottles(Expected);
        isStarRunTimeGuiding = true;
    }

    /// <summary>Also ends the sound of dragging. A clip of the spoken hint plays out.</summary>
    void HideGuiding()
    {
        spokenHint.Stop();
        handHint.Stop();
        idle.Reset();
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
    }

    async Task PlaySoundCTAGuiding(CancellationToken untouched)
    {
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTA, untouched);
        await PlayAudioHelper.PlayAudio(Expected.Clip, untouched);
    }

    Task ShowGuiding(CancellationToken untouched) =>
        Scene.GuidingCtrl.ShowDrag(Scene.BottlesCtrl.GetBottleCorrect().Owner, Scene.PotCtrl.Owner, seconds: 1, untouched);

    async Task SetAnimWrongAnswer(BottleItem bottle, CancellationToken visit)
    {
        if (wrongDrops.Add()) Run(token => handHint.Run(ShowGuiding, token));
        Zur.SetAnimWrong();
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.Audio.SfxZurGrimace, visit), ShakeOff());
        WaitForBottle();

        async Task ShakeOff()
        {
            await bottle.ShakeBottle().Await(visit);
            bottle.JumpHome();
            isStarRunTimeGuiding = true;
        }
    }

    async Task SetAnimCorrectAnswer(BottleItem bottle, CancellationToken visit)
    {
        bottle.Owner.SetActive(false);
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxCorrect);
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxPourWater);
        Scene.PotCtrl.SetAnimShowSmoke();
        await Scene.PotCtrl.SetAnimPourBottle(bottle.CurAnimRefAssetPour, visit);

        PlayAudioHelper.PlayAudio(Scene.Audio.SfxZurCastMagic);
        await Zur.SetAnimCastMagic(visit);

        Run(token => Announce(bottle.DataWord, token));
        await Scene.PotCtrl.SetAnimShowText(bottle.DataWord.Text, visit);
        Scene.WordsCtrl.SetText(turn);
        if (++turn == lesson.Word.Phonics.Count)
        {
            await SetScreenEndTurn(visit);
            return;
        }

        Scene.WordsCtrl.HighlightTxt(turn);
        WaitForBottle();
    }

    async Task Announce(Phonic phonic, CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxShowWord, visit);
        PlayAudioHelper.PlayAudio(phonic.Clip);
    }

    async Task SetScreenEndTurn(CancellationToken visit)
    {
        await Scene.PotCtrl.SetAnimBoilingPot(visit);
        await Scene.WordsCtrl.MoveTextInCenter().Await(visit);
        await Scene.ResultTurnCtrl.SetActiveScreen(lesson, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
