using Pivran.Course;
using Pivran.Manager.Home.Video;

namespace Pivran.Sessions.Tests;

public sealed class VideoHomeTests : HomesTest
{
    [FilmFact]
    public void A_tapped_film_plays_and_comes_back_watched_at_the_end_of_the_grid()
    {
        stage.Tap("VideosTab");
        ArriveAt(StateName.HomeVideo);
        var video = Tile<DataVideo>(Titles<DataVideo>()[0]).Data!;

        stage.Tap(Tile<DataVideo>(video.Title).Owner);
        stage.Until(() => World.Find<VideoPlayer>() is { IsPlaying: true });
        World.Find<VideoPlayer>()!.Seek(video.TotalDuration - 1);
        stage.Until(() => stage.CanTap("DoneButton"));

        // The second half of a double tap must not start the film whose tile lies beneath.
        stage.Tap("DoneButton");
        stage.Tap(stage.PointOf(Tile<DataVideo>(Titles<DataVideo>()[1]).Owner));
        Assert.Equal(StateName.HomeVideo, State);
        ArriveAt(StateName.HomeVideo);

        Assert.Equal(video.Title, Titles<DataVideo>()[^1]);
        Assert.True(Shows(Tile<DataVideo>(video.Title), "TagWatched"));
        Assert.Equal([$"{video.Id} {video.TotalDuration}"], Events("qz_learn_start", "lesson_id", "total"));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void The_screen_is_fetched_when_the_boot_has_not_brought_it_and_without_it_the_child_can_go_back_or_try_again()
    {
        foreach (var file in Directory.GetFiles(Catalogue.GroupFolder, "video*"))
            File.Delete(file);
        program.Server.Faults.Add(new("video") { Status = 404 });

        stage.Tap("VideosTab");
        stage.TapWhenThere("Card/BackButton");
        ArriveAtShelves();

        stage.Tap("VideosTab");
        stage.Until(() => stage.CanTap("AgainButton"));
        program.Server.Faults.Clear();
        stage.Tap("AgainButton");
        ArriveAt(StateName.HomeVideo);
        Assert.NotEmpty(Titles<DataVideo>());
    }
}
