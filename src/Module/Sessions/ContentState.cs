using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// An app state that runs one piece of content. The host may take the child elsewhere at any moment, so all that a visit
/// loads or waits for takes its token, and <see cref="ResetState"/> leaves nothing of it on the screen.
/// </summary>
public abstract class ContentState : AsyncFSMState
{
    bool isLeavingByItself;

    protected static IScreenService Screens => SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    protected static IPopupService? Popups => SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    public sealed override void OnEnter(object? data)
    {
        base.OnEnter(data);
        isLeavingByItself = false;
        Run(visit => Visit(data, visit));
    }

    public sealed override void OnExit()
    {
        base.OnExit();
        if (!isLeavingByItself)
            Log.Guard(OnTakenAway);
        ResetState();
        if (!isLeavingByItself)
            Popups?.DismissOrdinaryPopups();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        ResetState();
    }

    /// <summary>Whole seconds since that moment of <see cref="Clock.RealTime"/>, as the learning events report them.</summary>
    protected static int SecondsSince(double start) => (int)Math.Round(Clock.RealTime - start);

    protected static void StopAllSounds() =>
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));

    /// <summary>Creates a screen, or nothing at all if the visit ends first.</summary>
    /// <exception cref="AssetException">The template is missing or damaged, or is not such a screen.</exception>
    protected static async Task<T> CreateScreen<T>(string template, CancellationToken visit) where T : ScreenServiceController
    {
        var instance = await Catalogue.Create(template, cancel: visit);
        if (instance.Get<T>() is { } screen)
            return screen;

        instance.DestroyNow();
        throw new AssetException(template, $"Its root carries no {typeof(T).Name}.");
    }

    /// <summary>Hides the screen, destroys it at once and forgets it.</summary>
    protected static void Discard<T>(ref T? screen) where T : ScreenServiceController
    {
        var discarded = screen;
        screen = null;
        if (discarded.IsMissing())
            return;

        Log.Guard(discarded.OnHide);
        discarded.Owner.DestroyNow();
    }

    protected abstract Task Visit(object? data, CancellationToken visit);

    /// <summary>The host takes the child elsewhere, or the window is closing: what was done until now is all there will be.</summary>
    protected virtual void OnTakenAway() { }

    /// <summary>Runs on exit and on destruction, after the visit's token has been cancelled.</summary>
    protected virtual void ResetState() { }

    /// <summary>Starts one more run that ends with the visit.</summary>
    protected void Run(Func<CancellationToken, Task> steps) => RunAsyncTask(steps).Forget();

    /// <summary>
    /// Asks for the next state. This one has been left when the call returns.
    /// A popup of this state goes first, even one that still loads: it must not open over the next screen.
    /// </summary>
    protected void Go(StateName state, object? data = null, StateStatus status = StateStatus.Start)
    {
        Popups?.DismissOrdinaryPopups();
        isLeavingByItself = true;
        ObserverManager.TriggerEvent(new StateChannel(state, status, data));
        isLeavingByItself = false;
    }
}
