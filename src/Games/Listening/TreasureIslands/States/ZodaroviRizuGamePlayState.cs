using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

public sealed record GamePlayDependency(
    DataButton DataButton, AnimRezoda AnimRezoda, ListIlandController ListIlandController,
    ListButtonStoneController ListButtonStoneController, AudioClip TapOn, AudioClip Correct, AudioClip Wrong, AudioClip Water,
    AudioClip Wow, AudioClip Win, AudioClip FishFly, AudioClip Woohoo, AudioClip Hooray, AudioClip RezodaTrue,
    AudioClip RezodaWrong, AudioClip RezodaJumb, AudioClip RezodaAngry, AudioClip Blink,
    LoudSpeakerController LoudSpeakerController);

/// <summary>
/// One round. A wrong stone is sent away; the right one becomes a stepping stone, and the third leads ashore. Silence brings the
/// question again, and in the end the right stone beckons too.
/// </summary>
public sealed class ZodaroviRizuGamePlayState
    : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<ButtonLoudChannel>
{
    const int LastRound = 2, LastIsland = 2;

    /// <summary>From the last stepping stone down to the beach, in world units.</summary>
    static readonly Vector2 LeapAshore = new(2, -2);

    readonly AnswerWait wait = new(silence: 7, unanswered: 30);
    readonly Interruptible speaking = new();

    bool isAllowCountGuiding, angryFirst;

    DataButton Rounds => Scene.DataButton;

    AnimRezoda Rezoda => Scene.AnimRezoda;

    IlandController Island => Scene.ListIlandController.IlandCurent;

    ListButtonStoneController Stones => Scene.ListButtonStoneController;

    public override void OnUpdate()
    {
        if (wait.TickUnanswered(isHeld: !isAllowCountGuiding)) Stones.Beckon();
        if (isAllowCountGuiding && wait.TickSilence()) Run(PlayCTA);
    }

    public void OnMMEvent(ButtonLoudChannel eventType)
    {
        if (speaking.IsRunning) return;
        StopCurrentAudio();
        Run(PlayCTA);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: true);
        StopCurrentAudio();
        Stones.SetInterActiveAll(false);
        Run(visit => eventType.Data.IsCorrect ? Accept(eventType.Data, visit) : Refuse(eventType.Data, visit));
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<ButtonLoudChannel>(visit, this);
        Scene.LoudSpeakerController.IsOpen = true;
        angryFirst = false;
        SoundCommand.FadeMusic(volume: 1, seconds: 5);
        if (Rounds.CurrentMiniRound == LastRound) ShowMood();
        return PlayCTA(visit);
    }

    void ShowMood()
    {
        if (Rounds.CurrentRound < LastIsland)
        {
            DebugPivran.Log(() => "RezodaWorry-------------------------");
            Run(Rezoda.AnimRezodaWorry);
            return;
        }

        DebugPivran.Log(() => "Turn 3 miniround 2");
        Island.SetTrueFish2();
        PlayAudioHelper.PlayAudio(Scene.FishFly);
        Run(Rezoda.AnimSeeFishRight);
    }

    /// <summary>The question. The silence after it is counted from its end, unless an answer cuts it short.</summary>
    Task PlayCTA(CancellationToken visit) => speaking.Run(
        async own =>
        {
            isAllowCountGuiding = false;
            DebugPivran.Log(() => "StartCTA");
            foreach (var (index, clip) in ((AudioClip?[])[Scene.TapOn, Rounds.AudioAnswerRight]).Index())
                await Say(clip, number: index + 1, own);
            isAllowCountGuiding = true;
            wait.Restart(byAnswer: false);
            DebugPivran.Log(() => "PlayCTA hoàn tất");
        },
        visit);

    static async Task Say(AudioClip? clip, int number, CancellationToken cancel)
    {
        try
        {
            await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, clip, cancel);
        }
        catch (OperationCanceledException)
        {
            DebugPivran.Log(() => $"CTA bị hủy khi đang phát audio thứ {number}");
            throw;
        }
    }

    void StopCurrentAudio()
    {
        speaking.Stop();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
    }

    async Task Refuse(ButtonStone stone, CancellationToken visit)
    {
        DebugPivran.Log(() => "choose false");
        PlayAudioHelper.PlayAudio(Scene.Wrong);
        stone.Shake();
        await ShowDisappointment(visit);
        await Stones.MoveOut(stone).Await(visit);
        Stones.SetInterActiveAll(true);
        isAllowCountGuiding = true;
    }

    Task ShowDisappointment(CancellationToken visit)
    {
        if (Rounds.CurrentMiniRound == 1)
        {
            Stones.ShakeStone(1);
            PlayAudioHelper.PlayAudio(Scene.RezodaWrong);
            return Rezoda.AnimWrong(visit);
        }

        PlayAudioHelper.PlayAudio(Scene.RezodaAngry);
        if (angryFirst) return Rezoda.RezodaAngry2(visit);
        angryFirst = true;
        return Rezoda.RezodaAngry1(visit);
    }

    async Task Accept(ButtonStone stone, CancellationToken visit)
    {
        isAllowCountGuiding = false;
        Scene.LoudSpeakerController.IsOpen = false;
        DebugPivran.Log(() => "choose correct");
        PlayAudioHelper.PlayAudio(Scene.Correct);
        Stones.MoveOutWhenCorrect(stone);
        PlayAudioHelper.PlayAudio(Scene.RezodaTrue);
        Run(Rezoda.AnimCorrect);
        await stone.Correct(visit);
        var landing = Island.GetPointN(Rounds.CurrentMiniRound + 1);
        await Stones.MoveButtonStoneCurve(stone, landing, seconds: 0.5f, height: 2).Await(visit);
        await StepOn(Stones.ListStoneInBeach[Rounds.CurrentMiniRound], visit);
        if (Rounds.CurrentMiniRound == LastRound)
        {
            await GoAshore(visit);
            return;
        }

        Rounds.CurrentMiniRound++;
        Rezoda.Move(Island.GetPointXLimit(), seconds: 1);
        await Island.IlandMoveNextRound(seconds: 1).Await(visit);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    async Task StepOn(StoneInBeach step, CancellationToken visit)
    {
        step.Owner.SetActive(true);
        PlayAudioHelper.PlayAudio(Scene.Water);
        await step.StartAnimWater(visit);
        PlayAudioHelper.PlayAudio(Scene.RezodaJumb);
        await Rezoda.RezodaJumNextPoint(step.PointRezoda, visit);
        PlayAudioHelper.PlayAudio(Scene.Water);
        Run(step.StartAnimWater);
        await step.JumpDownEffect().Await(visit);
    }

    async Task GoAshore(CancellationToken visit)
    {
        Rounds.CurrentRound++;
        Island.SetTrueFish();
        PlayAudioHelper.PlayAudio(Scene.Wow);
        PlayAudioHelper.PlayAudio(Scene.FishFly);
        switch (Rounds.CurrentRound)
        {
            case 1:
                Log.Info("Seeright");
                await Rezoda.AnimSeeFishRight(visit);
                await Cross(visit);
                break;
            case 2:
                Log.Info("Seeleft");
                await Rezoda.AnimSeeFishLeft(visit);
                await Cross(visit);
                break;
            default:
                await Rezoda.AnimSeeFishRight(visit);
                await Rezoda.RezodaEyeBlink(visit);
                await FindTheTreasure(visit);
                break;
        }
    }

    async Task Cross(CancellationToken visit)
    {
        await LeapToTheBeach(visit);
        await LeapToTheMiddle(visit);
        PlayAudioHelper.PlayAudio(Scene.Woohoo);
        Run(Rezoda.RezodaFunWin1);
        SoundCommand.FadeMusic(volume: 0, seconds: 2);
        await Wait.UnscaledSeconds(3, visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task FindTheTreasure(CancellationToken visit)
    {
        SoundCommand.FadeMusic(volume: 0, seconds: 3);
        await LeapToTheBeach(visit);
        PlayAudioHelper.PlayAudio(Scene.Win);
        PlayAudioHelper.PlayAudio(Scene.Blink);
        Island.OpenTreasure();
        await LeapToTheMiddle(visit);
        PlayAudioHelper.PlayAudio(Scene.Hooray);
        await Rezoda.RezodaFunWin2(visit);
        await Wait.Seconds(2, visit);
        Raise(new StateChannel(StateName.Status.FinishStart));
    }

    Task LeapToTheBeach(CancellationToken visit)
    {
        Rezoda.Owner.MoveTo(Rezoda.Owner.Position + LeapAshore, 1);
        return Leap(visit);
    }

    Task LeapToTheMiddle(CancellationToken visit)
    {
        Rezoda.Move(Island.GetPointXMid(), seconds: 1);
        return Leap(visit);
    }

    Task Leap(CancellationToken visit)
    {
        Island.IlandMoveNextRound(seconds: 1);
        PlayAudioHelper.PlayAudio(Scene.RezodaJumb);
        return Rezoda.AnimJumb(visit);
    }
}
