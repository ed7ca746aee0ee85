using System.Text.RegularExpressions;
using Cloud = Pivran.Game.FindingRainbows.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class FindingRainbowsTests
{
    const string Question = "FindingRainbows/how-many";
    const string LitLetters = "<size=130%><color=#[0-9A-F]{6}>(.*?)</color></size>";

    [Theory]
    [InlineData(2)]
    [InlineData(12)]
    public void The_right_count_stands_among_three_different_digits(int count)
    {
        using var stage = Play(count: count);
        var clouds = stage.Game.GetAllInChildren<Cloud>();

        Assert.Equal($"{count}", clouds.Single(cloud => cloud.IsCorrect).Number);
        Assert.Equal(4, clouds.DistinctBy(cloud => cloud.Number).Count());
        Assert.All(clouds.Where(cloud => !cloud.IsCorrect), cloud => Assert.Matches("^[1-9]$", cloud.Number));
    }

    [Theory]
    [InlineData("wild-animals/elephant", "syllables/el syllables/e syllables/phant",
        "ELephant elEphant elePHANT ELEPHANT ELEPHANT")]
    [InlineData("food/cake", "phonics/c phonics/a_e phonics/k", "Cake cAkE caKe CAKE CAKE")]
    [InlineData("food/cake", "", "")]
    public void The_review_lights_each_part_and_then_the_whole_word_twice(string word, string parts, string lit)
    {
        using var stage = Play(word, parts);
        var label = stage.Game.Find("Word")!.Require<Text>();
        List<string> seen = [];
        label.Changed += () =>
        {
            var shown = Regex.Replace(label.Value, LitLetters, part => part.Groups[1].Value.ToUpperInvariant());
            if (shown != label.Value) seen.Add(shown);
        };

        Tap(stage, right: true);
        stage.ExpectEnd(completed: true);

        Assert.Equal(lit, string.Join(' ', seen));
    }

    [Fact]
    public void Each_wrong_cloud_brings_a_storm_and_the_third_the_hand()
    {
        using var stage = Play();
        for (var wrong = 1; wrong <= 3; wrong++)
        {
            Tap(stage, right: false);
            stage.Advance(2.3);
            Assert.DoesNotContain(stage.Game.GetAllInChildren<Cloud>(), cloud => cloud.IsOpen);
            stage.Advance(0.35);
            Assert.Equal(wrong < 3 ? "GamePlay" : "Guiding", stage.StateName);
        }

        Tap(stage, right: true);
        stage.Advance(1.6);
        Assert.Equal("Review", stage.StateName);
    }

    [Fact]
    public void The_speaker_does_not_interrupt_itself_but_a_cloud_cuts_it_short()
    {
        using var stage = Play();
        stage.Sounds.Clear();

        stage.Tap("Speaker");
        stage.Tap("Speaker");
        Tap(stage, right: false);
        stage.Advance(5);

        Assert.Single(stage.Sounds, Question);
        Assert.DoesNotContain("cake", stage.Sounds);
    }

    [Fact]
    public void Who_asks_for_the_word_again_has_seven_seconds_after_it()
    {
        using var stage = Play();
        stage.Advance(6);
        stage.Tap("Speaker");
        stage.Until(() => stage.Sounds.Count(sound => sound == "cake") == 2);
        stage.Advance(7);
        Assert.DoesNotContain("hint", stage.Sounds);
        stage.Advance(2);
        Assert.Contains("hint", stage.Sounds);
    }

    static Stage Play(string word = "food/cake", string parts = "", int count = 1)
    {
        var ids = string.Join(',', parts.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => $"\"@{part}\""));
        var stage = Stage.Play("FindingRainbows", $$"""
            {"data":[{"question":"@{{word}}","number_syllable":{{count}},"phonic":[{{ids}}]}]}
            """);
        stage.ExpectState("GamePlay");
        return stage;
    }

    static void Tap(Stage stage, bool right) =>
        stage.Tap(stage.Game.GetAllInChildren<Cloud>().First(cloud => cloud.IsCorrect == right).Owner);
}
