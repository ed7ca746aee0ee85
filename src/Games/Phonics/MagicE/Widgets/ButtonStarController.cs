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

    /// <summary>A green bush, grey rocks and a white cloud, in the landscapes' order.</summary>
    public static IReadOnlyList<Color> ListColor { get; } =
        [Color.FromBytes(0, 156, 73), Color.FromBytes(193, 193, 193), Color.White];

    /// <summary>The magic e is silent, unless the configuration gives it a sound.</summary>
    public AudioClip? AudioLetter { get; set; }

    /// <summary>It is the one with the e.</summary>
    public bool IsStarAnswer { get => IsCorrect; set => IsCorrect = value; }

    public SkeletonGraphic GetSkeleton() => animStar;

    public Text GetLetter() => letter;

    public void SetLetter(string text) => letter.Value = text;

    public TrackEntry PlayAnimation(string name, bool loop = false) => animStar.Play(name, loop)!;

    public TrackEntry Appear(string movement)
    {
        animStar.Owner.SetActive(true);
        animStar.State.ClearTracks();
        var entry = PlayAnimation(movement);
        animStar.ApplyNow();
        return entry;
    }

    public void SetImageCover(int landscape)
    {
        cover.Sprite = coverShapes[landscape];
        trim.Sprite = coverTrims[landscape];
    }

    public void SetColorImageCover(Color color) => cover.Color = color;

    public void SetActiveImageCover(bool isActive)
    {
        cover.Owner.SetActive(isActive);
        if (isActive) cover.Owner.PunchScale(0.25f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }

    public void ResetPositionLetter() => letter.Owner.LocalPosition = Vector2.Zero;

    /// <summary>The letter fades on its way, and then waits unseen on the star again.</summary>
    public void SendLetterTo(Vector2 position, float seconds)
    {
        IsChosen = true;
        letter.Owner.MoveTo(position, seconds).Eased(Ease.Linear).OnComplete(ResetPositionLetter);
        letter.FadeTo(0, seconds).Eased(Ease.Linear);
    }

    public void ResetButtonStar()
    {
        animStar.Owner.SetActive(false);
        letter.Alpha = 1;
        IsStarAnswer = IsChosen = false;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
}
