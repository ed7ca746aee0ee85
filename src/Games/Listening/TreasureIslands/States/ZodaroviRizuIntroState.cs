using Pivran.Game.Helper;

namespace Pivran.Game.ZodaroviRizu;

public sealed record IntroDependency(
    DataButton DataButton, AudioClip BackGroundGamePlay1, AudioClip BackGroundGamePlay2, AudioClip Slide,
    ListButtonStoneController ListButtonStoneController, ListIlandController ListIlandController);

/// <summary>The round's one, two or three stones slide in, while the music is held low.</summary>
public sealed class ZodaroviRizuIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        if (Scene.DataButton.CurrentMiniRound == 0) StartMusic();
        SoundCommand.FadeMusic(volume: 0.1f, seconds: 0);
        FillStones();
        Scene.ListButtonStoneController.SetUpStartPos();
        await Task.WhenAll(Scene.ListButtonStoneController.MoveButton(seconds: 1, visit), SoundTheSlide(visit));
        DebugPivran.Log(() => " IntroFinish");
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    static void PlayMusicBackGround(AudioClip clip)
    {
        DebugPivran.Log(() => " Play Music BackGround Intro ");
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, clip, loop: true);
    }

    void StartMusic()
    {
        if (Scene.DataButton.CurrentRound != 0)
        {
            Log.Info("nhạc 222222222222222222---------------");
            PlayMusicBackGround(Scene.BackGroundGamePlay2);
        }
        else
        {
            Log.Info("nhạc 1111111111111111---------------");
            PlayMusicBackGround(Scene.BackGroundGamePlay1);
        }
    }

    /// <summary>The stone of the first round is ready since the turn began.</summary>
    void FillStones()
    {
        var island = Scene.ListIlandController.IlandCurent;
        switch (Scene.DataButton.CurrentMiniRound)
        {
            case 1:
                island.StateAnimRound2();
                Scene.ListButtonStoneController.SetUpStones(Scene.DataButton.ListRound2);
                break;
            case 2:
                island.StateAnimRound3();
                Scene.ListButtonStoneController.SetUpStones(Scene.DataButton.ListRound3);
                break;
        }
    }

    async Task SoundTheSlide(CancellationToken visit)
    {
        await Wait.Seconds(0.5f, visit);
        PlayAudioHelper.PlayAudio(Scene.Slide);
        DebugPivran.Log(() => " PlaySound Slide------------------------");
    }
}
