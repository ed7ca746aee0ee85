using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class VideoSpeakingTests : VideoReaderTest, IDisposable
{
    readonly ScoringByHand scoring;

    public VideoSpeakingTests() => scoring = new(stage);

    void IDisposable.Dispose()
    {
        Dispose();
        scoring.Dispose();
    }

    [FilmFact]
    public void A_page_plays_once_and_stands_at_its_first_frame_while_the_child_speaks()
    {
        WriteFilm(1);
        Open(StoryMode.Speaking);
        Assert.Equal(Frames(First, Last), Watch(2));

        scoring.Say(90);
        Choose("PauseButton");
        Choose("ResumeButton");

        Assert.Equal([First], Watch(1));
    }

    [FilmFact]
    public void The_hand_at_the_microphone_waits_for_the_end_of_a_long_page()
    {
        WriteFilm(1, 1, 1, 1, 1, 1, 1, 1, 1);
        WriteSlices([new(0, 9 * PageFrames - 1)]);
        Open(StoryMode.Speaking);
        bool IsHandShown() => stage.Shown("SpeakingPanel").Find("Hand")!.ActiveSelf;

        while (Player.Frame < 9 * PageFrames - 1)
        {
            Assert.False(IsHandShown());
            stage.Step();
        }

        stage.Advance(8);
        Assert.True(IsHandShown());
    }

    [FilmFact]
    public void Swipes_walk_through_the_sentences_and_scores_count_before_and_after_a_replay()
    {
        WriteFilm(3, 0, 1);
        Open(StoryMode.Speaking);

        scoring.Say(40);
        Choose("ReplayButton");
        stage.Advance(0.5);
        SwipeOn();
        SwipeOn();
        scoring.Say(80);
        Assert.Contains("Sentence 102", scoring.Questions[^1]);

        SwipeOn();
        stage.Advance(0.5);
        Assert.False(stage.CanTap(ScoringByHand.Record));
        SwipeOn();
        scoring.Say(60);
        SwipeOn();

        var end = Assert.Single(Ends);
        Assert.Equal([40, null, 80], end.DataReport![0].Select(record => record?.Score));
        Assert.Equal(60, end.DataReport[2].Single()!.Score);
        Assert.True(end.IsCompleted);
    }
}
