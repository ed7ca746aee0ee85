using Pivran.Manager.Home;

namespace Pivran.UI.Lesson;

public sealed class LevelSelectionMenuInMapQZ : LevelSelectionMenu
{
    public void SetText(int number) => localizedSmartString.SetArguments(new() { ["number"] = number });
}
