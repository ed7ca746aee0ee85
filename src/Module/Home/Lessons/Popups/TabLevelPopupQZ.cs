namespace Pivran.UI.Lesson;

/// <summary>The head of a tab in the level popups.</summary>
public sealed class TabLevelPopupQZ : Component
{
    [Scene] Color colorSelect, colorUnselect;
    [Scene] Image iconTab, imgTab;
    [Scene] Text txtTab;

    public void ShowTab() => Paint(colorSelect, backdropAlpha: 1);

    public void HideTab() => Paint(colorUnselect, backdropAlpha: 0);

    void Paint(Color color, float backdropAlpha)
    {
        iconTab.Color = txtTab.Color = color;
        imgTab.Alpha = backdropAlpha;
    }
}
