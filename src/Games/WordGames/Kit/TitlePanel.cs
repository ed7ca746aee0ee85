/// <summary>The card with a game's name, which gives way to the game through a dip into the dark.</summary>
public abstract class TitlePanel : Component
{
    const float FadeSeconds = 0.5f;

    [Scene] SceneObject introPanel, nameGame;
    [Scene] Image panelDark;

    public Task FadeInPanelDark(CancellationToken cancel)
    {
        panelDark.Alpha = 0;
        return FadeDark(1, hidden: nameGame, cancel);
    }

    /// <summary>The game goes on beneath it, so it seldom is awaited.</summary>
    public Task FadeOutPanelDark() => FadeDark(0, hidden: introPanel, DestroyToken);

    async Task FadeDark(float alpha, SceneObject hidden, CancellationToken cancel)
    {
        panelDark.Owner.SetActive(true);
        await panelDark.FadeTo(alpha, FadeSeconds).Await(cancel);
        hidden.SetActive(false);
    }
}
