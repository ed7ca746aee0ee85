using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

public sealed record GamePlayDependency(
    BlockBackGroundCtrl BlockBackGroundCtrl, CharacterCtrl CharacterCtrl, PanelWordCtrl PanelWordCtrl,
    GuidingController GuidingCtrl, PanelSurikenCtrl PanelSurikenCtrl, BtnSpeakCtrl BtnSpeakCtrl, SceneObject PosSurikenGoto,
    AudioClip AudioClipCTA, AudioClip AudioClipSlide, AudioClip AudioClipWrong, AudioClip AudioClipCorrect,
    AudioClip AudioClipSwing, AudioClip AudioClipTapOn);

/// <summary>One word: a row of stars for each of its phonics, and then the ninja's dash.</summary>
public sealed class NinjaEscapeGamePlayState
    : GameState<GamePlayDependency, GamePlayData>, EventListener<EventAnswerChannel>, EventListener<EventAudioChannel>
{
    const float DashSpeed = 900, CatchUpSpeed = 1200, ReturnSpeed = 1300, PictureSeconds = 0.5f;

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount wrongTaps = new(untilHelp: 3);
    readonly Interruptible hint = new();
    readonly SpokenPrompt prompt = new();

    GamePlayData turn;

    /// <summary>The index of the phonic that is asked for.</summary>
    int indexWord;

    protected override StepName? LoggedAs => new("NinjaEscape", "OnEnter");

    CharacterCtrl Ninja => Scene.CharacterCtrl;

    PanelWordCtrl Panel => Scene.PanelWordCtrl;

    PanelSurikenCtrl Stars => Scene.PanelSurikenCtrl;

    Phonic Asked => turn.Words[indexWord];

    /// <summary>From the end of a deal to the right tap. The speaker works and the idle time runs for just as long.</summary>
    bool IsAsking { get => Scene.BtnSpeakCtrl.IsOpen; set => Scene.BtnSpeakCtrl.IsOpen = value; }

    public override void OnUpdate()
    {
        if (IsAsking && !hint.IsRunning && idle.Tick()) ShowGuiding();
    }

    public void OnMMEvent(EventAnswerChannel eventType)
    {
        Stars.SetInteractableSuriken(false);
        hint.Stop();
        idle.Reset();
        if (eventType.Event == StatusAnswer.Correct) Run(visit => OnClickCorrect(eventType.Data, visit));
        else OnClickWrong();
    }

    public void OnMMEvent(EventAudioChannel eventType)
    {
        switch (eventType.EventAudio)
        {
            case EventAudio.Tap_on:
                Run(PlayAudioTapOn, new("NinjaEscape", "PlayAudioTapOn"));
                break;
            case EventAudio.Sword_swing: PlayAudioHelper.PlayAudio(Scene.AudioClipSwing); break;
        }
    }

    protected override async Task Visit(GamePlayData data, CancellationToken visit)
    {
        turn = data;
        ListenDuring<EventAnswerChannel>(visit, this);
        ListenDuring<EventAudioChannel>(visit, this);
        indexWord = 0;
        if (turn.Turn == 0)
        {
            Ninja.SetPosCharInSide();
            Scene.BlockBackGroundCtrl.LoopMoveBlock();
        }

        await PlayAudioHelper.PlayAudio(Scene.AudioClipCTA, visit);
        ShowPanelWord();
        await ShowBtnSuriken(visit);
    }

    Task PlayAudioTapOn(CancellationToken visit) => prompt.Say([Scene.AudioClipTapOn, Asked.Clip], visit);

    void ShowPanelWord()
    {
        Panel.InitPanel(turn.Word);
        Panel.AppearPanel().OnComplete(ShowHighLightText);
    }

    void ShowHighLightText()
    {
        PlayAudioHelper.PlayAudio(Asked.Clip);
        Panel.ShowHighLightText(indexWord);
    }

    /// <summary>A right tap does not stop it: the stars that are not dealt yet still come.</summary>
    async Task ShowBtnSuriken(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioClipSlide);
        await Stars.ShowBtnSuriken(Asked.Text, turn.WordsWrong, visit);
        IsAsking = true;
    }

    void ShowGuiding() =>
        Run(visit => hint.Run(shown => Scene.GuidingCtrl.ShowTap(Stars.GetPosSurikenCorrect(), shown, Tween.Forever), visit));

    void OnClickWrong()
    {
        Ninja.SetAnimScare(then: () => Stars.SetInteractableSuriken(true));
        PlayAudioHelper.PlayAudio(Scene.AudioClipWrong);
        if (wrongTaps.Add()) ShowGuiding();
    }

    async Task OnClickCorrect(SurikenCtrl star, CancellationToken visit)
    {
        wrongTaps.Reset();
        IsAsking = false;
        PlayAudioHelper.PlayAudio(Scene.AudioClipCorrect);
        Ninja.SetAnimSwing();

        var thrown = Ghost.Of(star.Owner, behind: Scene.PosSurikenGoto);
        Stars.SetPosStartSurikens();
        await thrown.MoveTo(Scene.PosSurikenGoto.Position, 0.3f).Eased(Ease.Linear).Await(visit);
        thrown.Destroy();
        await Panel.CloneTextWord(indexWord, Scene.PosSurikenGoto, visit);
        await NextWord(visit);
    }

    /// <summary>Asks for the next phonic, or ends the word after the last.</summary>
    async Task NextWord(CancellationToken visit)
    {
        if (++indexWord < turn.Words.Count)
        {
            ShowHighLightText();
            await ShowBtnSuriken(visit);
            return;
        }

        IsAsking = false;
        Stars.SetPosStartSurikens();
        Run(ShowImgeWord, new("NinjaEscape", "ShowImgeWord"));
    }

    async Task ShowImgeWord(CancellationToken visit)
    {
        DebugPivran.Log(() => turn.SpriteWord is null ? "ImageNull" : "ImageNotNull");
        if (turn.SpriteWord is { } picture)
        {
            Panel.SetPosFinish();
            Panel.SetImgIconWord(picture);
            await Panel.MoveIconWordToPosEnd(PictureSeconds).Await(visit);
        }
        else
        {
            Panel.SetPosFinishCenter();
        }

        var dash = Ninja.MoveCharOutSide(DashSpeed);
        await PlayAudioHelper.PlayAudio(turn.AudioClip, visit);
        await Wait.Seconds(1, visit);
        await dash.Await(visit);

        Panel.SetPostionStart();
        DebugPivran.Log(() => turn.SpriteWord is null ? "ImageNull" : "ImageNotNull");
        if (turn.SpriteWord is not null) await Panel.MoveIconWordToPosStart(PictureSeconds).Await(visit);
        Raise(new EventSpeedMoveChannel(EventSpeedMove.moveInSide, CatchUpSpeed));
        await Ninja.MoveCharInSide(ReturnSpeed).Await(visit);
        Raise(new EventSpeedMoveChannel(EventSpeedMove.moveNormal));
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
