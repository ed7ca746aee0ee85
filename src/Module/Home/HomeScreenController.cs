using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>
/// Holds the screens of the four learning modules and shows the one chosen last. The app's states do without it.
/// </summary>
public sealed class HomeScreenController : ScreenServiceController, EventListener<LearningModuleSelectionChannel>
{
    [Scene] ScreenServiceController? storyModuleScreen, videoModuleScreen, audiobookModuleScreen, lessonModuleScreen;

    IScreenService? screenService;
    ScreenServiceController? currentModuleScreen;

    public override string ScreenKey => "tarnel_screen_home";

    public LearningModuleType LastUsedModule { get; private set; }

    /// <summary>From now on it follows the module popup.</summary>
    public void Initialize() => this.ObserverStartListening();

    public override void OnShow(object? data) => SwitchModule(LastUsedModule);

    public override void OnHide()
    {
        if (currentModuleScreen is not null)
            screenService?.HideScreen(currentModuleScreen);
        currentModuleScreen = null;
    }

    public void OnMMEvent(LearningModuleSelectionChannel selection) => SwitchModule(selection.selectedLearningModule);

    public void SwitchModule(LearningModuleType module)
    {
        if (GetModuleScreen(module) is not { } screen)
            return;

        if (screen != currentModuleScreen)
            OnHide();
        screenService?.ShowScreen(screen);
        currentModuleScreen = screen;
        LastUsedModule = module;
    }

    public ScreenServiceController? GetModuleScreen(LearningModuleType module) => module switch
    {
        LearningModuleType.Story => storyModuleScreen,
        LearningModuleType.Video => videoModuleScreen,
        LearningModuleType.AudioBook => audiobookModuleScreen,
        LearningModuleType.Lesson => lessonModuleScreen,
        _ => null,
    };

    protected override void OnWake() =>
        screenService = SupportSystem.Find<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    protected override void OnDestroy() => this.ObserverStopListening();
}
