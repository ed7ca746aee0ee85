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
        title.Value = entry.Title;
        initial.Value = entry.Title[..1];
        ground.Color = colors[place % colors.Length];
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
        {
            ground.Sprite = picture;
            ground.Color = Color.White;
        }
        else
        {
            prop.Sprite = picture;
            prop.Enabled = true;
        }
    }
}
