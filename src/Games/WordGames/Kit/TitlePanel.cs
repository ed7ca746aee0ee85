/// <summary>The card with a game's name, which gives way to the game through a dip into the dark.</summary>
public abstract class TitlePanel : Component
{
    const float FadeSeconds = 0.5f;

    [Scene] SceneObject introPanel, nameGame;
    [Scene] Image panelDark;
    [Scene] float fadeOutSeconds = FadeSeconds;

    /// <summary>Speaks the name between two pauses.</summary>
    public static async Task Read(AudioClip name, float pause, CancellationToken cancel)
    {
        await Wait.Seconds(pause, cancel);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, name, cancel);
        await Wait.Seconds(pause, cancel);
    }

    /// <summary>The whole title. It returns in the dark, which then lifts by itself.</summary>
    public async Task ReadAndLeave(AudioClip name, float pause, CancellationToken cancel)
    {
        await Read(name, pause, cancel);
        await Leave(cancel);
    }

    public async Task Leave(CancellationToken cancel)
    {
        await FadeInPanelDark(cancel);
        FadeOutPanelDark().Forget();
    }

    public Task FadeInPanelDark(CancellationToken cancel)
    {
        panelDark.Alpha = 0;
        return FadeDark(1, FadeSeconds, hidden: nameGame, cancel);
    }

    /// <summary>The game goes on beneath it, so it seldom is awaited.</summary>
    public Task FadeOutPanelDark() => FadeDark(0, fadeOutSeconds, hidden: introPanel, DestroyToken);

    async Task FadeDark(float alpha, float seconds, SceneObject hidden, CancellationToken cancel)
    {
        panelDark.Owner.SetActive(true);
        await panelDark.FadeTo(alpha, seconds).Await(cancel);
        hidden.SetActive(false);
    }
}
