using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.Course;

/// <summary>
/// Fills the moment between two screens: the last picture of the one that has gone, until the next one is ready. Touches end
/// here, since what the child sees is no longer there.
/// </summary>
public static class LastPicture
{
    /// <summary>Above the screens, below the transition view and the popups.</summary>
    const int Order = 99;

    static Image? view;

    static LastPicture() => Runtime.OnReset(() =>
    {
        view = null;
        KeepsCurtain = false;
    });

    /// <summary>The transition view has taken the picture's place, and must not open before the next screen is ready.</summary>
    public static bool KeepsCurtain { get; private set; }

    /// <summary>Takes the picture, unless an earlier one is still shown, or what moves must not seem to stand still.</summary>
    public static void Hold()
    {
        var screens = SupportSystem.Find<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
        KeepsCurtain = screens is { IsViewShowing: true };
        if (!view.IsMissing() || screens is not { IsViewShowing: false } || LoadingSceneHelper.Instance.IsVisible())
            return;

        // At another size every vector picture would have to be made anew.
        var picture = Screen.Capture((int)MathF.Round(Screen.Width * Screen.PixelsPerUnit), below: Order);
        var screen = new SceneObject(nameof(LastPicture));
        screen.Add<Canvas>().Order = Order;
        view = screen.Add<Image>();
        view.Texture = picture;
        view.TakesTouches = true;
    }

    public static void Release()
    {
        KeepsCurtain = false;
        if (view.OrNull() is not { } shown)
            return;

        view = null;
        var picture = shown.Texture;
        shown.Owner.DestroyNow();
        picture?.Destroy();
    }
}
