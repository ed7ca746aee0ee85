using Pivran.Manager.Story.Shared;
using Pivran.Manager.Story.StaticStory;

namespace Pivran.Manager.Story.Tests;

public sealed class StaticPageTests : PageTest
{
    StaticPageView view;

    Text ShownText => ShownBlock<StaticTextBlockView>(view).TextMesh;

    [Fact]
    public void Words_light_one_by_one_with_the_voice_and_a_pause_holds_them()
    {
        Show(Page("The cat sat."));
        view.StartNarration();
        stage.ExpectSound("The cat sat.");
        Assert.Equal("The", Lit(ShownText));

        stage.Advance(0.55);
        Assert.Equal("The <color=#FF0000>cat</color> sat.", ShownText.Value);

        view.PauseNarration();
        stage.Advance(5);
        view.ResumeNarration();
        stage.Advance(0.4);
        Assert.Equal("cat", Lit(ShownText));

        stage.Advance(0.15);
        Assert.Equal("sat.", Lit(ShownText));
        Assert.Empty(Reports);

        stage.Advance(0.5);
        Assert.Equal("", Lit(ShownText));
        Assert.Equal(["page"], Reports);
    }

    [Fact]
    public void A_lit_word_moves_no_letter()
    {
        Show(Page("Two waves, Avery."));
        var resting = ShownText.Characters.Select(character => character.Box).ToList();

        ShownBlock<StaticTextBlockView>(view).HighlightWordAtIndex(1);

        Assert.Equal(resting, ShownText.Characters.Select(character => character.Box));
    }

    [Theory]
    [InlineData(-1, 2)]
    [InlineData(4, 3)]
    [InlineData(4, 7)]
    public void A_timing_outside_the_text_lights_nothing(int first, int last)
    {
        var page = Page("The cat");
        page.TextBlocks[0].WordData!.SyncData = [new("cat", 0, 500, first, last)];
        Show(page);

        view.StartNarration();

        Assert.Equal("The cat", ShownText.Value);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(false, "block 0")]
    [InlineData(true, "block 0, block 1, block 2, page")]
    public void Only_auto_flip_goes_on_to_the_next_block(bool autoFlip, string expected)
    {
        Show(Page("One", "Two", "Three"), reportBlocks: true);
        view.SetAutoFlipEnabled(autoFlip);

        view.StartNarration();
        stage.Advance(3);

        Assert.Equal(expected, string.Join(", ", Reports));
    }

    [Fact]
    public void A_block_that_is_cut_short_does_not_count_as_heard()
    {
        Show(Page("One and more", "Two"), reportBlocks: true);
        view.StartNarration();
        stage.Advance(0.2);

        view.PlayNextTextBlock();
        Assert.Equal("Two", Lit(ShownText));
        stage.Advance(3);
        Assert.Equal(["block 1", "page"], Reports);

        view.StopNarration();
        Assert.Equal("One and more", ShownText.Value);
    }

    [Fact]
    public void A_narration_that_follows_a_silent_block_can_be_stopped()
    {
        var page = Page("Unspoken", "Two");
        page.TextBlocks[0].WordData!.SyncData = [];
        page.TextBlocks[0].WordData!.MainAudio = null;
        Show(page, reportBlocks: true);
        view.SetAutoFlipEnabled(true);

        view.StartNarration();
        view.Cleanup();
        stage.Advance(2);

        Assert.Equal(["block 0"], Reports);
    }

    [Fact]
    public void Stars_come_in_their_order_one_for_each_word_and_on_every_page_of_a_shell()
    {
        var page = Page("Look.");
        page.Elements = [Thing("sun", 100, 3), Thing("cat", 400, 1), Thing("hat", 700, 2), Thing("tree", 1000)];
        page.Elements[2].TouchAreas.AddRange(Thing("hat", 1300, 2).TouchAreas);
        Show(page);
        TapOn("sun");
        Assert.Empty(Stars);

        view.StartHintSequence();
        TapOn("sun");
        TapOn("tree");
        Assert.Equal(["cat"], Stars);
        TapOn("cat");
        view.StartHintSequence();
        Assert.Equal(["hat"], Stars);
        Assert.Equal(["sun", "sun", "tree", "cat"], Reports);

        view.Cleanup();
        Assert.Empty(Stars);
        view.Initialize(page, this);
        view.StartHintSequence();
        Assert.Equal(["cat"], Stars);
    }

    [Fact]
    public void Boxes_and_polygons_are_scaled_with_the_page_and_a_polygon_has_its_star_on_it()
    {
        var page = Page();
        page.Elements = [Thing("box", 100), Thing("roof", 0, starOrder: 1)];
        page.Elements[1].TouchAreas[0].TouchVertices = [new(1000, 200), new(1400, 200), new(1200, 600)];
        Show(page, width: 850, height: 384);
        view.StartHintSequence();
        var corner = view.Owner.WorldBounds.Min;
        string? NameAt(float x, float y) => (ElementAt(corner + new Vector2(x, y) / 200) as Component)?.Owner.Name;

        Assert.Equal("TouchArea_box", NameAt(295, 295));
        Assert.Null(NameAt(305, 295));
        Assert.Equal("TouchArea_roof", NameAt(1200, 580));
        Assert.Null(NameAt(1020, 580));
        Assert.Equal("TouchArea_roof", (ElementAt(stage.Shown("HintEffect").Position) as Component)?.Owner.Name);
    }

    [Fact]
    public void A_tapped_word_jumps_in_the_block_on_screen_and_comes_to_rest()
    {
        Show(Page("A red hat.", "The red hat flies."));
        view.AdvanceToNextTextBlockSilently();
        float Lift() => ShownText.Characters[4].Corners[0].Y - ShownText.Characters[4].Box.Bottom;

        view.AnimateWordInText(new Word { Text = "red hat" });
        stage.Advance(0.25);
        Assert.Equal("red hat", Lit(ShownText));
        Assert.Equal(0.4f * 50, Lift(), 1);

        view.AnimateWordInText(new Word { Text = "flies" });
        Assert.Equal("flies", Lit(ShownText));
        Assert.Equal(0, Lift());
        stage.Advance(1.65);
        Assert.Equal("", Lit(ShownText));
    }

    [Fact]
    public void A_tapped_word_jumps_at_the_beginning_of_a_sentence_too()
    {
        Show(Page("Hen is here."));
        view.AnimateWordInText(new Word { Text = "hen" });
        Assert.Equal("Hen", Lit(ShownText));
    }

    [Fact]
    public void A_page_that_could_not_be_loaded_keeps_nothing_of_the_one_before_and_ends_at_once()
    {
        var page = Page("The cat sat.");
        page.BackgroundImageSprite = Stage.Sources.Load<Sprite>("meadow-sky");
        page.Elements = [Thing("cat", 100, 1)];
        page.Images = [new() { ImageRect = new Rect(300, 300, 100, 100), ImageSprite = page.BackgroundImageSprite }];
        Show(page);
        view.StartNarration();

        view.Initialize(null, this);
        view.StartNarration();
        stage.Advance(3);

        Assert.Equal("Paper", Assert.Single(view.Owner.GetAllInChildren<Graphic>(), graphic => graphic.IsLive).Owner.Name);
        Assert.Empty(view.Owner.GetAllInChildren<Shape>());
        Assert.Equal(["page"], Reports);
    }

    [Theory]
    [InlineData(1700, 768, 1)]
    [InlineData(1000, 900, 1000 / 1700f)]
    [InlineData(1360, 1024, 0.8f)]
    [InlineData(1400, 1024, 1024 / 768f)]
    public void The_page_fills_the_height_unless_the_view_is_narrow(float width, float height, float scale)
    {
        Show(Page("One"), width: width, height: height);
        view.Initialize(Page("Two"), this);

        Assert.Equal(1700 * scale, view.ContainerSize.X, 0.1f);
    }

    [Fact]
    public void The_bounds_check_names_the_sides_that_a_block_crosses()
    {
        var page = Page("Inside", "Outside");
        page.TextBlocks[1].BoundingBox = new Rect(-2, 700, 400, 100);
        Show(page);

        Assert.False(view.ValidateTextBlocksBounds(out var issues));
        Assert.Equal([(1, "Left,Top")], issues.Select(issue => (issue.BlockIndex, issue.OutsideSides)));
    }

    [Theory]
    [InlineData("the", 0, 2)]
    [InlineData("cat  saw", 4, 10)]
    [InlineData("dog.", -1, -1)]
    [InlineData("the cat saw the dog too", -1, -1)]
    [InlineData(" ", -1, -1)]
    public void A_phrase_is_found_by_whole_words_in_any_case(string phrase, int first, int last)
    {
        Show(Page("The cat\nsaw the dog."));

        Assert.Equal((first, last, first >= 0), VelloxPhraseUtility.FindPhraseCharacterRange(phrase, ShownText.Words));
    }

    static StaticStoryPage Page(params string[] sentences) => new()
    {
        HighlightColor = Red,
        NormalColor = Color.Black,
        FontSize = 50,
        TextBlocks =
        [
            .. sentences.Select(text => new TextBlock { WordData = Sentence(text), BoundingBox = new(300, 600, 1100, 100) }),
        ],
    };

    void Show(StaticStoryPage page, bool reportBlocks = false, float width = 1700, float height = 768)
    {
        view = OpenPage<StaticPageView>("StaticPage", width, height);
        view.Initialize(page, this);
        if (reportBlocks) view.OnTextBlockNarrationComplete += index => Reports.Add($"block {index}");
    }
}
