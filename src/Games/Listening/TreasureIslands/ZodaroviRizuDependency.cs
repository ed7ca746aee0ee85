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
        () => new InitDependency(mapcontroller, listIlandController, databutton, animRezoda, soundData),
        () => new IntroDependency(databutton, listButtonStoneController, listIlandController, soundData),
        () => new GamePlayDependency(
            databutton, animRezoda, listIlandController, listButtonStoneController, loudSpeakerController, soundData),
        () => new FinishDependency(mapcontroller, soundData));
}
