using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02ShowAnswersStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, SceneObject Speaker, Image BlurBackground, AudioClip PopupSfx,
    MGMC02TimingConfig TimingConfig);

/// <summary>Dims the castle and pops the buttons in, one by one.</summary>
public sealed class MGMC02ShowAnswersState : GameState<MGMC02ShowAnswersStateObjectDependency>
{
    const float Dimming = 0.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        var seconds = Scene.TimingConfig.delayForActionsAmongIntro;
        Scene.AnswerButtons.ForEach(button => button.ClearVerdict());
        DebugPivran.Log(() => $"ShowAnswer{Scene.AnswerButtons.Count}");
        Scene.Speaker.ScaleTo(1, seconds);
        await Scene.BlurBackground.FadeTo(Dimming, seconds).Await(visit);
        foreach (var button in Scene.AnswerButtons.Where(button => button.Owner.ActiveSelf))
        {
            PlayAudioHelper.PlayAudio(Scene.PopupSfx);
            await button.ScaleTo(1, seconds, Ease.OutQuad).Await(visit);
        }

        Raise(new MGMC02GameEvent(GameEvent.FinishShowAnswers));
    }
}
