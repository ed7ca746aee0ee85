public abstract class BaseText : Component
{
    protected Text labeText;

    public abstract void SetText(string text);

    public abstract void SetText(string text, float maxWidth);

    protected override void OnWake() => labeText = Owner.Require<Text>();
}

/// <summary>A label whose box grows with its text, if it has a <see cref="SizeFitter"/>.</summary>
public sealed class PVText : BaseText
{
    SizeFitter? contentSizeFitter;

    public override void SetText(string text) => labeText.Value = text;

    public override void SetText(string text, float maxWidth)
    {
        ActiveLayout(true);
        StartRoutine(FitWithin(text, maxWidth));
    }

    public void ActiveLayout(bool isActive) => contentSizeFitter?.Enabled = isActive;

    protected override void OnWake()
    {
        base.OnWake();
        contentSizeFitter = Owner.Get<SizeFitter>();
    }

    protected override void OnEnable() => StartRoutine(RebuildAfterFrame());

    IEnumerator<Yield> RebuildAfterFrame()
    {
        yield return Yield.EndOfFrame;
        Layout.Rebuild(Owner);
    }

    IEnumerator<Yield> FitWithin(string text, float maxWidth)
    {
        SetText(text);
        contentSizeFitter?.Width = FitTo.Preferred;
        yield return Yield.EndOfFrame;
        if (Owner.Width <= maxWidth) yield break;
        contentSizeFitter?.Width = FitTo.Nothing;
        Owner.SizeDelta = new(maxWidth, 0);
    }
}
