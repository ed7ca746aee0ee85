using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>What lies on every downloaded tile: its size and, in delete mode, a veil and the delete button.</summary>
public sealed class DeleteLayer : Component
{
    [Scene] Text? sizeText;
    [Scene] SceneObject lockOverlay;
    [Scene] SceneObject deleteUI;
    [Scene] TrackableButton deleteButton;

    public event Action? DeleteClicked;

    /// <param name="size">Null on a placeholder, which cannot be deleted.</param>
    public void Show(string? size)
    {
        var canDelete = size is not null && DownloadScreenController.CleanupMode;
        sizeText?.Value = size ?? "";
        lockOverlay.SetActive(canDelete);
        deleteUI.SetActive(canDelete);
    }

    protected override void OnWake() => deleteButton.OnClick += HandleClick;

    void HandleClick()
    {
        // The next item moves into the place of the deleted one.
        DoubleTapGuard.Raise();
        DeleteClicked?.Invoke();
    }
}
