using Pivran.Game.Helper;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsInitStateData(List<WordData> ListWord, Sprite? ImageSentence);

public sealed record BEPS02FlyingOwlsInitStateObjectDependency(
    BEPS02OwlConfig OwlConfig, BEPS02FlyingOwlsDragConfig DragConfig, Perch Perch, SceneObject PointSpawnOwl,
    LogoGameController LogoGame, AudioClip AudioLogoGame, BarImageController BarImage);

/// <summary>Says the game's name, once, and gives each word an owl that waits outside the screen.</summary>
public sealed class BEPS02FlyingOwlsInitState : GameState<BEPS02FlyingOwlsInitStateObjectDependency, BEPS02FlyingOwlsInitStateData>
{
    const int Pause = 200;
    const float LogoSeconds = 0.5f;

    bool isFirstPlayNameGame = true;

    public override void OnExit()
    {
        base.OnExit();
        SoundManager.Instance.StopFx();
    }

    protected override async Task Visit(BEPS02FlyingOwlsInitStateData turn, CancellationToken visit)
    {
        await Wait.Milliseconds(Pause, visit);
        if (isFirstPlayNameGame)
        {
            isFirstPlayNameGame = false;
            await PlayAudioHelper.PlayAudio(Scene.AudioLogoGame, visit);
            await Wait.Milliseconds(Pause, visit);
        }

        await Scene.LogoGame.FadeOut(LogoSeconds).Await(visit);
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        Scene.BarImage.SetData(turn.ImageSentence);
        Scene.Perch.CallOwls(turn.ListWord, Scene.OwlConfig, Scene.DragConfig);
        foreach (var (owl, start) in Scene.Perch.ListOwls.Zip(Chance.Shuffled(Scene.PointSpawnOwl.Children)))
            owl.Owner.Position = start.Position;
        BEPS02HandleData.TriggerFinishState(BEPS02FlyingOwlsState.IntroGame);
    }
}
