using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Video;
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

/// <summary>The library's quiz in the whole program, from its downloaded archive.</summary>
public sealed class InteractiveVideoTests : StoryTest
{
    readonly DataInteractiveVideo quiz;

    public InteractiveVideoTests() => quiz =
        DataMappingHelper.MapInteractiveVideoItemToDataInteractiveVideo(DataRepositoryHelper.Instance.GetInteractiveVideos()[0]);

    IEnumerable<string> Marked =>
        TestServer.Library.Main.Videos.Select(video => $"{video.Id}").Append(quiz.Id)
            .Where(SyncVideoHelper.Instance.IsVideoFullyCompleted);

    [FilmFact]
    public void Closed_early_it_is_not_marked_and_played_to_its_end_it_alone_is()
    {
        Open();
        ExpectGame("VideoInteractiveMultipleChoice");
        stage.Tap("CanvasGamePlay/CloseButton");
        stage.Until(() => State == StateName.HomeStory && !IsBehindTransition);
        Assert.Empty(Marked);

        Open();
        stage.PlayAtRandom(ExpectGame("VideoInteractiveMultipleChoice"), until: () => State == StateName.HomeStory);

        Assert.True(quiz.IsCompleted);
        Assert.Equal([quiz.Id], Marked);
        Assert.Equal(["0 0", "1 100"], Events("qz_learn", "finished", "completed"));
        Assert.Equal(["3 3"], Events("life_skills_video_complete", "questions_seen", "questions_answered"));
        stage.ExpectNoErrors();
    }

    [FilmTheory]
    [InlineData("config"), InlineData("opening")]
    public void With_a_file_missing_the_child_is_back_with_a_message(string file)
    {
        program.Server.Faults.Add(new($"videos/quiz-{quiz.Id}-{file}") { Status = 404 });

        Open();
        ExpectMessage(OpenFailure.FilmNotAvailable);

        Assert.Equal(StateName.HomeStory, State);
        Assert.Empty(Marked);
    }

    void Open() => ObserverManager.TriggerEvent(new StateChannel(StateName.InteractiveVideoPlaying, StateStatus.Start,
        new InteractiveVideoPlayingFromSearchData(quiz, StateName.HomeStory)));
}
