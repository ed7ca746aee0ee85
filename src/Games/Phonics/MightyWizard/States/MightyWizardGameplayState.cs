using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.MightyWizard;

public sealed record MightyWizardGamePlayDependency(
    ZurCharacterCtrl ZurCharacterCtrl, BottlesCtrl BottlesCtrl, PotCtrl PotCtrl, WordsCtrl WordsCtrl,
    ResultTurnCtrl ResultTurnCtrl, GuidingController GuidingCtrl, AudioClip SfxCTA, AudioClip SfxPop, AudioClip SfxDrag,
    AudioClip SfxCorrect, AudioClip SfxPourWater, AudioClip SfxCastMagic, AudioClip SfxShowWord, AudioClip SfxZurGrimace);

/// <summary>One word, from its empty slots to its picture.</summary>
public sealed class MightyWizardGameplayState
    : GameState<MightyWizardGamePlayDependency, MightyWizardGamePlayData>, EventListener<DragChannel>
{
    const float FadeSeconds = 0.5f;

    static readonly StepName SpokenHint = new("MightyWizard", "PlaySoundCTA");

    readonly IdleTimer idle = new(seconds: 7);
    readonly DragIdleTimer undragged = new(seconds: 15);
    readonly Interruptible spokenHint = new(), handHint = new();

    /// <summary>They add up over the whole word.</summary>
    readonly WrongCount wrongDrops = new(untilHelp: 3);

    Turn turn;

    /// <summary>The index of the phonic that is due.</summary>
    int due;

    /// <summary>Off while a drop into the pot is played out.</summary>
    bool isStarRunTimeGuiding;

    protected override StepName? LoggedAs => new("MightyWizard", "OnEnter");

    ZurCharacterCtrl Zur => Scene.ZurCharacterCtrl;

    Phonic Expected => turn.Words[due];

    public override void OnUpdate()
    {
        if (!isStarRunTimeGuiding) return;
        if (undragged.Tick()) Run(visit => handHint.Run(ShowGuiding, visit));
        if (DragPiece.Held is not null || spokenHint.IsRunning || !idle.Tick()) return;
        Run(visit => spokenHint.Run(PlaySoundCTAGuiding, visit), SpokenHint);
    }

    public void OnMMEvent(DragChannel eventType)
    {
        var bottle = eventType.Data;
        HideGuiding();
        switch (eventType.Status)
        {
            case StateDragStatus.OnClickDown:
                PlayAudioHelper.PlayAudio(bottle.DataWord.Clip);
                break;
            case StateDragStatus.BeginDrag:
                SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.SfxDrag, loop: true);
                break;
            case StateDragStatus.OnClickUp when bottle.WasCarried && wrongDrops.Add():
                Run(visit => handHint.Run(ShowGuiding, visit));
                break;
            case StateDragStatus.DragOnPot:
                CheckAnswerBottle(bottle);
                break;
        }
    }

    protected override async Task Visit(MightyWizardGamePlayData data, CancellationToken visit)
    {
        turn = data.Lesson;
        ListenDuring(visit, this);
        due = 0;
        wrongDrops.Reset();
        ResetState();
        Zur.SetAnimIdle();
        Scene.BottlesCtrl.SpawnWords(turn.Words);
        Scene.WordsCtrl.InitPanel(turn.Word);
        Scene.WordsCtrl.AppearPanel(FadeSeconds).OnComplete(() => Scene.WordsCtrl.HighlightTxt(due));
        if (turn.Icon is null) Zur.FadeOutIconThink();
        else ShowWish(turn.Icon);

        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.SfxCTA, visit), ShowBottles(visit));
        WaitForBottle();
    }

    void ResetState()
    {
        Scene.BottlesCtrl.ResetCtrl();
        Scene.PotCtrl.SetAnimPotIdle();
        Scene.WordsCtrl.ResetCtrl();
        Scene.ResultTurnCtrl.UnActivePanel();
    }

    void ShowWish(Sprite picture)
    {
        Zur.SetSpriteIcon(picture);
        Zur.FadeInIconThink(FadeSeconds);
    }

    async Task ShowBottles(CancellationToken visit)
    {
        await Wait.Seconds(0.5f, visit);
        await Scene.BottlesCtrl.ShowWords(Scene.SfxPop, visit).Logged(new("MightyWizard", "ShowWords"));
    }

    void WaitForBottle()
    {
        Scene.BottlesCtrl.SetEnableDragBottles(Expected);
        isStarRunTimeGuiding = true;
    }

    void HideGuiding()
    {
        StopSoundCTA();
        handHint.Stop();
    }

    /// <summary>Also ends the sound of dragging. The clip that is being said plays out.</summary>
    void StopSoundCTA()
    {
        if (spokenHint.IsRunning) DebugPivran.LogWarning(() => SpokenHint.Canceled);
        spokenHint.Stop();
        idle.Reset();
        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
    }

    async Task PlaySoundCTAGuiding(CancellationToken untouched)
    {
        await PlayAudioHelper.PlayAudio(Scene.SfxCTA, untouched);
        await PlayAudioHelper.PlayAudio(Expected.Clip, untouched);
    }

    Task ShowGuiding(CancellationToken untouched) =>
        Scene.GuidingCtrl.ShowDrag(Scene.BottlesCtrl.GetBottleCorrect().Owner, Scene.PotCtrl.Owner, seconds: 1, untouched);

    void CheckAnswerBottle(BottleItem bottle)
    {
        isStarRunTimeGuiding = false;
        Scene.BottlesCtrl.SetDisabledDragBottles();
        if (bottle.IsCorrect)
        {
            bottle.Owner.SetActive(false);
            Run(visit => SetAnimCorrectAnswer(bottle, visit), new("MightyWizard", "SetAnimCorrectAnswer"));
            return;
        }

        if (wrongDrops.Add()) Run(visit => handHint.Run(ShowGuiding, visit));
        Run(visit => SetAnimWrongAnswer(bottle, visit), new("MightyWizard", "SetAnimWrongAnswer"));
    }

    async Task SetAnimWrongAnswer(BottleItem bottle, CancellationToken visit)
    {
        Zur.SetAnimWrong();
        await Task.WhenAll(PlayAudioHelper.PlayAudio(Scene.SfxZurGrimace, visit), ShakeOff());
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
        PlayAudioHelper.PlayAudio(Scene.SfxCorrect);
        PlayAudioHelper.PlayAudio(Scene.SfxPourWater);
        Scene.PotCtrl.SetAnimShowSmoke();
        await Scene.PotCtrl.SetAnimPourBottle(bottle.CurAnimRefAssetPour, visit);

        PlayAudioHelper.PlayAudio(Scene.SfxCastMagic);
        await Zur.SetAnimCastMagic(visit);

        Run(token => Announce(bottle.DataWord, token));
        await Scene.PotCtrl.SetAnimShowText(bottle.DataWord.Text, visit);
        Scene.WordsCtrl.SetText(due);
        NextTurn();
    }

    void NextTurn()
    {
        if (++due == turn.Words.Count)
        {
            Run(SetScreenEndTurn, new("MightyWizard", "SetScreenEndTurn"));
            return;
        }

        Scene.WordsCtrl.HighlightTxt(due);
        WaitForBottle();
    }

    async Task Announce(Phonic phonic, CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.SfxShowWord, visit);
        PlayAudioHelper.PlayAudio(phonic.Clip);
    }

    async Task SetScreenEndTurn(CancellationToken visit)
    {
        await Scene.PotCtrl.SetAnimBoilingPot(visit);
        await Scene.WordsCtrl.MoveTextInCenter().Await(visit).Logged(new("MightyWizard", "MoveTextInCenter"));
        await Scene.ResultTurnCtrl.SetActiveScreen(turn, visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
