namespace Pivran.Desktop;

/// <summary>A button that wears a tick while it is the chosen one.</summary>
public sealed class HostChoice : Component
{
    [Scene] Button button;
    [Scene] Panel face;
    [Scene] Text label;
    [Scene] Image picture;
    [Scene] SceneObject tick;
    [Scene] Color chosenRim = Color.White;

    Func<bool>? isChosen;

    public void Show(string name, Sprite? sprite) => (label.Value, picture.Sprite) = (name, sprite);

    public void Offer(Func<bool> isChosen, Action choose)
    {
        this.isChosen = isChosen;
        button.Clicked += choose;
    }

    protected override void OnLateFrame()
    {
        tick.SetActive(isChosen?.Invoke() == true);
        face.RimColor = tick.ActiveSelf ? chosenRim : Color.White;
    }
}
