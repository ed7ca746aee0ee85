using PivranBase.Observer;

namespace Pivran.Game.BreakTheEgg;

/// <summary>An egg with a phonic on its shell and a word inside. The one in the middle is the right one to tap.</summary>
public sealed class ButtonEggController : AnswerButton
{
    [Scene] SkeletonGraphic spineEgg, spineCrack, spineFirework;
    [Scene] Text alphabetAnswer, textAnswer;
    [Scene] ParticleEffect chips;

    /// <summary>The rim of its nest.</summary>
    [Scene] Image imageFront;

    /// <summary>The control points of its jump to the middle.</summary>
    [Scene] SceneObject point1, point2;

    SceneObject originParent;
    Vector2 originPos;
    SkinName skin;
    Tween? jump, wobble;

    /// <summary>Its place among the eggs, and that of its picture.</summary>
    public int Index { get; private set; }

    public ButtonEggData Content { get; private set; }

    /// <summary>It has had a knock.</summary>
    public bool Isclicked { get; private set; }

    public string TypeEgg => skin.EggNormal.Split(' ')[1];

    public SceneObject Word => textAnswer.Owner;

    public void Fill(int index, ButtonEggData content, SkinName skinName)
    {
        Index = index;
        Content = content;
        skin = skinName;
        originParent = Owner.Parent!;
        originPos = Owner.LocalPosition;
        alphabetAnswer.Value = content.AlphabetAnser;
        textAnswer.Value = content.TextAnswer;
        spineEgg.SetSkin(TypeEgg);
        SetAnimation(skin.EggNormal, loop: true);
    }

    public Tween JumpToMiddle(SceneObject middle, SceneObject layer, float scale = 1.3f, Ease ease = Ease.Linear)
    {
        IsCorrect = IsChosen = true;
        Owner.SetParent(layer);
        Owner.MoveToFront();
        ScaleTo(scale, Bezier.DURATION, ease);
        return Move(point1, point2, middle.Position).OnComplete(() =>
        {
            // A knock in mid-air has made a crack, which must stay.
            if (!Isclicked) SetAnimation(skin.EggIdle, loop: true);
        });
    }

    /// <summary>Returns to its nest, still whole.</summary>
    public void JumpBack()
    {
        IsCorrect = IsChosen = false;
        ScaleTo(1, Bezier.DURATION);
        Move(point2, point1, originParent.ToWorld(originPos)).OnComplete(() =>
        {
            SetAnimation(skin.EggNormal, loop: true);
            Owner.SetParent(originParent);
            SetLastSiblingImageFront();
        });
    }

    /// <summary>Returns to its nest with its word.</summary>
    public Tween MoveBackToOrigin()
    {
        Owner.SetParent(originParent);
        Owner.MoveLocalTo(originPos, Bezier.DURATION).Eased(Ease.InOutQuad);
        return ScaleTo(1, Bezier.DURATION, Ease.InOutQuad).OnComplete(SetLastSiblingImageFront);
    }

    public void ShowKnock(int count)
    {
        Isclicked = true;
        SetAnimation($"{skin.Tap}{count}", loop: false);
        chips.Play();
    }

    /// <summary>The phonic fades. The word is there now, but has no size yet.</summary>
    public void Hatch()
    {
        IsCorrect = false;
        alphabetAnswer.FadeTo(0, 0.1f).Eased(Ease.Linear);
        Word.SetActive(true);
    }

    /// <summary>Answers a tap that changes nothing.</summary>
    public void Wobble()
    {
        if (wobble is not { IsActive: true }) wobble = spineEgg.Owner.PunchScale(0.08f, 0.35f, vibrato: 3);
        IsChosen = false;
    }

    public void ChangeColorOfCharacter(string target, string color) =>
        ChangeColor.ChangeColorOfCharacter(textAnswer, target, color);

    public void StartFirework(Vector2 position)
    {
        spineFirework.Owner.Position = position;
        spineFirework.Owner.SetActive(true);
        spineFirework.Play("Phao hoa 1", loop: true);
    }

    public void StopFirework() => spineFirework.Owner.SetActive(false);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.PointerDown, this));

    void SetAnimation(string name, bool loop)
    {
        spineEgg.Play(name, loop);
        spineCrack.Play(name, loop);
    }

    void SetLastSiblingImageFront() => imageFront.Owner.MoveToFront();

    Tween Move(SceneObject first, SceneObject second, Vector2 end)
    {
        jump?.Kill();
        return jump = Bezier.Move(Owner, first.Position, second.Position, end);
    }
}
