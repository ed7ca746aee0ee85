using Pivran.Game.Helper;

namespace Pivran.Game.ChooseAnOption;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, SceneObject PointBar, IntroConfig IntroConfig,
    ListButtonAnswerController ListButtonAnswerController);

/// <summary>Lowers the sign, reads its word, pops the cards up, and reads it again: now there are pictures to compare.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.BarQuestion.Move(Scene.PointBar.Position, 1, visit);

        // A child who has just tapped the sign is hearing its word already.
        if (SoundManager.Instance.SpeechLeft is > 0 and var rest) await Wait.Seconds(rest, visit);
        else await PlayAudioHelper.PlayAudio(Scene.BarQuestion.AudioQuestion, visit, isShareAudioSource: true);

        // Four cards take longer than the pause, and leaving the state would leave the last one half grown.
        await Task.WhenAll(PopCardsUp(visit), Wait.Milliseconds(Scene.IntroConfig.Delay1000 / 3 * 2, visit));

        if (!Mixer.IsSpeaking) PlayAudioHelper.PlayAudio(Scene.BarQuestion.AudioQuestion, isShareAudioSource: true);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task PopCardsUp(CancellationToken visit)
    {
        var cards = Scene.ListButtonAnswerController.GetShuffleListButtonAnswer();
        foreach (var (card, pop) in cards.Zip(Scene.IntroConfig.ListAudioPop))
        {
            if (!card.Owner.ActiveInHierarchy) continue;
            PlayAudioHelper.PlayAudio(pop);
            await card.Popup(1, 0.2f, visit);
        }
    }
}
