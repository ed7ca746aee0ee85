using System.Text;
using Pivran.Config;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class VideoSpeakingTests : VideoReaderTest, IDisposable
{
    const string Record = "RecordPlayButton";

    readonly HandSocket scoring = new();

    public VideoSpeakingTests()
    {
        ServerSettings.UseServer(scoring.Address);
        stage.Speak(Stage.Clip("Child", seconds: 5));
    }

    List<string> Questions =>
        [.. scoring.Frames.Select(frame => Encoding.UTF8.GetString(frame.Bytes)).Where(text => text.Contains("\"target\""))];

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

        Say(90);
        Choose("PauseButton");
        Choose("ResumeButton");

        Assert.Equal([First], Watch(1));
    }

    [FilmFact]
    public void Swipes_walk_through_the_sentences_and_scores_count_before_and_after_a_replay()
    {
        WriteFilm(3, 0, 1);
        Open(StoryMode.Speaking);

        Say(40);
        Choose("ReplayButton");
        stage.Advance(0.5);
        SwipeOn();
        SwipeOn();
        Say(80);
        Assert.Contains("Sentence 102", Questions[^1]);

        SwipeOn();
        stage.Advance(0.5);
        Assert.False(stage.CanTap(Record));
        SwipeOn();
        Say(60);
        SwipeOn();

        var end = Assert.Single(Ends);
        Assert.Equal([40, null, 80], end.DataReport![0].Select(record => record?.Score));
        Assert.Equal(60, end.DataReport[2].Single()!.Score);
        Assert.True(end.IsCompleted);
    }

    void Say(float score)
    {
        var asked = Questions.Count;
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Advance(0.5);
        stage.Tap("ButtonStopRecord");
        stage.UntilHeard(() => Questions.Count > asked);
        scoring.Say($$$"""{"type":1,"data":{"score":{{{score}}}}}""");
        stage.Until(() => stage.CanTap(Record));
    }
}
