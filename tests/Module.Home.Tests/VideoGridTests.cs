using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Video;

namespace Pivran.Tests.Home;

public sealed class VideoGridTests : StoryHomeTest
{
    static VideoScreenController Cinema => World.Find<VideoScreenController>()!;

    [Theory]
    [InlineData(0)]
    [InlineData(14)]
    [InlineData(15)]
    [InlineData(31)]
    public void Scrolling_brings_every_video_once_and_leaves_no_blank_tile(int count)
    {
        OpenCinema(count);
        Assert.Equal(Math.Min(count, 15), Cinema.GetAllVideos().Count);

        for (var page = 0; page < 6; page++)
        {
            stage.Wheel(Middle, 30);
            stage.Advance(1);
        }

        Assert.Equal(Enumerable.Range(1, count), Cinema.GetAllVideos().Select(video => int.Parse(video.Id)).Order());
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_tile_shows_the_length_except_of_an_interactive_video_and_takes_a_ready_picture()
    {
        OpenCinema(0);
        var picture = Catalogue.LoadNow<Sprite>("tab-videos");

        Cinema.SetVideos(
            [new() { Id = "1", TotalDuration = 3605, ThumbnailImage = picture }, new DataInteractiveVideo { Id = "2" }]);
        stage.Step(2);

        Assert.Equal("60:05", TextOf("Film1/Duration/DurationText"));
        Assert.Same(picture, stage.Shown("Film1/ThumbnailImage").Require<Image>().Sprite);
        Assert.False(stage.Shown("Film2").Find("Duration")!.ActiveSelf);
    }

    [Fact]
    public void A_long_title_stands_whole_on_its_ticket()
    {
        OpenCinema(0);
        Cinema.SetVideos([new() { Id = "1", Title = "The Boy Who Cried Wolf and the Very Tired Shepherds" }]);
        stage.Step(2);

        var title = stage.Shown("Film1/Ticket/TitleText").Require<Text>();
        Assert.All(title.Characters.Where(character => character.IsVisible), character =>
            Assert.True(character.Box.Left >= title.Owner.Rect.Left && character.Box.Right <= title.Owner.Rect.Right));
    }

    void OpenCinema(int count)
    {
        stage.Insert(Enumerable.Range(1, count).Select(id => new Video { id = id, name = $"Video {id}" }));
        Go(StateName.HomeVideo);
        Settle();
    }
}
