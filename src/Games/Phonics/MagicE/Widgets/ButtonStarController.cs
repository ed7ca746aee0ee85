using PivranBase.Observer;

namespace Pivran.Game.MagicE;

/// <summary>A star with a letter on its tummy. The letter is a child of the body, and comes and goes with it.</summary>
public sealed class ButtonStarController : AnswerButton
{
    [Scene] SkeletonGraphic animStar;
    [Scene] Text letter;

    /// <summary>The bush or cloud into which the last star falls.</summary>
    [Scene] Image cover;

    public AudioClip? AudioLetter { get; private set; }

    /// <summary>It is the one with the e.</summary>
    public bool IsStarAnswer => IsCorrect;

    public SkeletonGraphic GetSkeleton() => animStar;

    public void SetLetter(char character, AudioClip? sound, bool isStarAnswer)
    {
        letter.Value = $"{character}";
        letter.Owner.SetActive(!isStarAnswer);
        AudioLetter = sound;
        IsCorrect = isStarAnswer;
    }

    public TrackEntry PlayAnimation(string name, bool loop = false) => animStar.Play(name, loop)!;

    public TrackEntry Appear(string movement)
    {
        animStar.Owner.SetActive(true);
        animStar.State.ClearTracks();
        var entry = PlayAnimation(movement);
        animStar.ApplyNow();
        return entry;
    }

    public void ShowCover(Color color)
    {
        cover.Color = color;
        cover.Owner.SetActive(true);
        cover.Owner.PunchScale(0.25f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }

    public void Uncover()
    {
        cover.Owner.SetActive(false);
        letter.Owner.SetActive(true);
    }

    /// <summary>The letter fades on its way, and then waits unseen on the star again.</summary>
    public void SendLetterTo(Vector2 position, float seconds)
    {
        IsChosen = true;
        letter.Owner.MoveTo(position, seconds).Eased(Ease.Linear).OnComplete(() => letter.Owner.LocalPosition = Vector2.Zero);
        letter.FadeTo(0, seconds).Eased(Ease.Linear);
    }

    public void ResetButtonStar()
    {
        animStar.Owner.SetActive(false);
        letter.Alpha = 1;
        IsCorrect = IsChosen = false;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
}
