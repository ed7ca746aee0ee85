using Pivran.Game.SyncSystem.Helpers;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// An app state that runs one piece of content. <see cref="ResetState"/> leaves nothing of it on the screen, and a failure
/// leads back to where the child came from.
/// </summary>
public abstract class ContentState : AppState
{
    bool isLeavingByItself;

    protected static IScreenService Screens => SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    protected static IPopupService? Popups => SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    /// <summary>Where <see cref="GoBack"/> leads.</summary>
    protected StateName Origin { get; private set; } = StateName.HomeStory;

    protected sealed override void Leave()
    {
        var isTakenAway = !isLeavingByItself;
        isLeavingByItself = false;
        if (isTakenAway && IsSameChild)
            Log.Guard(OnTakenAway);
        Log.Guard(ResetState);
        ProgressWriter.TryAgain();
        if (isTakenAway)
            Popups?.DismissOrdinaryPopups();
    }

    public override bool HasToLoad(object? data) => true;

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

    /// <summary>The host takes the child elsewhere, or the window is closing: what was done until now is all there will be.</summary>
    protected virtual void OnTakenAway() { }

    /// <summary>Runs on exit and on destruction, after the visit's token has been cancelled.</summary>
    protected virtual void ResetState() { }

    /// <summary>For an entry with new content. One that returns from within it keeps the way back.</summary>
    /// <param name="home">Where content leads back to that names no other state.</param>
    protected void RememberOrigin(object? entry, StateName home) =>
        Origin = entry is IContentEntry { OriginState: not StateName.None and var named } ? named : home;

    protected virtual void GoBack() => Go(Origin);

    protected override void GiveUp(OpenFailure reason)
    {
        try
        {
            GoBack();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Go(StateName.HomeStory);
        }

        PopupOpenFailure.Show(reason);
    }

    /// <summary>
    /// Asks for the next state. This one has been left when the call returns.
    /// A popup of this state goes first, even one that still loads: it must not open over the next screen.
    /// </summary>
    protected void Go(StateName state, object? data = null, StateStatus status = StateStatus.Start)
    {
        Popups?.DismissOrdinaryPopups();
        DoubleTapGuard.Raise();
        HandOver(state, data, status);
    }

    /// <summary>Like <see cref="Go"/>, for a state that goes on with what has begun here: an open popup stays.</summary>
    protected void HandOver(StateName state, object? data, StateStatus status)
    {
        isLeavingByItself = true;
        ObserverManager.TriggerEvent(new StateChannel(state, status, data));
        isLeavingByItself = false;
    }
}
