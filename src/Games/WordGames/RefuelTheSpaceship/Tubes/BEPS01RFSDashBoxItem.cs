namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The dashed gap under a tube. It is shown only while its tube is away.</summary>
public sealed class BEPS01RFSDashBoxItem : DropTarget
{
    [Scene] Sprite longDashes;

    public void InitData(SceneObject tube, bool isLong)
    {
        if (isLong) Owner.Require<Image>().Sprite = longDashes;
        Owner.Width = tube.Width;
        Owner.LocalPosition = tube.LocalPosition;
        Owner.SetActive(false);
    }
}
