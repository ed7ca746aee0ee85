namespace Pivran.Game.ZodaroviRizu;

[Scene]
public sealed record SoundConfig(
    AudioClip BackGroundIntro, AudioClip Intro, AudioClip HeadMove, AudioClip Buble, AudioClip BackGroundGamePlay1,
    AudioClip BackGroundGamePlay2, AudioClip TapOn, AudioClip Correct, AudioClip Wrong, AudioClip Water, AudioClip Slide,
    AudioClip Pop, AudioClip Wow, AudioClip Woohoo, AudioClip Hooray, AudioClip FishFly, AudioClip RezodaTrue,
    AudioClip RezodaWrong, AudioClip RezodaJumb, AudioClip RezodaAngry, AudioClip Win, AudioClip Blink, AudioClip MapOpen);

public sealed class ZodaroviRizuDependency : Dependency
{
    [Scene] ListIlandController listIlandController;
    [Scene] MapController mapcontroller;
    [Scene] DataButton databutton;
    [Scene] AnimRezoda animRezoda;
    [Scene] ListButtonStoneController listButtonStoneController;
    [Scene] LoudSpeakerController loudSpeakerController;
    [Scene] SoundConfig soundData;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            soundData.BackGroundIntro, soundData.Buble, soundData.Pop, soundData.Intro, soundData.Slide, soundData.HeadMove,
            soundData.Blink, soundData.MapOpen, mapcontroller, listIlandController, databutton, animRezoda,
            listButtonStoneController),
        () => new IntroDependency(
            databutton, soundData.BackGroundGamePlay1, soundData.BackGroundGamePlay2, soundData.Slide,
            listButtonStoneController, listIlandController),
        () => new GamePlayDependency(
            databutton, animRezoda, listIlandController, listButtonStoneController, soundData.TapOn, soundData.Correct,
            soundData.Wrong, soundData.Water, soundData.Wow, soundData.Win, soundData.FishFly, soundData.Woohoo,
            soundData.Hooray, soundData.RezodaTrue, soundData.RezodaWrong, soundData.RezodaJumb, soundData.RezodaAngry,
            soundData.Blink, loudSpeakerController),
        () => new FinishDependency(mapcontroller, soundData.Buble, soundData.Pop, soundData.HeadMove, soundData.MapOpen));
}
