using Pivran.Manager.Home;
using PivranBase.Guiding;

namespace Pivran.UI.Lesson;

public sealed class LevelSelectionMenuInMapQZ : LevelSelectionMenu
{
    [Scene] GuidingController guidingHand;

    public void SetText(int number) => localizedSmartString.SetArguments(new() { ["number"] = number });

    public void SetGuiding(bool isShown) => guidingHand.SetActive(isShown);
}
