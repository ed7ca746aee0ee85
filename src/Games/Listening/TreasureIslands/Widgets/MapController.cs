using Pivran.Game.Helper;

namespace Pivran.Game.ZodaroviRizu;

/// <summary>
/// The treasure map, which covers the screen before each island and at the end, and leaves in a cloud of bubbles.
/// </summary>
public sealed class MapController : Component
{
    const string Transition = "bong bong transition";

    [Scene] SceneObject canvasMapIntro;
    [Scene] ParticleEffect effectbuble;
    [Scene] AnimMap animMap;

    public async Task OpenMapStart(SoundConfig sounds, CancellationToken cancel)
    {
        canvasMapIntro.SetActive(true);
        await animMap.PlayUntil("open", Transition, Sound, cancel);
        await Bubble(sounds, cancel);
        canvasMapIntro.SetActive(false);

        void Sound(string happening)
        {
            switch (happening)
            {
                case "ComicSlide": PlayAudioHelper.PlayAudio(sounds.Slide); break;
                case "Pop": PlayAudioHelper.PlayAudio(sounds.Pop); break;
                case "map open": PlayAudioHelper.PlayAudio(sounds.MapOpen); break;
                case "Shining":
                    PlayAudioHelper.PlayAudio(sounds.Blink);
                    Tweens.After(1, Introduce).Unscaled().For(Owner);
                    break;
            }
        }

        void Introduce()
        {
            PlayAudioHelper.PlayAudio(sounds.Intro);
            SoundCommand.FadeMusic(volume: 0, seconds: 3.5f);
        }
    }

    /// <summary>The way to island 2 or 3.</summary>
    public async Task MapRound(int island, SoundConfig sounds, CancellationToken cancel)
    {
        await Show($"round{island}", sounds, cancel);
        await animMap.PlayUntil($"round{island}", Transition, onEvent: null, cancel);
        await Bubble(sounds, cancel);
        canvasMapIntro.SetActive(false);
    }

    /// <summary>The end, after which the map stays.</summary>
    public async Task MapRound4(SoundConfig sounds, CancellationToken cancel)
    {
        await Show("roundEnd", sounds, cancel);
        await animMap.Play("roundEnd", cancel);
        await Bubble(sounds, cancel);
    }

    Task Show(string animation, SoundConfig sounds, CancellationToken cancel)
    {
        canvasMapIntro.SetActive(true);
        animMap.HoldAtStart(animation);
        PlayAudioHelper.PlayAudio(sounds.HeadMove);
        return Wait.UnscaledSeconds(0.5f, cancel);
    }

    async Task Bubble(SoundConfig sounds, CancellationToken cancel)
    {
        PlayAudioHelper.PlayAudio(sounds.Buble);
        effectbuble.Play();
        await Wait.UnscaledSeconds(2, cancel);
        effectbuble.Stop();
    }
}
