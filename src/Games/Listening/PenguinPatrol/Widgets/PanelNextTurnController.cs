namespace Pivran.Game.ZaradorIvovez;

/// <summary>The dark between two turns.</summary>
public sealed class PanelNextTurnController : Component
{
    [Scene] CanvasGroup canvasGroup;
    [Scene] SceneObject panelDark;

    public Tween Activepanel()
    {
        canvasGroup.Alpha = 0;
        panelDark.SetActive(true);
        return canvasGroup.FadeTo(1, 1);
    }

    public Tween FadeOutPanelDark() => canvasGroup.FadeTo(0, 1).OnComplete(() => panelDark.SetActive(false));
}
