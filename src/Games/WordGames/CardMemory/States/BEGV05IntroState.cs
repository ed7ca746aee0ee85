using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05IntroStateObjectDependency(
    SceneObject CardsParent, SkeletonGraphic ShufflingAnimation, BEGV05TimingConfig TimingConfig, AudioClip FlipSfx,
    AudioClip ShuffleSfx, AudioClip QuestionVoice, LogoGameController LogoGame, AudioClip AudioGameName,
    ListCardController ListCard);

/// <summary>Reads the title, shows the cards, turns them face down and shuffles them.</summary>
public sealed class BEGV05IntroState : GameState<BEGV05IntroStateObjectDependency, BEGV05IntroStateData>
{
    const float TitleFadeSeconds = 0.5f;

    protected override async Task Visit(BEGV05IntroStateData data, CancellationToken visit)
    {
        var words = data.Words;
        var pause = Scene.TimingConfig.delayForStartIntro;
        await Wait.Seconds(pause / 10, visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioGameName, visit);
        Scene.LogoGame.FadeOut(TitleFadeSeconds);
        await Wait.Seconds(pause / 4, visit);

        Scene.ListCard.ScaleCards();
        await Wait.Seconds(pause, visit);
        await Scene.ListCard.FlipCards(Scene.TimingConfig.delayForActions, Scene.FlipSfx, visit);
        await Shuffle(words.Count, visit);
        Scene.ListCard.ShuffleData(words);

        PlayAudioHelper.PlayAudio(Scene.QuestionVoice);
        Raise(new BEGV05GameEvent(GameEvent.FinishIntro));
    }

    async Task Shuffle(int pairs, CancellationToken visit)
    {
        Scene.ShufflingAnimation.Owner.SetActive(true);
        await Wait.Frame(visit);
        Scene.CardsParent.SetActive(false);
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.ShuffleSfx, loop: true);
        await Scene.ShufflingAnimation.Perform($"Shuffle Card {pairs} cap", visit);
        SoundManager.Instance.StopFxAndOneShot();
        Scene.ShufflingAnimation.Owner.SetActive(false);
        Scene.CardsParent.SetActive(true);
    }
}
