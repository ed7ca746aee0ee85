/// <summary>A strip of ground that hangs from its pivot, at its top, and is to reach the lower edge of the canvas.</summary>
public sealed class BackGroundCtrl : Component
{
    public void SetHeightBgr() => Owner.Height = Owner.GetInParents<Canvas>()!.Owner.Height / 2 + Owner.AnchoredPosition.Y;
}
