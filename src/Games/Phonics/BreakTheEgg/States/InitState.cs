/*
 * Prepares the egg game while the logo is on screen. Visit starts the logo, fills and hides the
 * eggs and nests, then plays the music and the spoken call between timed waits, and reports
 * InitFinish at the end. IntroState later makes the hidden objects visible.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BreakTheEgg;

public sealed record InitStateDependency(
    List<ButtonEggController> ButtonEggControllers, LogoMovement LogoMovement, InitConfig InitConfig, SkinConfig SkinConfig,
    List<Image> ListImageBack, List<Image> ListImageFront, List<Image> ListImageAnswer);

/// <summary>Fills the eggs and deals out their skins, unseen, while the logo comes and goes.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    protected override async Task Visit(InitStateData data, CancellationToken visit)
    {
        Scene.LogoMovement.MoveLogoIn();
        FillEggs(data.ListButtonEggData);
        foreach (var nest in Scene.ListImageBack.Concat(Scene.ListImageFront)) nest.Owner.SetActive(false);

        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.Bg_audio, loop: true);
        await Wait.Milliseconds(config.Delay500, visit);
        PlayAudioHelper.PlayAudio(config.AudioCTA);
        await Wait.Milliseconds(config.Delay3000, visit);
        Scene.LogoMovement.MoveLogoOut();
        // The logo's way out is not awaited, so this wait is all that holds the intro back
        // meanwhile.
        await Wait.Milliseconds(config.Delay500, visit);
        Raise(new StateChanel(StateName.Status.InitFinish));
    }

    void FillEggs(List<ButtonEggData> contents)
    {
        // Eggs, contents, skins and answer pictures are matched by index. There are three skins,
        // so the scene may hold at most three eggs, and the other lists must be at least as long
        // as the egg list.
        var skins = Chance.Shuffled([Scene.SkinConfig.EggA, Scene.SkinConfig.EggB, Scene.SkinConfig.EggC]);
        foreach (var (index, egg) in Scene.ButtonEggControllers.Index())
        {
            egg.Fill(index, contents[index], skins[index]);
            egg.Owner.SetActive(false);
            Scene.ListImageAnswer[index].Sprite = contents[index].ImageAnswer;
        }
    }
}
