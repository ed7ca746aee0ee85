using Pivran.Support;

namespace Pivran.UI.Lesson;

public enum eTabPopupLevel { TabLearnToRead = 0, TabEarlyReader = 1 }

/// <summary>A popup that shows the lesson levels in two tabs.</summary>
public abstract class LevelTabsPopup : PopupBase
{
    public const int Order = 100;

    [Scene] TabLevelPopupQZ tabLearnToRead, tabEarlyReader;
    [Scene] protected ScrollArea contentTabLearnToRead, contentTabEarlyReader;

    protected eTabPopupLevel currentTab;

    public void OnClickTabLTR() => ShowTab(eTabPopupLevel.TabLearnToRead);

    public void OnClickTabER() => ShowTab(eTabPopupLevel.TabEarlyReader);

    public void OnClickBtnClose() => Close();

    protected virtual void ShowTab(eTabPopupLevel tab)
    {
        currentTab = tab;
        var isFirst = tab == eTabPopupLevel.TabLearnToRead;
        (isFirst ? tabLearnToRead : tabEarlyReader).ShowTab();
        (isFirst ? tabEarlyReader : tabLearnToRead).HideTab();
        contentTabLearnToRead.Owner.SetActive(isFirst);
        contentTabEarlyReader.Owner.SetActive(!isFirst);
    }
}
