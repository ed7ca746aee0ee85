using Pivran.Game.Helper;

namespace Pivran.Game.ZodaroviRizu;

public sealed record IntroDependency(
    DataButton DataButton, ListButtonStoneController ListButtonStoneController, ListIlandController ListIlandController,
    SoundConfig Sounds);

/// <summary>The round's one, two or three stones slide in, while the music is held low.</summary>
public sealed class ZodaroviRizuIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        var rounds = Scene.DataButton;
        if (rounds.CurrentMiniRound == 0)
        {
            var music = rounds.CurrentRound == 0 ? Scene.Sounds.BackGroundGamePlay1 : Scene.Sounds.BackGroundGamePlay2;
            SoundCommand.Play(SoundChannel.PLAY_MUSIC, music, loop: true);
        }

        SoundCommand.FadeMusic(volume: 0.1f, seconds: 0);
        Scene.ListIlandController.IlandCurent.ShowDecorations(rounds.CurrentMiniRound);
        Scene.ListButtonStoneController.SetUpStones(rounds.Stones);
        await Task.WhenAll(Scene.ListButtonStoneController.MoveButton(seconds: 1, visit), SoundTheSlide(visit));
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task SoundTheSlide(CancellationToken visit)
    {
        await Wait.Seconds(0.5f, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Slide);
    }
}
