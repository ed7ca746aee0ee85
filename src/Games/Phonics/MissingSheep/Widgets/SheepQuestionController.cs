namespace Pivran.Game.RadoriruZeder;

/// <summary>A sheep of the word's row. The missing one is covered: only its outline stands in its place.</summary>
public sealed class SheepQuestionController : Component
{
    const float WalkSeconds = 2, StepOutSeconds = 0.45f;

    [Scene] Text question;
    [Scene] Image cover;
    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>Where its letter hangs.</summary>
    [Scene] SceneObject fleece;

    /// <summary>How many hops an answer needs from the barn to its place.</summary>
    [Scene] public int Index { get; set; }

    public Text Question => question;

    public bool IsCover { get; private set; }

    /// <summary>It waits there unseen, ready to walk.</summary>
    public void SetPositionInDoor(Vector2 door)
    {
        Reveal();
        Owner.Position = door;
        Owner.Scale = Vector2.Zero;
        question.Owner.SetActive(true);
        skeletonGraphic.Play("walk", loop: true);
    }

    public void Cover()
    {
        IsCover = true;
        Owner.Scale = Vector2.One;
        skeletonGraphic.Owner.SetActive(false);
        cover.Alpha = 0;
        cover.Owner.SetActive(true);
    }

    public void FadeCoverIn() => cover.FadeTo(1, 0.2f).Eased(Ease.Linear);

    public void Reveal()
    {
        IsCover = false;
        skeletonGraphic.Owner.SetActive(true);
        cover.Owner.SetActive(false);
    }

    public void WalkTo(Vector2 place)
    {
        Owner.ScaleTo(1, StepOutSeconds).Eased(Ease.OutCubic);
        Owner.MoveTo(place, WalkSeconds).Eased(Ease.Linear).OnComplete(PlayIdle);
    }

    public void PlayIdle() => skeletonGraphic.Play("idle", loop: true);

    public void Rejoice() => skeletonGraphic.Act("happy");

    public void SetParentForQuestion(SceneObject layer)
    {
        question.Owner.SetParent(layer);
        question.Owner.Rotation = 0;
    }

    public void AnimateTextScale(float scale, float seconds) => question.Owner.ScaleTo(scale, seconds).Eased(Ease.OutBack);

    /// <summary>After the review. The letter stays hidden until the sheep is back in the barn.</summary>
    public void ResetParentForTextQuestion()
    {
        var letter = question.Owner;
        letter.KillTweens();
        letter.SetActive(false);
        letter.SetParent(fleece);
        letter.LocalPosition = Vector2.Zero;
        letter.Scale = Vector2.One;
        letter.Rotation = 0;
    }
}
