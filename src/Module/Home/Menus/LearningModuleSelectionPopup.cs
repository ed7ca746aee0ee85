using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

public readonly record struct LearningModuleSelectionChannel(LearningModuleType selectedLearningModule);

/// <summary>Offers the learning modules and announces the one that is tapped, be it the active one.</summary>
public sealed class LearningModuleSelectionPopup : PopupBase
{
    [Scene] List<LearningModuleSelectionButton> moduleButtons = [];

    protected override void OnStart()
    {
        InitializeModuleButtons();
        Select(GetData<LearningModuleType>("ActiveModule"));
    }

    void InitializeModuleButtons()
    {
        if (moduleButtons.Count == 0)
            DebugPivran.LogError(() => "No module buttons assigned in the Inspector!");

        foreach (var button in moduleButtons)
        {
            button.ButtonComponent.RemoveAllListeners();
            button.ButtonComponent.Clicked += () => HandleModuleButtonClicked(button);
        }
    }

    void HandleModuleButtonClicked(LearningModuleSelectionButton button)
    {
        Select(button.GetModuleType);
        ObserverManager.TriggerEvent(new LearningModuleSelectionChannel(button.GetModuleType));
        Close();
    }

    void Select(LearningModuleType module) => moduleButtons.ForEach(button => button.SetSelected(button.GetModuleType == module));
}
