using Nest = Pivran.Game.ZezaDeVovo.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class UpTheTreeTests
{
    [Theory]
    [InlineData("cat")]
    [InlineData("cat dog")]
    [InlineData("cat dog pig")]
    public void Each_word_is_shown_once_and_found_on_three_boughs_in_changing_places(string words)
    {
        var rights = words.Split(' ');
        using var stage = Play(rights, ["cow", "hen"]);
        var previous = -1;
        foreach (var word in rights.SelectMany(word => Enumerable.Repeat(word, 3)))
        {
            var nests = OpenNests(stage);
            var right = Assert.Single(nests, nest => nest.IsCorrect);
            Assert.Equal(word, right.GetText());
            Assert.Equal(0, right.Owner.Position.Y, 0.01);
            var atTheTop = stage.Game.GetAllInChildren<Nest>().Where(nest => nest.Owner.Position.Y is > 1 and < 10);
            Assert.All(atTheTop, nest => Assert.Equal(0, SignAlpha(nest)));
            Assert.All(nests, nest => Assert.Equal(1, SignAlpha(nest), 0.01));
            Assert.NotEqual(previous, nests.IndexOf(right));
            previous = nests.IndexOf(right);
            stage.Tap(right.Owner);
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal(rights.Length, stage.Sounds.Count(sound => sound.EndsWith("sparkle", StringComparison.Ordinal)));
    }

    [Fact]
    public void Wrong_nests_stay_shut()
    {
        using var stage = Play(["cat"], ["cow", "hen"]);
        stage.Tap(OpenNests(stage).First(nest => !nest.IsCorrect).Owner);
        stage.Tap(OpenNests(stage).Single(nest => !nest.IsCorrect).Owner);
        Assert.True(Assert.Single(OpenNests(stage)).IsCorrect);
    }

    [Fact]
    public void Fifteen_idle_seconds_bring_the_call_and_a_tap_spares_the_child_the_word_after_it()
    {
        using var stage = Play(["cat"], ["cow", "hen"]);
        OpenNests(stage);
        stage.Until(() => Heard("tap-on") == 1);
        stage.Tap(OpenNests(stage).First(nest => !nest.IsCorrect).Owner);

        stage.Advance(14.8);
        Assert.Equal((1, 1), (Heard("tap-on"), Heard("cat")));
        stage.Advance(0.4);
        Assert.Equal((2, 1), (Heard("tap-on"), Heard("cat")));
        stage.Until(() => Heard("cat") == 2);

        int Heard(string clip) => stage.Sounds.Count(sound => sound.Split('/')[^1] == clip);
    }

    [Theory]
    [InlineData("cat hen")]
    [InlineData("hen hen")]
    public void A_word_without_two_different_wrong_words_closes_the_game(string others)
    {
        using var stage = Play(["cat"], others.Split(' '));
        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("needs two wrong words");
    }

    static float SignAlpha(Nest nest) => nest.Owner.Children.Single(child => child.Name == "Sign").Require<CanvasGroup>().Alpha;

    static List<Nest> OpenNests(Stage stage)
    {
        stage.Until(() => Open().Count > 0);
        return Open();

        List<Nest> Open() => stage.Game.GetAllInChildren<Nest>().FindAll(nest => nest.IsOpen);
    }

    static Stage Play(string[] rights, string[] others) =>
        Stage.Play("ZezaDeVovo", $$"""{"data":[{"answer_rights":[{{Ids(rights)}}],"answer_other":[{{Ids(others)}}]}]}""");

    static string Ids(string[] animals) => string.Join(',', animals.Select(animal => $"\"@animals/{animal}\""));
}
