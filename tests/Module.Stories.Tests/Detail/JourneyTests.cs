using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class JourneyTests : DetailTest
{
    static readonly string[] Islands = ["ReadIsland", "PlayIsland", "SpeakIsland"];

    [Fact]
    public void Zur_leads_from_reading_over_playing_and_speaking_to_the_cup()
    {
        AddGames("a.zip");
        Show(journey: true);
        Assert.Equal("PlayIsland SpeakIsland", Marked("Padlock", Islands));
        Assert.Equal("", Tappable([.. Islands, "ReadButton"]));
        ExpectWalkTo("Stop2", StoryMode.Reading, "journey");

        Return(Done.Read);
        ExpectWalkTo("Stop3", StoryMode.Playing, "journey ting coins yay");
        Assert.Equal("ReadIsland", Marked("Tick", Islands));

        Return(Done.Read | Done.Played);
        ExpectWalkTo("Stop4", StoryMode.Speaking, "journey ting coins yay");

        Return(Done.All, withCup: true);
        stage.Until(() => Marked("Cup", "PanelCup") != "");
        Assert.Equal("", Tappable("ButtonFinish", "ButtonMic", "ButtonHome", "BackButton"));
        Assert.Equal("journey ting zur-leap cup-won", Heard());
        Assert.False(SoundManager.Instance.isMusicPlaying());

        stage.Advance(8);
        Assert.False(WentBack);
        stage.Tap("ButtonFinish");
        Assert.True(WentBack);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Once_the_story_has_been_downloaded_no_picture_shows_the_sea_without_its_islands()
    {
        story.IsDownloaded = false;
        AddGames("a.zip");
        Show(journey: true);
        List<string> pictures = [];
        stage.RunFrame = elapsed => FrameLoop.Step(elapsed, draw: () =>
        {
            if (World.Find<StoryTransectionController>() is not null)
                pictures.Add(Marked("Padlock", Islands));
        });

        stage.Await(EndDownload());
        stage.Step();

        Assert.Equal(["PlayIsland SpeakIsland"], pictures.Distinct());

        async Task EndDownload()
        {
            await Wait.Frame();
            screen.DownloadButton.SetState(DownloadButtonState.Downloaded);
            screen.SetUserStoryProgression(false, false, false);
        }
    }

    [Fact]
    public void A_story_without_games_has_two_islands()
    {
        Show(journey: true);
        Assert.Equal("ReadIsland SpeakIsland", Marked("Figure", Islands));
        ExpectWalkTo("ShortStop1", StoryMode.Reading, "journey");

        Return(Done.Read);
        ExpectWalkTo("ShortStop2", StoryMode.Speaking, "journey ting coins yay");

        Return(Done.Read | Done.Spoken, withCup: true);
        stage.Until(() => stage.CanTap("ButtonFinish"));
    }

    [Fact]
    public void Without_a_microphone_the_cup_follows_on_playing_and_speaking_stays_open_as_an_extra()
    {
        stage.UnplugMicrophone();
        AddGames("a.zip");
        Show(Done.Read, journey: true);
        stage.Until(() => Opened is [StoryMode.Playing]);

        Return(Done.Read | Done.Played, withCup: true);
        stage.TapWhenThere("ButtonFinish");

        screen.Owner.DestroyNow();
        asked.Clear();
        Show(Done.Read | Done.Played, journey: true);
        stage.Advance(10);
        Assert.Empty(Opened);
        Assert.Equal((string.Join(' ', Islands), "ReadIsland PlayIsland"), (Tappable(Islands), Marked("Tick", Islands)));
    }

    [Theory]
    [InlineData(Done.Nothing, StoryMode.Reading, "ReadIsland", "")]
    [InlineData(Done.Read, StoryMode.Playing, "ReadIsland PlayIsland", "ReadIsland")]
    [InlineData(Done.Read | Done.Spoken, StoryMode.Playing, "ReadIsland PlayIsland", "ReadIsland")]
    [InlineData(Done.Played, StoryMode.Speaking, "ReadIsland PlayIsland SpeakIsland", "ReadIsland PlayIsland")]
    public void A_task_that_was_left_unfinished_waits_for_a_tap(Done done, StoryMode task, string open, string ticked)
    {
        AddGames("a.zip");
        Show(done, journey: true);
        stage.Until(() => Opened.Length > 0);
        Assert.Equal([task], Opened);

        Return(done);
        stage.Advance(10);

        Assert.Empty(Opened);
        Assert.Equal(open, Tappable(Islands));
        Assert.Equal(ticked, Marked("Tick", Islands));
        stage.Tap(open.Split(' ')[^1]);
        stage.Step(2);
        Assert.Equal([task], Opened);
    }

    [Fact]
    public void A_story_that_was_done_before_offers_everything_at_once()
    {
        AddGames("a.zip");
        Show(Done.All, journey: true);

        Assert.Equal("ReadIsland PlayIsland SpeakIsland Along Alone", Tappable([.. Islands, "Along", "Alone"]));
        screen.QueryFreeBytes = () => long.MaxValue;
        stage.Advance(8);
        stage.Tap("Alone");
        stage.Step(2);

        Assert.Equal([StoryMode.SpeakingWithoutNarration], Opened);
        Assert.DoesNotContain("cup-won", Heard());
    }

    [Fact]
    public void A_film_begun_beside_the_cup_returns_to_the_cup()
    {
        Show(Done.Read, journey: true);
        screen.QueryFreeBytes = () => long.MaxValue;
        stage.Until(() => Opened.Length > 0);
        Return(Done.All, withCup: true);
        stage.TapWhenThere("ButtonMic");
        stage.Tap(new Vector2(300, 500));
        Assert.Equal("", Tappable("Along"));

        stage.TapWhenThere("ButtonMic");
        stage.TapWhenThere("Along");
        stage.Step(2);
        Assert.Equal([StoryMode.SpeakingWithNarration], Opened);

        Return(Done.All);
        stage.Advance(0.4);
        Assert.Equal("ButtonMic ButtonFinish", Tappable("ButtonMic", "ButtonFinish", "Along", "ReadIsland"));
        Assert.False(SoundManager.Instance.isMusicPlaying());
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.6)]
    [InlineData(2)]
    [InlineData(3.5)]
    [InlineData(5.5)]
    [InlineData(6.5)]
    public void Hiding_the_screen_at_any_moment_ends_the_journey_in_silence(double seconds)
    {
        Show(Done.Read, journey: true);
        stage.Advance(seconds);

        Screens.HideScreen(screen);
        stage.Sounds.Clear();
        stage.Advance(10);

        Assert.Empty(Opened);
        Assert.Empty(stage.Sounds);
        Assert.False(SoundManager.Instance.isMusicPlaying());
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_journey_begins_only_when_the_story_has_arrived()
    {
        story.IsDownloaded = false;
        Show(journey: true);
        stage.Tap("DownloadButton");
        stage.Advance(8);
        Assert.Empty(Opened);

        screen.DownloadButton.SetState(DownloadButtonState.Downloaded);

        stage.Until(() => Opened is [StoryMode.Reading]);
    }

    string Heard() => string.Join(' ', stage.Sounds.Select(Path.GetFileName));

    void ExpectWalkTo(string stop, StoryMode task, string sounds)
    {
        stage.Until(() => Opened.Length > 0, seconds: 10);
        Assert.Equal([task], Opened);
        Assert.True(Vector2.Distance(stage.Shown(stop).Position, stage.Shown("Traveller").Position) < 0.01f);
        Assert.Equal(sounds, Heard());
    }
}
