namespace Pivran.Game.ZezaDeVovo;

/// <summary>Shows the word to find, over the darkened tree.</summary>
public sealed class PanelDarkController : Component
{
    const float FadeSeconds = 0.3f;

    [Scene] SceneObject panelDark;
    [Scene] Text textAnswerCorrect;
    [Scene] CanvasGroup canvasGroup;

    public Tween Activepanel(string text)
    {
        canvasGroup.Alpha = 0;
        textAnswerCorrect.Value = text;
        panelDark.SetActive(true);
        return canvasGroup.FadeTo(1, FadeSeconds);
    }

    public Tween FadeOutPanelDark() => canvasGroup.FadeTo(0, FadeSeconds).OnComplete(() => panelDark.SetActive(false));
}
