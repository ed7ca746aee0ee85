namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>A place on the perch.</summary>
public sealed class BEPS02WoodenItem : Component
{
    [Scene] Image woodenLong, woodenShort;

    [Scene] public BEPS02ShadowOwl Shadow { get; set; }

    public void SetColor(Color color) => woodenLong.Color = woodenShort.Color = color;
}

/// <summary>What takes the drop on an empty place. It is unseen until it is shown as a hint.</summary>
public sealed class BEPS02ShadowOwl : DropTarget
{
    const float HintScale = 0.8f, ShowSeconds = 0.25f, FadeSeconds = 0.2f;

    [Scene] Image silhouette;

    public void Open()
    {
        Owner.SetActive(true);
        Owner.Scale = Vector2.One;
        silhouette.Alpha = 0;
    }

    public Tween Show()
    {
        Owner.Scale = new(HintScale);
        silhouette.KillTweens();
        return silhouette.FadeTo(1, ShowSeconds).Eased(Ease.Linear);
    }

    public void Fade()
    {
        silhouette.KillTweens();
        if (silhouette.Alpha > 0) silhouette.FadeTo(0, FadeSeconds).Eased(Ease.Linear);
    }
}
