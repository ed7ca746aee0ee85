namespace Pivran.Sessions.Tests;

public sealed class LibraryFilmTests
{
    [FilmFact]
    public void Every_film_of_the_library_plays_to_the_length_that_the_course_states_and_has_both_subtitles()
    {
        using var server = TestServer.WithLibrary();
        using var stage = new Stage();
        var player = new SceneObject("Player").Add<VideoPlayer>();
        Assert.NotEmpty(TestServer.Library.Main.Videos);
        foreach (var video in TestServer.Library.Main.Videos)
        {
            player.OpenUrl(server.Url(video.Path));
            foreach (var language in new[] { "vi", "th" })
            {
                var file = video.Subtitles.Single(subtitle => subtitle.Lang == language);
                Assert.True(player.Subtitles!.LoadSubtitlesSRT(stage.Await(WebGet.Fetch(server.Url(file.Path))).Text));
            }

            player.Seek(video.Duration - 1);
            player.Play();
            stage.Until(() => !player.IsPlaying);
            Assert.Equal((true, video.Duration), (player.IsFinished, (int)player.Time));
        }
    }
}
