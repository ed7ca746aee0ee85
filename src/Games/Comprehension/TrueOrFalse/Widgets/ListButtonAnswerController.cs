/*
 * Fills, shows, closes and clears a fixed row of answer buttons. SetIsCorrectForAnswers has to run
 * before GetAnswerCorrect, which looks for the flag set there and throws when no button carries
 * it.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LetMakeFirework;

/// <summary>The two answers.</summary>
public sealed class ListButtonAnswerController : Component
{
    const int TIME_DELAY = 200;

    [Scene] List<ButtonAnswerController> answerControllers;

    Vector2 originPos;

    public void SetIsCorrectForAnswers(List<Answer> answers)
    {
        // Pairs by position and ends with the shorter list, so a button without an answer keeps
        // its old text and flag.
        foreach (var (button, answer) in answerControllers.Zip(answers))
        {
            button.IsCorrect = answer.IsCorrect;
            button.SetAnswer(answer.Text);
        }
    }

    public ButtonAnswerController GetAnswerCorrect() => answerControllers.First(button => button.IsCorrect);

    public void SetRaycastAnswers(bool isOpen) => answerControllers.SetOpen(isOpen);

    public void ResetAnswers()
    {
        foreach (var button in answerControllers)
        {
            button.IsCorrect = false;
            button.Popup(0, 0.1f);
        }
    }

    /// <summary>
    /// Each pop starts 200 ms after the one before, and the task also waits after the last: two
    /// buttons take about 400 ms. A button without a sound stays as it was.
    /// </summary>
    public async Task PopupAnswers(List<AudioClip> audioPops, CancellationToken cancel)
    {
        foreach (var (button, pop) in answerControllers.Zip(audioPops))
        {
            PlayAudioHelper.PlayAudio(pop);
            button.Popup(1, 0.3f);
            await Wait.Milliseconds(TIME_DELAY, cancel);
        }
    }

    /// <summary>Without a position it goes back to where it began.</summary>
    public void SetPositionForListButton(Vector2? position = null) => Owner.Position = position ?? originPos;

    protected override void OnWake() => originPos = Owner.Position;
}
