using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

public sealed record GamePlayDependency(
    Audio Audio, BlockBackGroundCtrl BlockBackGroundCtrl, CharacterCtrl CharacterCtrl, PanelWordCtrl PanelWordCtrl,
    PanelSurikenCtrl PanelSurikenCtrl, BtnSpeakCtrl BtnSpeakCtrl, GuidingController GuidingCtrl, SceneObject PosSurikenGoto);

/// <summary>One word: a row of stars for each of its phonics, and then the ninja's dash.</summary>
public sealed class NinjaEscapeGamePlayState
    : GameState<GamePlayDependency>, EventListener<EventAnswerChannel>, EventListener<EventAudioChannel>
{
    const float DashSpeed = 900, CatchUpSpeed = 1200, ReturnSpeed = 1300, PictureSeconds = 0.5f;

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount wrongTaps = new(untilHelp: 3);
    readonly Interruptible hint = new(), deal = new();
    readonly SpokenPrompt prompt = new();

    GamePlayData turn;

    /// <summary>The index of the phonic that is asked for.</summary>
    int indexWord;

    protected override string LeftEarlyWarning => "NinjaEscape.OnEnter Canceled.";

    CharacterCtrl Ninja => Scene.CharacterCtrl;

    PanelWordCtrl Panel => Scene.PanelWordCtrl;

    PanelSurikenCtrl Stars => Scene.PanelSurikenCtrl;

    Phonic Asked => turn.Word.Phonics[indexWord];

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
            case EventAudio.Tap_on: Run(visit => prompt.Say([Scene.Audio.AudioClipTapOn, Asked.Clip], visit)); break;
            case EventAudio.Sword_swing: PlayAudioHelper.PlayAudio(Scene.Audio.AudioClipBlast); break;
        }
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        turn = (GamePlayData)data!;
        ListenDuring<EventAnswerChannel>(visit, this);
        ListenDuring<EventAudioChannel>(visit, this);
        indexWord = 0;
        if (turn.Turn == 0)
        {
            Ninja.SetPosCharInSide();
            Scene.BlockBackGroundCtrl.LoopMoveBlock();
        }

        await PlayAudioHelper.PlayAudio(Scene.Audio.AudioClipCTA, visit);
        Panel.InitPanel(turn.Word);
        Panel.AppearPanel().OnComplete(ShowHighLightText);
        await deal.Run(ShowBtnSuriken, visit);
    }

    void ShowHighLightText()
    {
        PlayAudioHelper.PlayAudio(Asked.Clip);
        Panel.ShowHighLightText(indexWord);
    }

    async Task ShowBtnSuriken(CancellationToken unanswered)
    {
        PlayAudioHelper.PlayAudio(Scene.Audio.AudioClipSlide);
        await Stars.ShowBtnSuriken(Asked.Text, turn.WordsWrong, unanswered);
        IsAsking = true;
    }

    void ShowGuiding() =>
        Run(visit => hint.Run(shown => Scene.GuidingCtrl.ShowTap(Stars.Correct.Owner, shown, Tween.Forever), visit));

    void OnClickWrong()
    {
        Ninja.SetAnimScare(then: () => Stars.SetInteractableSuriken(true));
        PlayAudioHelper.PlayAudio(Scene.Audio.AudioClipWrong);
        if (wrongTaps.Add()) ShowGuiding();
    }

    async Task OnClickCorrect(SurikenCtrl star, CancellationToken visit)
    {
        deal.Stop();
        wrongTaps.Reset();
        IsAsking = false;
        PlayAudioHelper.PlayAudio(Scene.Audio.AudioClipCorrect);
        Ninja.SetAnimSwing();

        var thrown = Ghost.Of(star.Owner, behind: Scene.PosSurikenGoto);
        Stars.SetPosStartSurikens();
        await thrown.MoveTo(Scene.PosSurikenGoto.Position, 0.3f).Eased(Ease.Linear).Await(visit);
        thrown.Destroy();
        await Panel.CloneTextWord(indexWord, Scene.PosSurikenGoto, visit);

        if (++indexWord < turn.Word.Phonics.Count)
        {
            ShowHighLightText();
            await deal.Run(ShowBtnSuriken, visit);
            return;
        }

        await ShowImgeWord(visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }

    async Task ShowImgeWord(CancellationToken visit)
    {
        if (turn.SpriteWord is { } picture)
        {
            Panel.SetPosFinish();
            await Panel.MoveIconWordToPosEnd(picture, PictureSeconds).Await(visit);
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
        if (turn.SpriteWord is not null) await Panel.MoveIconWordToPosStart(PictureSeconds).Await(visit);
        Raise(new EventSpeedMoveChannel(EventSpeedMove.moveInSide, CatchUpSpeed));
        await Ninja.MoveCharInSide(ReturnSpeed).Await(visit);
        Raise(new EventSpeedMoveChannel(EventSpeedMove.moveNormal));
    }
}
