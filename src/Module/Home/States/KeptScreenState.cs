using Pivran.Game.Helper;
using Pivran.Manager.Home;
using Pivran.Support;

namespace Pivran.Course;

/// <summary>
/// A home whose screen is created behind the transition at the first entry, and then kept, hidden, between visits.
/// What failed or was cut short is done at the next entry.
/// </summary>
/// <param name="assetGroup">The group in which the template travels.</param>
public abstract class KeptScreenState<TScreen>(string template, string assetGroup) : CourseHomeState
    where TScreen : ScreenServiceController
{
    protected abstract TScreen? KeptScreen { get; set; }

    public override bool HasToLoad(object? data) => KeptScreen is null;

    public override void OnDestroy()
    {
        base.OnDestroy();
        ExitState();
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        log.Info("OnEnter - Entering state");
        InitBase();
        if (KeptScreen is { } screen)
            await Show(screen, visit);
        else
            await Transition.Behind(async () => await Show(await CreateScreen(visit), visit), visit);
        visit.ThrowIfCancellationRequested();
        OnScreenReady();
    }

    protected override void Leave()
    {
        log.Info($"OnExit - Exiting state, view will be hidden: {KeptScreen is not null}");
        base.Leave();
        ExitState();
        if (KeptScreen is { } screen)
            screenService?.HideScreen(screen);
    }

    /// <summary>What an entry shows: the kept screen, or one that was left open over it. The host hears of this one only.</summary>
    protected virtual ScreenServiceController ChooseView(TScreen screen) => screen;

    /// <summary>Brings the content of the screen up to date, at every entry.</summary>
    protected abstract Task Refresh(TScreen screen, CancellationToken visit);

    /// <summary>The screen is filled, and the child is still here.</summary>
    protected virtual void OnScreenReady() { }

    async Task<TScreen> CreateScreen(CancellationToken visit)
    {
        await AddressableHelper.Instance.FetchGroupIfMissing(assetGroup, visit);
        return KeptScreen = (await Catalogue.Create(template, cancel: visit)).Require<TScreen>();
    }

    Task Show(TScreen screen, CancellationToken visit)
    {
        var view = ChooseView(screen);
        screenService?.ShowScreen(view);
        return Refresh(screen, visit);
    }
}
