using Pivran.Game.BERV08.CatchingFireflies;

namespace Pivran.Games.Tests;

public sealed class CatchingFirefliesTests
{
    const string Guiding = nameof(BERV08StateEvent.GUIDING_STATE_START);

    [Fact]
    public void Five_words_are_ten_catches_of_two_and_nine_of_three_however_quickly_they_are_made()
    {
        using var stage = Stage.Play(
            "CatchingFireflies", """{"data":[{"question_data":["@cow","@pig","@hen","@fox","@owl"]}]}""");
        List<string> caught = [];
        while (caught.Count < 19)
        {
            stage.Until(() => Reachable(stage) is not null);
            var firefly = Reachable(stage)!;
            caught.Add(firefly.Word);
            stage.Drag(firefly.Owner, stage.Shown($"Jar '{firefly.Word}'"), seconds: 0.1);
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal(["cow 5", "pig 5"], Counted(caught[..10]));
        Assert.Equal(["fox 3", "hen 3", "owl 3"], Counted(caught[10..]));

        static IEnumerable<string> Counted(List<string> words) =>
            words.CountBy(word => word).Select(count => $"{count.Key} {count.Value}").Order();
    }

    [Fact]
    public void The_third_wrong_drop_brings_the_hand_at_once_even_after_a_catch()
    {
        using var stage = Stage.Play("CatchingFireflies");
        stage.ExpectState(Guiding);

        foreach (var (word, jar) in new[] { ("owl", "moon"), ("owl", "deer"), ("mouse", "mouse"), ("owl", "moon") })
        {
            Assert.DoesNotContain("hint", stage.Sounds);
            stage.Drag(stage.Shown("Swarm").Find(word)!, stage.Shown($"Jar '{jar}'"));
            stage.Advance(word == jar ? 4.5 : 1);
        }

        Assert.Contains("hint", stage.Sounds);
    }

    [Theory]
    [InlineData(0, -30)]
    [InlineData(110, -140)]
    public void A_firefly_over_the_mouth_of_its_jar_is_caught_wherever_the_child_holds_it(float grip, float tail)
    {
        using var stage = Stage.Play("CatchingFireflies");
        stage.ExpectState(Guiding);
        var owl = stage.Shown("Swarm").Find("owl")!;
        var mouth = stage.Shown("Jar 'owl'").WorldBounds.Center.X;

        stage.Drag(Screen.FromWorld(owl.Position + new Vector2(0, grip / 100)), Screen.FromWorld(new(mouth, (tail + grip) / 100)));

        stage.ExpectSound("right");
    }

    [Fact]
    public void The_jar_under_the_finger_counts_and_not_the_one_beside_it_under_the_tail()
    {
        using var stage = Stage.Play("CatchingFireflies");
        stage.ExpectState(Guiding);
        var moon = stage.Shown("Swarm").Find("moon")!;
        var jar = stage.Shown("Jar 'moon'").WorldBounds;

        stage.Drag(Screen.FromWorld(moon.Position + new Vector2(1.3f, 0)), Screen.FromWorld(new(jar.Left + 0.3f, jar.Center.Y)));

        stage.ExpectSound("right");
    }

    [Fact]
    public void A_mere_tap_does_not_end_the_help_even_after_a_drop()
    {
        using var stage = Stage.Play("CatchingFireflies");
        stage.ExpectState(Guiding);
        var owl = stage.Shown("Swarm").Find("owl")!;
        stage.Drag(owl, stage.Shown("Jar 'moon'"));
        stage.Advance(2);

        stage.Tap(owl);

        stage.Until(() => stage.Sounds.Contains("hint"), seconds: 10);
    }

    [Fact]
    public void More_words_than_there_are_jars_close_the_game()
    {
        const string words =
            """
            "@animals/cat","@animals/dog","@animals/cow","@animals/hen","@animals/pig","@animals/bee","@animals/fish",
            "@animals/bird","@animals/mouse"
            """;
        using var stage = Stage.Play("CatchingFireflies", $$"""{"data":[{"question_data":[{{words}}]}]}""");

        stage.ExpectEnd(completed: false);
    }

    /// <summary>One that has come to rest, more or less.</summary>
    static BERV08Firefly? Reachable(Stage stage) => stage.Game.GetAllInChildren<BERV08Firefly>()
        .Find(firefly => firefly.IsOpen && Vector2.Distance(firefly.Owner.Position, firefly.Home) < 0.2f);
}
