using Pivran.Game.Helper;

namespace Pivran.Game.ZodaroviRizu;

/// <summary>
/// The treasure map, which covers the screen before each island and at the end, and leaves in a cloud of bubbles.
/// </summary>
public sealed class MapController : Component
{
    [Scene] SceneObject canvasMapIntro;
    [Scene] ParticleEffect effectbuble;
    [Scene] AnimMap animMap;

    public async Task OpenMapStart(
        Action introSound, AudioClip bubble, AudioClip pop, AudioClip shining, AudioClip slide, AudioClip mapOpen,
        CancellationToken cancel)
    {
        SetActiveCanvas(true);
        await animMap.AnimMapOpen(Sound, cancel);
        await Bubble(bubble, cancel);
        SetActiveCanvas(false);

        void Sound(string happening)
        {
            switch (happening)
            {
                case "ComicSlide": PlayAudioHelper.PlayAudio(slide); break;
                case "Pop": PlayAudioHelper.PlayAudio(pop); break;
                case "map open": PlayAudioHelper.PlayAudio(mapOpen); break;
                case "Shining":
                    PlayAudioHelper.PlayAudio(shining);
                    Tweens.After(1, introSound).Unscaled().For(Owner);
                    break;
            }
        }
    }

    public Task MapRound2(AudioClip headMove, AudioClip bubble, CancellationToken cancel) =>
        ShowTheWay(animMap.AnimMapRound2, headMove, bubble, cancel);

    public Task MapRound3(AudioClip headMove, AudioClip bubble, CancellationToken cancel) =>
        ShowTheWay(animMap.AnimMapRound3, headMove, bubble, cancel);

    /// <summary>The end, after which the map stays.</summary>
    public async Task MapRound4(AudioClip headMove, AudioClip bubble, CancellationToken cancel)
    {
        await SetOut(headMove, cancel);
        await animMap.AnimMapRoundEnd(cancel);
        await Bubble(bubble, cancel);
    }

    public void SetActiveCanvas(bool isShown) => canvasMapIntro.SetActive(isShown);

    async Task ShowTheWay(
        Func<CancellationToken, Task> movement, AudioClip headMove, AudioClip bubble, CancellationToken cancel)
    {
        await SetOut(headMove, cancel);
        await movement(cancel);
        await Bubble(bubble, cancel);
        SetActiveCanvas(false);
    }

    /// <summary>The map still shows where the last way ended.</summary>
    Task SetOut(AudioClip headMove, CancellationToken cancel)
    {
        SetActiveCanvas(true);
        PlayAudioHelper.PlayAudio(headMove);
        return Wait.UnscaledSeconds(0.5f, cancel);
    }

    async Task Bubble(AudioClip bubble, CancellationToken cancel)
    {
        PlayAudioHelper.PlayAudio(bubble);
        effectbuble.Play();
        await Wait.UnscaledSeconds(2, cancel);
        effectbuble.Stop();
    }
}
