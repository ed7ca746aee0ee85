using Pivran.Manager.Story.IconStory;
using Pivran.Manager.Story.Shared;
using TextBlock = Pivran.Manager.Story.IconStory.TextBlock;

namespace Pivran.Manager.Story.Tests;

public sealed class IconPageTests : PageTest
{
    IconPageView view;

    Text ShownText => ShownBlock<IconTextBlockView>(view).TextMesh;
    List<ClickableIconWord> Icons => ShownBlock<IconTextBlockView>(view).Owner.GetAllInChildren<ClickableIconWord>();

    [Theory]
    [InlineData("I like ice cream.", "ice cream", 1, "I like xxxx.")]
    [InlineData("The cat saw the cat.", "cat", 2, "The cat saw the xxxx.")]
    [InlineData("Cat, the cat’s hat", "cat", 1, "Cat, the xxxx hat")]
    [InlineData("A (cat)  sat", "cat", 1, "A xxxx sat")]
    [InlineData("The cats sat", "cat", 1, "The cats sat")]
    [InlineData("The cat sat", "cat", 0, "The cat sat")]
    [InlineData("The cat sat", "cat", 2, "The cat sat")]
    public void A_picture_takes_the_place_of_one_occurrence_of_its_words(string text, string word, int nth, string expected)
    {
        Show(Block(text, Icon(word, nth)));

        Assert.Equal(expected, ShownText.PlainValue);
        Assert.Equal(expected.Contains("xxxx") ? 1 : 0, Icons.Count);
        if (Icons is []) stage.ExpectLogged($"Could not find occurrence #{nth} for icon word '{word}'.");
    }

    [Fact]
    public void Pictures_stand_on_their_unseen_gaps_on_every_line_although_the_page_was_hidden_when_it_was_filled()
    {
        view = OpenPage<IconPageView>("IconPage", 850, 384);
        view.Owner.SetActive(false);
        var block = Block("A cat sat on a mat and looked at a big red bus.", Icon("bus"), Icon("cat"), Icon("dog"));
        block.BoundingBox = new Rect(300, 300, 700, 300);

        view.Initialize(Page(block), this);
        view.Owner.SetActive(true);

        var gaps = ShownText.Characters.Where(letter => letter.Value == 'x').Chunk(4).ToList();
        Assert.Equal([0, 1], gaps.Select(gap => gap[0].Line));
        Assert.Equal(["IconWord_cat", "IconWord_bus"], Icons.Select(icon => icon.Owner.Name));
        Assert.All(gaps.Zip(Icons), pair =>
        {
            var centre = ShownText.Owner.ToWorld(Rect.Between(pair.First[0].Box.Min, pair.First[3].Box.Max).Center);
            Assert.True(Vector2.Distance(centre, pair.Second.Owner.Position) < 0.001f);
            Assert.All(pair.First, letter => Assert.Equal(0, letter.Colors[0].A));
        });
        Assert.Equal((90 - 50) / 2 * 0.5f, ShownText.Margins.Y);
    }

    [Fact]
    public void Two_pictures_for_one_word_leave_the_block_without_any_and_the_word_written()
    {
        Show(Block("A cat sat", Icon("cat"), Icon("cat")));

        Assert.Empty(Icons);
        Assert.Equal("A cat sat", ShownText.PlainValue);
        stage.ExpectLogged("Mismatch between number of icon words (2) and found placeholder line numbers (1). Text: 'A cat sat'");
    }

    [Fact]
    public void Written_words_light_with_the_voice_and_a_picture_pulses_for_each_of_its_words()
    {
        Show(Block("I like ice cream.", Icon("ice cream")));
        List<(string Lit, bool Pulses)> seen = [];

        view.StartNarration();
        for (var word = 0; word < 5; word++)
        {
            stage.Advance(0.1);
            seen.Add((Lit(ShownText), Icons[0].Owner.Scale.X > 1.1f));
            stage.Advance(0.4);
        }

        Assert.Equal([("I", false), ("like", false), (".", true), (".", true), ("", false)], seen);
        Assert.Equal(Vector2.One, Icons[0].Owner.Scale);
        Assert.Equal(["page"], Reports);
    }

    [Fact]
    public void A_dash_that_is_not_spoken_delays_no_word()
    {
        var block = Block("A dog - a cat!", Icon("cat"));
        block.WordData!.SyncData.RemoveAt(2);
        Show(block);

        ShownBlock<IconTextBlockView>(view).HighlightWordAtIndex(2);
        Assert.Equal("a", Lit(ShownText));

        ShownBlock<IconTextBlockView>(view).HighlightWordAtIndex(3);
        Assert.Equal("!", Lit(ShownText));
    }

    [Fact]
    public void A_tapped_picture_says_and_shows_its_word_and_turns_back_at_the_next_tap_or_when_the_page_is_left()
    {
        Show(Block("A cat sat", Icon("cat")));
        var (picture, label) = (stage.Shown("IconImage"), stage.Shown("Label").Require<CanvasGroup>());
        Assert.Equal("90 x 30 at 15", $"{picture.Width:0} x {picture.Height:0} at {picture.AnchoredPosition.Y:0}");
        void TapAndWait(double seconds)
        {
            Icons[0].HandleClick();
            stage.Advance(seconds);
        }

        TapAndWait(0.6);
        TapAndWait(0.5);
        Assert.Equal((0.7f, 1f), (picture.Scale.X, label.Alpha));
        Assert.Equal("cat", label.Owner.GetInChildren<Text>()!.Value);

        TapAndWait(1.1);
        Assert.Equal((1f, 0f), (picture.Scale.X, label.Alpha));
        Assert.Equal(["cat"], stage.Sounds);

        TapAndWait(1.1);
        view.Cleanup();
        Assert.Equal((1f, 0f), (picture.Scale.X, label.Alpha));
    }

    [Fact]
    public void The_pictures_of_a_hidden_block_take_no_taps()
    {
        Show(Block("cat", Icon("cat")), Block("dog", Icon("dog")));
        IEnumerable<string> Hit() => Overlap.At(Icons[0].Owner.Position).Select(shape => shape.Owner.Name);
        Assert.Equal(["IconWord_cat"], Hit());

        view.AdvanceToNextTextBlockSilently();

        Assert.Equal(["IconWord_dog"], Hit());
    }

    [Fact]
    public void A_page_without_text_reports_nothing_but_a_damaged_one_is_complete()
    {
        Show();
        view.StartNarration();
        Assert.Empty(Reports);

        view.Initialize(null, this);
        view.StartNarration();
        Assert.Equal(["page"], Reports);
    }

    static IconWord Icon(string word, int nth = 1) => new(Sentence(word), 90, 90,
        Sprite.Decode("""<svg xmlns="http://www.w3.org/2000/svg" width="300" height="100"/>"""u8.ToArray()), nth);

    static TextBlock Block(string text, params IconWord[] icons) =>
        new() { WordData = Sentence(text), BoundingBox = new Rect(300, 600, 1100, 100), IconWords = [.. icons] };

    static IconStoryPage Page(params TextBlock[] blocks) =>
        new() { HighlightColor = Red, NormalColor = Color.Black, FontSize = 50, LineHeight = 40, TextBlocks = [.. blocks] };

    void Show(params TextBlock[] blocks)
    {
        view = OpenPage<IconPageView>("IconPage");
        view.Initialize(Page(blocks), this);
    }
}
