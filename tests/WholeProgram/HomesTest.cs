using Pivran.Course;
using Pivran.Desktop;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AudioBook;

namespace Pivran.Testing;

/// <summary>What a child does on the other homes, and in the host's audio player.</summary>
public abstract class HomesTest : StoryTest
{
    protected const string Cloud = "The Sleepy Cloud", Frog = "The Frog Who Lost His Song", Snail = "The Snail's Big Day";

    protected static string[] Titles<T>() where T : DataContentItem =>
        [.. World.Find<ContentGrid<T>>()!.Items.Select(item => item.Title)];

    protected static bool Shows(Component tile, string part) => tile.Owner.Find(part)!.ActiveInHierarchy;

    protected static string TextOn(Component tile, string part) => tile.Owner.Find(part)!.Require<Text>().Value;

    protected void GoTo(string destination, StateName home)
    {
        stage.Await(program.Host.GoTo(destination));
        ArriveAt(home);
    }

    protected void ArriveAt(StateName home)
    {
        stage.ExpectAppState(home);

        // One curtain may follow another.
        do
        {
            stage.Until(() => !IsBehindTransition);
            stage.Advance(0.5);
        }
        while (IsBehindTransition);
    }

    protected RowCellView<T> Tile<T>(string title) where T : DataContentItem =>
        World.FindAll<RowCellView<T>>().Single(tile => tile.Data?.Title == title);

    protected RowCellView<DataAudioBook> Album(string title) => Tile<DataAudioBook>(title);

    protected void DownloadAudioBook(string title)
    {
        stage.Tap(Album(title).Owner);
        stage.Until(() => Shows(Album(title), "PlaySign"));
    }

    protected void ExpectPlaying(string title) => stage.Until(
        () => World.Find<AudioBookPlayer>() is { } player && TextOn(player, "Title") == title && Shows(player, "PauseIcon"),
        what: $"{title} to play");

    protected void SkipToLastSeconds() => stage.Shown("Timeline/Progress").Require<Slider>().Value = 0.99f;

    protected void ClosePlayer(StateName home = StateName.HomeAudioBook)
    {
        stage.Tap("ClosePlayer");
        ArriveAt(home);
    }
}
