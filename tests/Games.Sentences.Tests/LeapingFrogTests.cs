using Newtonsoft.Json;
using Pivran.Game.LeapingFrog;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class LeapingFrogTests
{
    const string Cat = "@animals/cat", Dog = "@animals/dog", Owl = "@animals/owl", Fox = "@animals/fox";
    const string The = "@little-words/the";

    [Theory]
    [InlineData($"{Cat} {Dog} {Owl} {Fox}", "cat dog owl")]
    [InlineData($"{Dog} {Dog}", "cat dog the")]
    [InlineData("", "cat the")]
    public void Wrong_words_come_from_the_candidates_and_then_from_the_other_pads(string candidates, string offered)
    {
        using var stage = Play("i-see-a-frog", Pad(Cat, candidates.Split(' ', StringSplitOptions.RemoveEmptyEntries)), Pad(The));

        Assert.Equal(offered, string.Join(' ', Items(stage).Select(item => item.TextItem.Value).Order()));
    }

    [Fact]
    public void Only_the_current_pad_takes_a_word_and_the_third_wrong_one_brings_the_hand()
    {
        using var stage = Play("i-see-a-frog", Pad(Cat, Dog), Pad(The));
        var wrong = Items(stage).First(item => item.TextItem.Value == "dog");
        stage.Tap(wrong.Owner);
        Assert.Equal("dog", Path.GetFileName(stage.Sounds[^1]));

        foreach (var pad in (int[])[0, 1, 0, 0])
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Drag(wrong.Owner, Pads(stage)[pad].Owner);
            stage.Advance(0.5);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        Assert.Equal(3, stage.Sounds.Count(sound => sound.EndsWith("wrong")));
    }

    [Fact]
    public void No_hint_comes_while_a_word_is_held_and_it_returns_to_the_tray()
    {
        using var stage = Play("i-see-a-frog", Pad(Cat, Dog));
        var right = Items(stage).First(item => item.IsCorrect).Owner;
        var home = right.Position;
        stage.Press(right);
        stage.Move(Screen.Size * 0.8f, 0.2);
        stage.Advance(15);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());

        stage.Release();

        Assert.Equal(home, right.Position);
    }

    [Fact]
    public void Every_pad_of_a_long_sentence_comes_fully_into_view_and_the_frog_reaches_the_last_island()
    {
        using var stage = Play("the-cat-and-the-dog-see-the-big-red-ball", [.. Enumerable.Repeat(Pad(The, Cat, Dog), 10)]);
        foreach (var pad in Pads(stage))
        {
            stage.Until(() => pad.Target.Owner.ActiveSelf && Items(stage).Exists(item => item.IsOpen));
            Assert.True(pad.Owner.WorldBounds.Right <= Screen.WorldRect.Right);
            var frog = Pads(stage).IndexOf(pad) < 4 ? "Frog" : "Lookout";
            Assert.True(Screen.WorldRect.Contains(stage.Shown(frog).Position));
            stage.Drag(Items(stage).First(item => item.IsCorrect).Owner, pad.Owner);
        }

        stage.ExpectEnd(completed: true);
        var island = stage.Game.GetAllInChildren<ListObjectAnswerController>()[0].SpaceEndCurrent;
        Assert.True(island.Owner.WorldBounds.Contains(stage.Shown("Frog").Position));
        Assert.Equal(11, stage.Sounds.Count(sound => sound.EndsWith("plop")));
    }

    static object Pad(string right, params string[] answers) => new { word_right = right, answers };

    static Stage Play(string sentence, params object[] answers)
    {
        var entry = new { question_data = $"@games/leaping-frog/{sentence}", answers };
        var stage = Stage.Play("LeapingFrog", JsonConvert.SerializeObject(new { data = new[] { entry } }));
        stage.Until(() => Items(stage).Exists(item => item.IsOpen));
        return stage;
    }

    static List<ItemController> Items(Stage stage) => stage.Game.GetAllInChildren<ItemController>();

    static List<LeapController> Pads(Stage stage) => stage.Game.GetAllInChildren<LeapController>();
}
