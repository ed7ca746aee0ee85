using Pivran.Course;
using Pivran.Manager.Story.VideoStory;

namespace Pivran.Sessions.Tests;

public sealed class VideoStoryTests : StoryTest
{
    const string Title = "The Beach Ball";

    [FilmFact]
    public void A_damaged_film_leads_back_with_a_message_and_plays_after_a_new_download()
    {
        var story = Download(Title);
        Files.Write(VideoStoryBundleHelper.GetSavedVideoPath(int.Parse(story.Id))!, "no film");

        stage.TapWhenThere("ReadButton");
        ExpectMessage(OpenFailure.DamagedDownload);

        stage.TapWhenThere("DownloadButton");
        stage.TapWhenThere("ReadButton");
        stage.Until(() => World.Find<VideoStoryBookController>()?.GetActiveMediaPlayer().Frame > 30);
        Assert.NotEmpty(Sounding);
    }
}
