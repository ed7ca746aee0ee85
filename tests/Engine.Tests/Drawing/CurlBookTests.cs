/*
 * Checks a book whose pages curl under the finger, by pixels and by its events. The constructor
 * builds three papers for four pages and puts every event into one list, so their order can be
 * compared. Tests either move the curl directly or go through the cycle of starting a drag,
 * releasing the page and letting time pass until it has turned or fallen back. After papers or the
 * current page are set by hand, the matching update call must follow before the book shows them.
 */
namespace Pivran.Engine.Tests;

public sealed class CurlBookTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    readonly Stage stage = new();
    readonly CurlBook book;
    readonly List<string> events = [];

    /// <summary>Four pages on red, green and blue papers. The page covers 460 to 1460 by 240 to 840 of the screen.</summary>
    public CurlBookTests()
    {
        var scene = stage.OpenText("""
            <Canvas>
              <CurlBook name="Book" size="1000 600" pageParent="Pages">
                <Object name="Pages">
                  <Object name="Red"><Image size="*" color="#FF0000"/></Object>
                  <Object name="Green"><Image size="*" color="#00FF00"/></Object>
                  <Object name="Blue"><Image size="*" color="#0000FF"/></Object>
                </Object>
                <PaperBack name="Back"/>
              </CurlBook>
            </Canvas>
            """);
        book = scene.GetInChildren<CurlBook>()!;
        book.Papers = [.. book.PageParent.Children.Select(front => new Paper(front))];
        book.WhitePaper = scene.Find("Back");
        book.TotalPageCount = 4;
        book.LastFlippablePaper = 3;
        book.UpdatePages();
        // Notes the visible papers at the moment of the event, which can differ from those visible
        // once the turn is over.
        book.Flipped += () => events.Add($"flipped to {book.CurrentPaper}, showing {ActivePages}");
        book.DragEnded += turns => events.Add($"let go {turns}");
        book.FellBack += () => events.Add("fell back");
        book.FlipSoundDue += _ => events.Add("sound");
    }

    string ActivePages => string.Join(" ", book.Papers.Where(paper => paper.Front.ActiveSelf).Select(paper => paper.Front.Name));

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(FlipMode.RightToLeft, 0)]
    [InlineData(FlipMode.LeftToRight, 1)]
    public void A_lifted_page_shows_its_front_its_back_its_shadow_and_the_page_beneath(FlipMode mode, int openPage)
    {
        // Turning back needs a page already turned, so the second case opens at paper 1; in both
        // cases red is the page that is lifted.
        book.CurrentPaper = openPage;
        book.UpdateActivePage();

        book.DragPageToPoint(mode, new Vector2(-100, -300));

        // The samples run from left to right: the front still lying flat, the white back, the next
        // page darkened near the fold, and the next page in full colour.
        Assert.Equal(Red, stage.ColorAt(600, 540));
        Assert.True(stage.ColorAt(950, 540) is { R: > 0.9f, G: > 0.9f, B: > 0.9f }, "the back is white");
        Assert.True(stage.ColorAt(1150, 540) is { R: < 0.2f, G: > 0.5f and < 0.95f }, "the next page lies in shadow");
        Assert.Equal(Green, stage.ColorAt(1440, 540));
    }

    /// <summary>
    /// The limit is 200: at 199 the page falls back. On a turn the sound comes before the release
    /// event, and both papers are still active when Flipped is raised; red is hidden only
    /// afterwards.
    /// </summary>
    [Theory]
    [InlineData(199, "let go False; fell back", "Red")]
    [InlineData(200, "sound; let go True; flipped to 1, showing Red Green", "Green")]
    public void The_length_of_the_drag_alone_decides_whether_the_page_turns(float distance, string told, string open)
    {
        book.StartDragRightPage();
        // Sets the length of the drag without moving the page, so its position cannot influence
        // the result.
        book.InputDistance = distance;

        book.ReleasePage();
        // While the released page is still moving, a new drag is refused.
        Assert.False(book.StartDragRightPage());
        stage.Advance(0.65);

        Assert.Equal(told, string.Join("; ", events));
        Assert.Equal(open, ActivePages);
        Assert.False(book.IsTurning);
    }

    [Fact]
    public void The_papers_take_turns_and_the_book_cannot_be_turned_past_its_ends()
    {
        Assert.False(book.StartDragLeftPage());
        List<Color> seen = [];
        while (book.StartDragRightPage())
        {
            book.CompleteFlip();
            seen.Add(stage.ColorAt(960, 540));
        }

        // Three turns lead through four pages. The last page shows red because the first paper is
        // used again, and the loop ends when the book refuses a fourth turn.
        Assert.Equal([Green, Blue, Red], seen);
    }

    [Fact]
    public void Wherever_the_corner_is_pulled_the_page_stays_in_its_binding()
    {
        book.StartDragRightPage();
        for (var i = 0; i < 60; i++)
        {
            // The range goes far beyond the page on each side, where an unlimited curl would tear
            // the page from its binding.
            book.MoveCurlTo(new Vector2(Chance.Range(-300f, 3000f), Chance.Range(-3000f, 3000f)));
            // 464 lies 4 pixels inside the page's left edge, the binding. Strong green with little
            // red can only be the next page, since the white back has much red as well.
            Assert.True(stage.ColorAt(464, 540) is not { G: > 0.5f, R: < 0.3f }, "the next page shows at the binding");
        }

        stage.ExpectNoErrors();
    }
}
