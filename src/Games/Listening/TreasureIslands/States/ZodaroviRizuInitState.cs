using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

public sealed record InitDependency(
    AudioClip BackGroundIntro, AudioClip Buble, AudioClip Pop, AudioClip Intro, AudioClip Slide, AudioClip HeadMove,
    AudioClip Blink, AudioClip MapOpen, MapController MapController, ListIlandController ListIlandController,
    DataButton DataButton, AnimRezoda AnimRezoda, ListButtonStoneController ListButtonStoneController);

/// <summary>The map shows the way to the turn's island, which is made ready behind it.</summary>
public sealed class ZodaroviRizuInitState : GameState<InitDependency, InitData>
{
    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(InitData turn, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Init");
        if (turn.CurrentTurn == 0) PlayMusicBackGround(Scene.BackGroundIntro);
        else ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));

        Scene.DataButton.SetDataTurn(turn.AnswerRightRound, turn.ListRound2, turn.ListRound3);
        SetDataButton(turn.AnswerRightRound);
        SetIland(turn.CurrentTurn);
        await ShowMap(turn.CurrentTurn, visit);
        await Wait.Until(() => !Mixer.IsSpeaking, visit); // the task, which begins while the map unrolls
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    static void PlayMusicBackGround(AudioClip clip)
    {
        DebugPivran.Log(() => " Play Music BackGround Intro ");
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, clip);
    }

    /// <summary>The first round has only the middle stone.</summary>
    void SetDataButton(ButtonAnswer answer) => Scene.ListButtonStoneController.SetUpStones([null, answer]);

    void SetIland(int index)
    {
        Scene.ListIlandController.SetIlandCurent(index);
        var island = Scene.ListIlandController.IlandCurent;
        island.StateAnimRound1();
        Scene.ListButtonStoneController.SetListStone(island.ListStone);
        Scene.AnimRezoda.SetPosRezoda(island.GetPointN(0));
        Scene.AnimRezoda.AnimIdle();
    }

    Task ShowMap(int turn, CancellationToken visit)
    {
        var map = Scene.MapController;
        if (turn == 0)
            return map.OpenMapStart(Introduce, Scene.Buble, Scene.Pop, Scene.Blink, Scene.Slide, Scene.MapOpen, visit);

        PlayAudioHelper.PlayAudio(Scene.Pop);
        return turn == 1 ? map.MapRound2(Scene.HeadMove, Scene.Buble, visit) : map.MapRound3(Scene.HeadMove, Scene.Buble, visit);
    }

    void Introduce()
    {
        PlayAudioHelper.PlayAudio(Scene.Intro);
        SoundCommand.FadeMusic(volume: 0, seconds: 3.5f);
        DebugPivran.Log(() => " Play Audio Intro ");
    }
}
