using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.Course;

/// <summary>How a state sets something up out of sight, without ever leaving the child behind the transition view.</summary>
public static class Transition
{
    const int CanvasIndex = 100;

    /// <summary>For what the child must see or hear from its start. Not for the work behind the view, which would never end.</summary>
    public static async Task UntilOpen(CancellationToken cancel)
    {
        var screens = SupportSystem.Find<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
        while (screens is { IsViewShowing: true })
            await Wait.Frame(cancel);
    }

    /// <summary>
    /// Shows the view, runs the work and closes the view: when the work has ended or failed, or as soon as the visit is over and
    /// the next state has its screen.
    /// Work that is left behind must watch the visit's token itself.
    /// </summary>
    public static async Task Behind(Func<Task> work, CancellationToken visit)
    {
        var screens = SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
        if (screens.IsViewShowing)
            LastPicture.Release();
        while (screens.IsViewShowing)
            await Wait.Frame(visit);

        // The view cannot be closed during its intro, so this wait outlasts the visit. It also ends if the view fails to load.
        var isShown = false;
        var view = new TransitionScreenViewData
        {
            CanvasIndex = CanvasIndex,
            StartsClosed = LoadingSceneHelper.Instance.HasJustGone,
        };
        screens.RequestShowView<TransitionScreenView>(view, () => isShown = true);
        await Wait.Until(() => isShown || !screens.IsViewShowing, CancellationToken.None);
        if (isShown)
            LastPicture.Release();
        try
        {
            visit.ThrowIfCancellationRequested();
            await work().WaitAsync(visit);
        }
        finally
        {
            // The work may have led to a state that still loads its screen.
            if (LastPicture.KeepsCurtain)
                await Wait.While(() => LastPicture.KeepsCurtain, CancellationToken.None);
            screens.RequestCloseCurrentView();
        }
    }
}
