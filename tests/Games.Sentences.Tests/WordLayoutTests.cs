namespace Pivran.Games.Tests;

public sealed class WordLayoutTests
{
    [Theory]
    [InlineData("Cat and cat.", "cat", "_ and cat.", "0")]
    [InlineData("I want an ant.", "ant", "I want an _.", "0")]
    [InlineData("Two dogs\nand a cat.", "cat pig dog", "Two _s\nand a _.", "2 0")]
    [InlineData("A rainbow.", "rainbow rain", "A _.", "0")]
    public void Each_word_leaves_one_gap(string text, string words, string gapped, string order)
    {
        var result = new GappedText(text, words.Split(' '));

        Assert.Equal(gapped, result.With("_"));
        Assert.Equal(order, string.Join(' ', result.Gaps.Select(gap => gap.Word)));
    }

    [Fact]
    public void Gaps_and_tiles_lie_on_their_words_in_a_hidden_label_that_wraps()
    {
        using var stage = new Stage();
        stage.OpenText("""
            <Canvas><Text name="Label" at="200 100" size="420 300" fontSize="70"/><Image name="Tile" size="9"/></Canvas>
            """);
        var label = stage.Shown("Label").Require<Text>();
        var text = new GappedText("A butterfly sees an ox.", ["ox", "butterfly"]);
        label.Owner.SetActive(false);
        label.Value = text.With("<color=#00000000>xxxx</color>");

        var words = label.WordBoxes();
        var gaps = text.BoxesIn(label, placeholderLength: 4);
        stage.Shown("Tile").Cover(gaps[1]);

        Assert.Equal(["A", "xxxx", "sees", "an", "xxxx."], words.Select(word => word.Word));
        Assert.Equal(words[1].Box, gaps[0]);
        Assert.True(gaps[1].Center.Y < gaps[0].Center.Y);
        Assert.True(Vector2.Distance(words[4].Box.Min, stage.Shown("Tile").WorldBounds.Min) < 0.001f);
    }

    [Theory]
    [InlineData("dog", true)]
    [InlineData("butterfly", true)]
    [InlineData("hippopotamus", false)]
    public void Words_share_a_size_with_room_beside_them_until_one_is_so_long_that_it_shrinks_alone(string word, bool isShared)
    {
        using var stage = new Stage();
        var labels = stage.OpenText($"""
            <Canvas><Text value="cat" size="280 100" wrap="false"/><Text value="{word}" size="280 100" wrap="false"/></Canvas>
            """).GetAllInChildren<Text>();

        labels.ShareSmallestSize(largest: 70, least: 60);

        Assert.InRange(labels[0].FittedSize, 60, 70);
        Assert.Equal(isShared, labels[0].FittedSize == labels[1].FittedSize);
        Assert.All(labels, label => Assert.InRange(label.TextBounds.Width + 0.5f * label.FittedSize, 0, 280.1f));
    }
}
