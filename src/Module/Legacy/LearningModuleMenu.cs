using Pivran.Support;

namespace Pivran.Manager.Home;

[Requires(typeof(Button))]
public sealed class LearningModuleMenu : Component
{
    const int PopupOrder = 100;

    Button button;

    public void OpenModuleSelectionPopup() =>
        SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService)?.PushPopup(new PopupData
        {
            popupType = typeof(LearningModuleSelectionPopup),
            data = new() { ["ActiveModule"] = null },
            order = PopupOrder,
        });

    protected override void OnWake() => button = Owner.Require<Button>();

    protected override void OnStart() => button.Clicked += OpenModuleSelectionPopup;

    protected override void OnDestroy() => button.Clicked -= OpenModuleSelectionPopup;
}
