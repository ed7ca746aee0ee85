using PivranBase.EndGame;
using PivranBase.Firework;

namespace Pivran.Kit.Tests;

public sealed class CelebrationTests : IDisposable
{
    readonly Stage stage = new();
    int completions;

    public CelebrationTests() => SoundListenner.EnsureInScene();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Each_activation_shows_one_scenario_for_as_long_as_the_cheer_lasts()
    {
        var celebration = stage.Open<EndGameController>("Celebration");
        var seen = new HashSet<Type>();
        for (var round = 1; seen.Count < 4; round++)
        {
            Assert.True(round < 50);
            celebration.SetActive(true);
            seen.Add(Assert.Single(celebration.Owner.GetAllInChildren<EndGameScenarioHandler>()).GetType());
            celebration.PlayAnimation(null, () => completions++);
            stage.Advance(3.5);
            Assert.Equal(round - 1, completions);
            stage.Advance(0.2);
            Assert.Equal(round, completions);
            celebration.SetActive(false);
        }
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_celebration_that_is_cut_short_still_completes_once(bool destroyed)
    {
        var celebration = Playing("""<EndGameCasieElliseHandler name="One" fxYeah="cheer"/>""", () => completions++);
        if (destroyed) celebration.Owner.Destroy();
        else celebration.SetActive(false);
        stage.Step(3);
        Assert.Equal(1, completions);

        stage.Advance(5);
        Assert.Equal(1, completions);
        stage.ExpectLogged("EndGameCasieEllise: PlayAnimation was canceled.");
    }

    [Theory]
    [InlineData("""<EndGameFinEliseHandler name="One"/>""", "skeletonGraphic or animationReferenceAssets is null.")]
    [InlineData("", "listEndGame[0] is also null. Cannot play animation.")]
    public void Without_a_cheer_or_a_scenario_it_completes_inside_the_call(string scenario, string logged)
    {
        Playing(scenario, () => completions++);
        Assert.Equal(1, completions);
        stage.ExpectLogged(logged);
    }

    [Fact]
    public void A_completion_that_fails_is_not_called_again()
    {
        Playing("""<EndGameZurCasieHandler name="One" fxYeah="pop"/>""",
            () => throw new InvalidOperationException($"Call {++completions}"));
        stage.Advance(1);
        Assert.Equal(1, completions);
        stage.ExpectLogged("Call 1");
    }

    [Fact]
    public void Two_quick_plays_of_a_firework_end_together_and_only_once_even_if_one_fails()
    {
        var firework = stage.Open<FireworkController>("Firework");
        var calls = new List<string>();
        firework.PlayAnimation(isLoop: false, null, () =>
        {
            calls.Add("first");
            throw new InvalidOperationException();
        });
        stage.Advance(2);
        firework.SetActive(true);
        stage.Advance(0.9);
        firework.PlayAnimation(isLoop: true, () => calls.Add("start"), () => calls.Add("second"));
        stage.Advance(0.9);
        Assert.Equal(["start"], calls);

        stage.Advance(4);
        Assert.Equal(["start", "first", "second"], calls);
    }

    EndGameController Playing(string scenario, Action onComplete)
    {
        var list = scenario == "" ? "" : "One";
        var celebration = stage.OpenText($"""<EndGameSpineController listEndGame="{list}">{scenario}</EndGameSpineController>""")
            .Require<EndGameController>();
        celebration.SetActive(true);
        celebration.PlayAnimation(null, onComplete);
        return celebration;
    }
}
