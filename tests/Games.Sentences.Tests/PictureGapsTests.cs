using Pivran.Game.IconFilling;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class PictureGapsTests
{
    const string CatAndDog =
        """{"sentence":"@games/picture-gaps/i-see-a-cat-and-a-dog","words":["@animals/dog","@animals/cat"]}""";

    const string Ant = """{"sentence":"@games/picture-gaps/i-see-an-ant-on-a-leaf","words":["@animals/ant"]}""";

    [Theory]
    [InlineData(CatAndDog, 2, 3)]
    [InlineData(CatAndDog + "," + Ant, 3, 3)]
    public void Only_a_turn_of_fewer_than_three_words_gets_a_wrong_picture(string sentences, int blanks, int pictures)
    {
        using var stage = Play(sentences);

        Assert.Equal(blanks, Blanks(stage).Count);
        Assert.Equal(pictures, stage.Game.GetAllInChildren<AnswerController>().Count);
    }

    [Fact]
    public void Gaps_follow_the_text_and_the_page_is_read_again_when_all_are_filled()
    {
        using var stage = Play(CatAndDog + "," + Ant);
        foreach (var (word, blank) in ((string[])["cat", "dog", "ant"]).Zip(Blanks(stage)))
        {
            stage.Drag(Picture(stage, word).Owner, blank.Owner);
            Assert.True(blank.IsUsed);
            Assert.False(Picture(stage, word).IsOpen);
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal(
            ["right", "sparkle", "i-see-a-cat-and-a-dog", "i-see-an-ant-on-a-leaf"],
            stage.Sounds.TakeLast(4).Select(Path.GetFileName));
    }

    [Fact]
    public void A_drop_beside_the_gaps_is_not_wrong_and_the_third_wrong_one_brings_the_hand()
    {
        using var stage = Play(CatAndDog);
        foreach (var target in new[] { "Casie", "Blank1", "Casie", "Blank1", "Blank1" })
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Drag(Picture(stage, "dog").Owner, stage.Shown(target));
            stage.Advance(1.5);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        var ghost = stage.Game.GetInChildren<IconGuildingController>()!.Owner.Require<Image>();
        Assert.Same(Picture(stage, "cat").Sprite, ghost.Sprite);
    }

    [Theory]
    [InlineData(false, "i-see-a-cat-and-a-dog i-see-an-ant-on-a-leaf")]
    [InlineData(true, "i-see-a-cat-and-a-dog tap")]
    public void Only_carrying_a_picture_stops_the_replay(bool isCarried, string heard)
    {
        using var stage = Play(CatAndDog + "," + Ant);
        stage.Sounds.Clear();

        stage.Tap("Speaker");
        if (isCarried) stage.Drag(Picture(stage, "dog").Owner, stage.Shown("Casie"));
        else stage.Tap(Picture(stage, "dog").Owner);
        stage.Advance(5);

        Assert.Equal(heard, string.Join(' ', stage.Sounds.Select(Path.GetFileName)));
    }

    [Theory]
    [InlineData("i-hear-a-storm-and-i-am-scared", "nature/storm", "body/ear", 1, 1)]
    [InlineData("i-see-a-cat-and-a-dog", "animals/cat", "animals/dog", 2, 2)]
    [InlineData("i-see-a-cat-and-a-dog", "animals/cat", "animals/cat", 1, 1)]
    public void A_wrong_picture_gets_a_gap_where_its_word_stands_but_cuts_none_into_another(
        string sentence, string word, string wrong, int blanks, int pictures)
    {
        using var stage = Stage.Play("IconFilling", $$"""
            {"data":[{"answer_wrong":["@{{wrong}}"],"sentences":[{"sentence":"@games/picture-gaps/{{sentence}}","words":["@{{word}}"]}]}]}
            """);
        stage.ExpectState("GamePlay");

        Assert.Equal((blanks, pictures), (Blanks(stage).Count, stage.Game.GetAllInChildren<AnswerController>().Count));
    }

    [Fact]
    public void A_word_that_its_sentence_lacks_leaves_nothing_to_play()
    {
        using var stage = Stage.Play("IconFilling", Config(Ant.Replace("@animals/ant", "@animals/cow")));

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("Check data");
        stage.ExpectLogged("There is no turn to play.");
    }

    static string Config(string sentences) =>
        $$"""{"data":[{"answer_wrong":["@animals/fish","@animals/pig"],"sentences":[{{sentences}}]}]}""";

    static Stage Play(string sentences)
    {
        var stage = Stage.Play("IconFilling", Config(sentences));
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<BlankController> Blanks(Stage stage) => stage.Game.GetInChildren<QuestionController>()!.CurrentBlankList;

    static AnswerController Picture(Stage stage, string word) =>
        stage.Game.GetAllInChildren<AnswerController>().Single(icon => Path.GetFileName(icon.Sprite!.Name) == word);
}
