namespace Pivran.Desktop;

/// <summary>Hands the child the medal of the reading streak, and takes a picture of it.</summary>
public sealed class HostMedal : HostView
{
    [Scene] SceneObject award;
    [Scene] Text childName;
    [Scene] Image portrait;

    /// <summary>A PNG file's content.</summary>
    public byte[] Picture { get; private set; } = [];

    public void Begin(Child child)
    {
        childName.Value = child.Name;
        portrait.Sprite = Catalogue.LoadNow<Sprite>(child.Portrait);
    }

    public override void Close()
    {
        var photo = Screen.Capture(Screen.RectOf(award));
        Picture = photo.EncodePng();
        photo.Destroy();
        base.Close();
    }
}
