namespace Pivran.Tools;

/// <summary>One scene in the browser: its picture on a coloured ground, and its name.</summary>
public sealed class BrowserCard : Component
{
    /// <summary>A picture at least this wide is a backdrop and fills the card; a smaller one is a prop.</summary>
    const float BackdropWidth = 900;

    [Scene] Panel ground;
    [Scene] Image prop;
    [Scene] Text initial, title;
    [Scene] Color[] colors;

    public void Show(BrowserEntry entry, int place, Action open)
    {
        Owner.Name = entry.File.Name;
        (title.Value, initial.Value, ground.Color) = (entry.Title, entry.Title[..1], colors[place % colors.Length]);
        Owner.Require<Button>().Clicked += open;
        Owner.SetActive(true);
        if (entry.Picture != null)
            ShowPicture(entry.File, entry.Picture).Forget();
    }

    async Task ShowPicture(AssetFile scene, string name)
    {
        var picture = await Worker.Run(() => scene.Load<Sprite>(name), DestroyToken);
        initial.Owner.SetActive(false);
        if (picture.Size.X >= BackdropWidth)
            (ground.Sprite, ground.Color) = (picture, Color.White);
        else
            (prop.Sprite, prop.Enabled) = (picture, true);
    }
}
