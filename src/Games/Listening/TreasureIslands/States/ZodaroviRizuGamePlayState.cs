using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

public sealed record GamePlayDependency(
    DataButton DataButton, AnimRezoda AnimRezoda, ListIlandController ListIlandController,
    ListButtonStoneController ListButtonStoneController, LoudSpeakerController LoudSpeakerController, SoundConfig Sounds);

/// <summary>One round. A wrong stone is sent away; the right one becomes a stepping stone, and the third leads ashore.</summary>
public sealed class ZodaroviRizuGamePlayState
    : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<ButtonLoudChannel>
{
    const int LastRound = 2, LastIsland = 2;

    /// <summary>From the last stepping stone down to the beach, in world units.</summary>
    static readonly Vector2 LeapAshore = new(2, -2);

    readonly IdleTimer idle = new(seconds: 7);
    readonly SpokenPrompt prompt = new();

    bool isAllowCountGuiding, angryFirst;

    DataButton Rounds => Scene.DataButton;

    AnimRezoda Rezoda => Scene.AnimRezoda;

    IlandController Island => Scene.ListIlandController.IlandCurent;

    ListButtonStoneController Stones => Scene.ListButtonStoneController;

    SoundConfig Sounds => Scene.Sounds;

    public override void OnUpdate()
    {
        if (isAllowCountGuiding && !prompt.IsPlaying && idle.Tick()) Run(PlayCTA);
    }

    public void OnMMEvent(ButtonLoudChannel eventType) => Run(PlayCTA);

    public void OnMMEvent(AnswerChannel eventType)
    {
        // A question that is cut short counts its silence only from when the stones open again.
        isAllowCountGuiding = !prompt.IsPlaying && !eventType.Data.IsCorrect;
        prompt.Cut();
        idle.Reset();
        Stones.SetInterActiveAll(false);
        Run(visit => eventType.Data.IsCorrect ? Accept(eventType.Data, visit) : Refuse(eventType.Data, visit));
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<ButtonLoudChannel>(visit, this);
        Scene.LoudSpeakerController.IsOpen = true;
        Stones.SetInterActiveAll(true);
        angryFirst = false;
        isAllowCountGuiding = true;
        SoundCommand.FadeMusic(volume: 1, seconds: 5);
        if (Rounds.CurrentMiniRound == LastRound) ShowMood();
        return PlayCTA(visit);
    }

    void ShowMood()
    {
        if (Rounds.CurrentRound < LastIsland)
        {
            Rezoda.Act("worry");
            return;
        }

        Island.SetTrueFish2();
        PlayAudioHelper.PlayAudio(Sounds.FishFly);
        Rezoda.Act("seefishflyRight");
    }

    Task PlayCTA(CancellationToken visit)
    {
        idle.Reset();
        return prompt.Say([Sounds.TapOn, Rounds.AudioAnswerRight], visit);
    }

    async Task Refuse(ButtonStone stone, CancellationToken visit)
    {
        DebugPivran.Log(() => "choose false");
        PlayAudioHelper.PlayAudio(Sounds.Wrong);
        stone.Shake();
        if (Rounds.CurrentMiniRound == 1)
        {
            Island.ListStone[0].ShakeRotate();
            PlayAudioHelper.PlayAudio(Sounds.RezodaWrong);
            await Rezoda.Perform("wrong", visit);
        }
        else
        {
            PlayAudioHelper.PlayAudio(Sounds.RezodaAngry);
            await Rezoda.Perform(angryFirst ? "angry2" : "angry1", visit);
            angryFirst = true;
        }

        await Stones.MoveOut(stone).Await(visit);
        Stones.SetInterActiveAll(true);
        isAllowCountGuiding = true;
    }

    async Task Accept(ButtonStone stone, CancellationToken visit)
    {
        DebugPivran.Log(() => "choose correct");
        Scene.LoudSpeakerController.IsOpen = false;
        PlayAudioHelper.PlayAudio(Sounds.Correct);
        Stones.MoveOutWhenCorrect(stone);
        PlayAudioHelper.PlayAudio(Sounds.RezodaTrue);
        Rezoda.Act("correct1");
        await stone.Correct(visit);
        await stone.FlyTo(Island.GetPointN(Rounds.CurrentMiniRound + 1), seconds: 0.5f, height: 2).Await(visit);
        await StepOn(Island.ListStone[Rounds.CurrentMiniRound], visit);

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
        PlayAudioHelper.PlayAudio(Sounds.Water);
        await step.StartAnimWater(visit);
        PlayAudioHelper.PlayAudio(Sounds.RezodaJumb);
        await Rezoda.RezodaJumNextPoint(step.PointRezoda, visit);
        PlayAudioHelper.PlayAudio(Sounds.Water);
        Run(step.StartAnimWater);
        await step.JumpDownEffect().Await(visit);
    }

    async Task GoAshore(CancellationToken visit)
    {
        var island = Rounds.CurrentRound++;
        Island.SetTrueFish();
        PlayAudioHelper.PlayAudio(Sounds.Wow);
        PlayAudioHelper.PlayAudio(Sounds.FishFly);
        await Rezoda.Perform(island == 1 ? "seefishflyLeft" : "seefishflyRight", visit);
        await (island == LastIsland ? FindTheTreasure(visit) : Cross(visit));
    }

    async Task Cross(CancellationToken visit)
    {
        await LeapToTheBeach(visit);
        await LeapToTheMiddle(visit);
        PlayAudioHelper.PlayAudio(Sounds.Woohoo);
        Rezoda.Act("funwin1");
        SoundCommand.FadeMusic(volume: 0, seconds: 2);
        await Wait.UnscaledSeconds(3, visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    async Task FindTheTreasure(CancellationToken visit)
    {
        await Rezoda.Perform("eyeblink", visit);
        SoundCommand.FadeMusic(volume: 0, seconds: 3);
        await LeapToTheBeach(visit);
        PlayAudioHelper.PlayAudio(Sounds.Win);
        PlayAudioHelper.PlayAudio(Sounds.Blink);
        Island.OpenTreasure();
        await LeapToTheMiddle(visit);
        PlayAudioHelper.PlayAudio(Sounds.Hooray);
        await Rezoda.Perform("funwin2", visit);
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
        PlayAudioHelper.PlayAudio(Sounds.RezodaJumb);
        return Rezoda.Perform("jump", visit);
    }
}
