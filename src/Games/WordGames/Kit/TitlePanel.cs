/// <summary>The card with a game's name, which gives way to the game through a dip into the dark.</summary>
public abstract class TitlePanel : Component
{
    const float FadeSeconds = 0.5f;

    [Scene] SceneObject introPanel, nameGame;
    [Scene] Image panelDark;

    public void FadeInPanelDark(Action? done)
    {
        panelDark.Alpha = 0;
        FadeDark(1, () => nameGame.SetActive(false), done);
    }

    public void FadeOutPanelDark(Action? done) => FadeDark(0, UnActiveIntro, done);

    public void UnActiveIntro() => introPanel.SetActive(false);

    void FadeDark(float alpha, Action hide, Action? done)
    {
        panelDark.Owner.SetActive(true);
        panelDark.FadeTo(alpha, FadeSeconds).OnComplete(hide).OnComplete(done);
    }
}
