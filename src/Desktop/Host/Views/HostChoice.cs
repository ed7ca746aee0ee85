namespace Pivran.Desktop;

/// <summary>A button that wears a tick while it is the chosen one.</summary>
public sealed class HostChoice : Component
{
    [Scene] Button button;
    [Scene] Panel face;
    [Scene] Text label;
    [Scene] Image? picture;
    [Scene] SceneObject tick;
    [Scene] Color chosenRim = Color.White;

    Func<bool>? isChosen;

    public string Label { get => label.Value; set => label.Value = value; }

    public Sprite? Picture { get => picture?.Sprite; set => picture?.Sprite = value; }

    public void Offer(Func<bool> isChosen, Action choose)
    {
        this.isChosen = isChosen;
        button.Clicked += choose;

        // The first picture comes before the first late frame.
        ShowWhetherChosen();
    }

    protected override void OnLateFrame() => ShowWhetherChosen();

    void ShowWhetherChosen()
    {
        tick.SetActive(isChosen?.Invoke() == true);
        face.RimColor = tick.ActiveSelf ? chosenRim : Color.White;
    }
}
