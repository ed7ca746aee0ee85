using Pivran.Course;
using Pivran.Manager.Loading;
using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.Tests.App;

public sealed class BootScreenTests : IDisposable
{
    readonly Stage stage = new();

    public BootScreenTests() => stage.StartServices();

    static LoadingScreenService Loading => SupportSystem.Get<LoadingScreenService>()!;

    public void Dispose() => stage.Dispose();

    string TextOf(string name) => stage.Shown(name).Require<Text>().Value;

    void ShowLoadingScreen()
    {
        stage.Until(Loading.IsReady);
        LoadingSceneHelper.Instance.Show();
    }

    [Theory]
    [InlineData(0.125f, "Loading...12%")]
    [InlineData(0.375f, "Loading...38%")]
    [InlineData(1.5f, "Loading...100%")]
    public void The_bar_glides_to_the_progress_and_is_empty_again_at_the_next_boot(float progress, string text)
    {
        ShowLoadingScreen();
        Loading.OnProgressUpdated += _ => throw new InvalidOperationException("A listener's own trouble");
        Loading.UpdateProgress(progress);
        stage.Advance(1.5);
        Assert.Equal(text, TextOf("LoadingText"));
        Assert.Equal(Math.Min(progress, 1), stage.Shown("Fill").AnchorMax.X, 0.001f);

        Loading.HideLoadingScreen();
        Loading.ShowLoadingScreen();
        Assert.Equal(("Loading...0%", 0), (TextOf("LoadingText"), stage.Shown("Fill").AnchorMax.X));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_screen_that_is_still_being_loaded_does_what_was_asked_last(bool hidden)
    {
        Assert.False(Loading.IsReady());
        Loading.ShowLoadingScreen();
        if (hidden) Loading.HideLoadingScreen();
        stage.Until(Loading.IsReady);

        Assert.Equal(!hidden, Loading.IsVisible());
    }

    [Fact]
    public void Lines_of_text_take_turns_until_the_screen_is_hidden()
    {
        ShowLoadingScreen();
        Loading.SetContent(["one", "two", "three"]);
        Loading.StartContentCycle();
        List<string> seen = [];
        for (var turn = 0; turn < 4; turn++, stage.Advance(2.05))
            seen.Add(TextOf("ContentText"));
        Assert.Equal(["one", "two", "three", "one"], seen);

        Loading.HideLoadingScreen();
        stage.Advance(3);
        Loading.ShowLoadingScreen();
        Assert.Equal("two", TextOf("ContentText"));
    }

    [Fact]
    public void The_transition_hides_the_screen_beneath_from_eyes_and_fingers_each_time_it_is_shown()
    {
        var screens = SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
        stage.OpenText("""<Canvas order="50"><Image name="Beneath" size="*" color="#FF0000" with="Button"/></Canvas>""");
        var reports = 0;
        for (var showing = 1; showing <= 2; showing++)
        {
            screens.RequestShowView<TransitionScreenView>(new TransitionScreenViewData { CanvasIndex = 100 }, () => reports++);
            stage.Until(() => reports == showing * 2 - 1);
            Assert.True(stage.ColorAt(960, 1000).B > 0.9f && !stage.CanTap("Beneath"));

            screens.RequestCloseCurrentView(() => reports++);
            stage.Advance(2);
            Assert.True(reports == showing * 2 && stage.CanTap("Beneath"));
        }
    }
}
