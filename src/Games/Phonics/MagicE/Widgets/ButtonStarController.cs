using PivranBase.Observer;

namespace Pivran.Game.MagicE;

/// <summary>A star with a letter on its tummy. The letter is a child of the body, and comes and goes with it.</summary>
public sealed class ButtonStarController : AnswerButton
{
    [Scene] SkeletonGraphic animStar;
    [Scene] Text letter;

    /// <summary>What the last star falls into. The cover is tinted; its trim keeps its own colours.</summary>
    [Scene] Image cover, trim;

    /// <summary>One of each for every landscape, in their order.</summary>
    [Scene] List<Sprite> coverShapes, coverTrims;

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

    public void ShowCover(int landscape, Color color)
    {
        cover.Sprite = coverShapes[landscape];
        trim.Sprite = coverTrims[landscape];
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
