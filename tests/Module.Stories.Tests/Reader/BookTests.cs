using Pivran.Manager.Story.Shared;
using Pivran.Manager.Story.StaticStory;

namespace Pivran.Manager.Story.Tests;

public sealed class BookTests : ReaderTest
{
    [Theory]
    [InlineData(-39, 0, false, 1)]
    [InlineData(-32, 26.6, true, 1)]
    [InlineData(-199, 0, true, 1)]
    [InlineData(-200, 0, true, 2)]
    [InlineData(200, 0, true, 0)]
    [InlineData(-200, 210, false, 1)]
    public void A_sideways_drag_lifts_the_page_and_a_long_one_turns_it(float x, float y, bool lifts, int page)
    {
        Write(1, 1, 1);
        Open();
        SwipeOn();

        stage.Press(new Vector2(1000, 400));
        stage.Move(new Vector2(1000 + x, 400 + y));
        Assert.Equal(lifts, Book.Book.IsTurning);
        stage.Release();
        stage.Advance(0.7);

        Assert.Equal((page, page), (Book.CurrentPaper, PageSeenAt(1700)));
    }

    [Theory]
    [InlineData(-90, "1-0")]
    [InlineData(90, "1-0")]
    [InlineData(-110, "1-0 1-1")]
    [InlineData(110, "1-0 0-0")]
    public void A_slip_of_the_finger_neither_skips_a_sentence_nor_turns_back(float x, string narrated)
    {
        Write(1, 2, 1);
        Open();
        SwipeOn();

        stage.Drag(new Vector2(960, 540), new Vector2(960 + x, 540));
        stage.Advance(1.2);

        Assert.Equal($"0-0 {narrated}", Narrated);
    }

    [Fact]
    public void A_slip_of_the_finger_on_the_last_page_does_not_close_the_book()
    {
        Write(1);
        Open();
        Listen();
        stage.Drag(new Vector2(960, 540), new Vector2(870, 540));
        Assert.Empty(Ends);

        stage.Drag(new Vector2(960, 540), new Vector2(850, 540));
        Assert.Single(Ends);
    }

    [Fact]
    public void Five_shells_show_nine_pages_forwards_and_backwards_also_beneath_a_lifted_page()
    {
        Write(1, 1, 1, 1, 1, 1, 1, 1, 1);
        Open();
        Assert.Equal(5, Book.TotalPages);

        foreach (var next in new[] { 1, 2, 3, 4, 5, 6, 7, 8, 7, 6, 5, 4, 3, 2, 3, 4, 5, 6 })
        {
            Listen();
            var open = Book.CurrentPaper;
            stage.Press(new Vector2(next > open ? 1700 : 400, 150));
            stage.Move(new Vector2(next > open ? 1000 : 1400, 150), seconds: 0.1);
            stage.Advance(0.4);
            Assert.Equal((Math.Min(open, next), Math.Max(open, next)), (PageSeenAt(500), PageSeenAt(1820)));
            stage.Release();
            stage.Until(() => Narrated.EndsWith($"{next}-0"));
        }

        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_damaged_page_is_torn_and_silent_and_the_story_goes_on_after_it()
    {
        Write(1, 1, 1, 1, 1, 1, 1, 1);
        files["12_page_7.json"] = "{ not a page"u8.ToArray();
        Open();
        for (var page = 0; page < 6; page++)
        {
            Listen();
            SwipeOn();
        }

        var shell = stage.Shown("TornPage").Parent!;
        Assert.Empty(shell.GetAllInChildren<TextBlockView>());
        SwipeOn();
        Assert.Equal("0-0 1-0 2-0 3-0 4-0 5-0 7-0", Narrated);

        Choose("ReplayButton");
        stage.Until(() => Narrated.EndsWith("0-0"));
        stage.Advance(0.4);
        SwipeOn();
        Assert.Equal((shell, 1), (Book.Book.FrontOf(1), PageSeenAt(1700)));
    }

    [Fact]
    public void A_swipe_down_reads_the_page_again_once_and_a_swipe_up_does_nothing()
    {
        Write(2);
        Open();
        SwipeOn();
        Listen();

        stage.Drag(new Vector2(1400, 500), new Vector2(1400, 800));
        Assert.Equal("Cat zero one", ShownText);
        SwipeDown();
        SwipeDown();
        stage.Advance(3);

        Assert.Equal(("0-0 0-1 0-0", "Cat zero zero"), (Narrated, ShownText));
        Assert.Equal((0, false), (PageSeenAt(1700), Book.CanDrag));
    }

    [Fact]
    public void A_second_finger_neither_steers_nor_drops_the_page()
    {
        Write(1, 1);
        Open();
        stage.Press(new Vector2(1600, 400));
        stage.Move(new Vector2(1500, 400));

        stage.Press(new Vector2(900, 800), finger: 1);
        stage.Move(new Vector2(300, 800), finger: 1);
        stage.Release(finger: 1);
        Assert.False(Book.Book.IsTweening);
        stage.Release();
        stage.Advance(1);

        Assert.Equal((0, false), (Book.CurrentPaper, Book.Book.IsTurning));
    }

    [Fact]
    public void The_cache_holds_two_pages_on_each_side_and_loads_each_once()
    {
        var provider = new CountingProvider();
        var cache = new StaticStoryContentManager(provider, storyTotalPageCount: 10, cacheWindowSize: 2);

        foreach (var page in new[] { 0, 1, 5, 9, 6 })
        {
            cache.UpdateCacheWindow(page);
            stage.Await(cache.GetPageAsync(page));
            stage.Step(2);
        }

        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 4, 5, 6], provider.Asked);
    }

    sealed class CountingProvider : IStaticStoryDataProvider
    {
        public List<int> Asked { get; } = [];

        public Task<StaticStoryManifest?> LoadManifestAsync() => throw new NotSupportedException();

        public async Task<StaticStoryPage?> LoadPageAsync(int pageIndex)
        {
            Asked.Add(pageIndex);
            await Wait.Frame();
            return new StaticStoryPage();
        }
    }
}
