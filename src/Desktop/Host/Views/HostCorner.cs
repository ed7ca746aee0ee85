namespace Pivran.Desktop;

/// <summary>The button that opens the panel. It outlasts the views, so the sound of their buttons comes from here.</summary>
public sealed class HostCorner : Component
{
    [Scene] Button hostButton;
    [Scene] AudioSource sound;

    Func<bool> isWanted;

    public void Begin(Func<bool> isWanted, Action onTap)
    {
        this.isWanted = isWanted;
        hostButton.Clicked += Tick;
        hostButton.Clicked += onTap;
    }

    public void Tick() => sound.Play();

    protected override void OnLateFrame() => hostButton.Owner.SetActive(isWanted());
}
