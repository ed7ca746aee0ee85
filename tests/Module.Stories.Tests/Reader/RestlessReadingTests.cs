using Pivran.Manager.Story.Shared;
using Pivran.Support.NativeBridge;

namespace Pivran.Manager.Story.Tests;

/// <summary>A restless child: two fingers, the menu and another window at any moment, in a long book with a torn page.</summary>
public sealed class RestlessReadingTests : ReaderTest
{
    const int TornPage = 5;

    static readonly string[] Buttons =
        ["MenuButton", "PauseButton", "ResumeButton", "AutoFlipToggle", "ReplayButton", "RecordPlayButton"];

    readonly bool[] isDown = new bool[2];

    [Theory]
    [InlineData(StoryMode.Reading, 1)]
    [InlineData(StoryMode.Reading, 2)]
    [InlineData(StoryMode.Speaking, 3)]
    public void The_open_page_is_always_the_right_one_and_the_book_can_still_be_read_to_its_end(StoryMode mode, int seed)
    {
        Write(1, 2, 1, 0, 1, 1, 2, 1, 1);
        files[$"{StoryId}_page_{TornPage + 1}.json"] = "{"u8.ToArray();
        stage.UnplugMicrophone();
        Open(mode);
        var random = new Random(seed);

        for (var step = 0; step < 1200 && Ends.Count == 0; step++)
        {
            // In the speaking mode no warning keeps the child in the book.
            Fidget(random, turnsBack: mode == StoryMode.Speaking && Book.CurrentPaper >= 7);
            stage.Advance(random.NextDouble() * 0.2);
            ExpectOwnPage();
        }

        AppVisibilityState.Set(hidden: false);
        foreach (var finger in (int[])[0, 1])
        {
            if (isDown[finger]) stage.Release(finger);
        }

        for (var swipe = 0; swipe < 30 && Ends.Count == 0; swipe++)
        {
            stage.Advance(1);
            if (stage.CanTap("CloseButton")) stage.Tap("CloseButton");
            else if (stage.CanTap("EndButton")) ShutMenu();
            else SwipeOn();
        }

        Assert.Single(Ends);
        Assert.DoesNotContain(stage.Errors, error => error.Contains("Exception"));
    }

    void Fidget(Random random, bool turnsBack)
    {
        var finger = random.Next(2);
        var point = new Vector2(random.Next(200, 1500), random.Next(200, 900));
        var button = Buttons[random.Next(Buttons.Length)];
        if (random.Next(40) == 0)
        {
            AppVisibilityState.Set(!AppVisibilityState.IsHidden);
        }
        else if (isDown[finger])
        {
            // Mostly towards the next page.
            stage.Move(point with { X = turnsBack || random.Next(4) == 0 ? 1800 : 20 }, seconds: 0.05, finger);
            stage.Release(finger);
            isDown[finger] = false;
        }
        else if (finger == 0 && stage.CanTap("ReadAgainButton"))
        {
            stage.Tap("ReadAgainButton");
        }
        else if (finger == 0 && random.Next(5) == 0 && stage.CanTap(button))
        {
            stage.Tap(button);
        }
        else if (stage.CanTap("EndButton"))
        {
            if (finger == 0) stage.Tap(new Vector2(960, 60));
        }
        else
        {
            stage.Press(point, finger);
            isDown[finger] = true;
        }
    }

    void ExpectOwnPage()
    {
        var page = Book.CurrentPaper;
        var shell = Book.Book.FrontOf(page)!;
        Assert.True(shell.ActiveSelf);
        Assert.Equal(page == TornPage ? null : $"{page}", shell.Require<IPageView>().BackgroundSprite?.Name);
    }
}
