namespace Pivran.Manager.Home;

/// <summary>Explains the levels, on top of the popup that offers them.</summary>
public sealed class StoryLevelDetailPopup : Component
{
    [Scene] Button closeButton;

    protected override void OnWake() => closeButton.Clicked += Owner.Destroy;
}
