using PivranBase.Observer;

namespace Pivran.Game.StoryElement;

/// <summary>The place of one part of the story. Once filled, its picture can be shown enlarged.</summary>
public sealed class TargeAnswerController : DropTarget, IPressHandler
{
    const float ZoomScale = 4, ZoomSeconds = 0.5f;

    [Scene] SkeletonGraphic animTittle;
    [Scene] SceneObject animDone, backgroundData, emptyMark;
    [Scene] PictureFrame imageData;

    SceneObject currentParent;

    /// <summary>The number of the card that belongs here.</summary>
    [Scene] public int Index { get; set; }

    [Scene] public AudioClip AudioQuestion { get; set; }

    public AudioClip? AudioData { get; set; }

    /// <summary>It may be tapped, as at the end of the game.</summary>
    public bool IsOnclick
    {
        get;
        set
        {
            field = value;
            UpdateTouches();
        }
    }

    /// <summary>False while another slot is shown enlarged.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            UpdateTouches();
        }
    } = true;

    public void SetAnimTitle(string name) => animTittle.Play(name, loop: true);

    public void Fill(Sprite? picture)
    {
        IsUsed = true;
        imageData.Sprite = picture;
        imageData.Owner.SetActive(true);
        emptyMark.SetActive(false);
        animDone.SetActive(true);
    }

    /// <summary>Lifts the slot above the dimming layer, and grows its picture at that point.</summary>
    public void Enlarge(SceneObject topParent, SceneObject point)
    {
        Owner.SetParent(topParent);
        backgroundData.MoveToFront();
        backgroundData.KillTweens();
        backgroundData.MoveTo(point.Position, ZoomSeconds);
        backgroundData.ScaleTo(ZoomScale, ZoomSeconds);
    }

    public void Shrink()
    {
        Owner.SetParent(currentParent);
        backgroundData.KillTweens();
        backgroundData.MoveLocalTo(Vector2.Zero, ZoomSeconds);
        backgroundData.ScaleTo(1, ZoomSeconds).OnComplete(backgroundData.MoveToBack);
    }

    public void OnPress(PointerEvent pointer) =>
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.ReviewPicture, this));

    protected override void OnWake()
    {
        Owner.Scale = Vector2.Zero;
        currentParent = Owner.Parent!;
        UpdateTouches();
    }

    /// <summary>Otherwise a touch passes through to what lies beneath.</summary>
    void UpdateTouches() => Owner.Require<TouchArea>().TakesTouches = IsOnclick && IsEnable;
}
