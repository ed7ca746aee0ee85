using System.Text;
using Pivran.Config;

namespace Pivran.Manager.Story.Tests;

/// <summary>A child who speaks into the microphone, and a scoring server whose answers the test gives.</summary>
sealed class ScoringByHand : IDisposable
{
    public const string Record = "RecordPlayButton";

    readonly HandSocket socket = new();
    readonly Stage stage;

    public ScoringByHand(Stage stage)
    {
        this.stage = stage;
        ServerSettings.UseServer(socket.Address);
        stage.Speak(Stage.Clip("Child", seconds: 5));
    }

    /// <summary>The texts that were to be scored, each in its message.</summary>
    public List<string> Questions =>
        [.. socket.Frames.Select(frame => Encoding.UTF8.GetString(frame.Bytes)).Where(text => text.StartsWith("{\"use_filter\""))];

    public void Say(float score) => Answer(Result(score));

    /// <summary>Speaks for a second, and waits until the answer is shown.</summary>
    public void Answer(string result)
    {
        var question = Questions.Count + 1;
        stage.TapWhenThere(Record);
        stage.UntilHeard(() => Microphone.IsRecording);
        stage.Advance(1.1);
        stage.Tap("ButtonStopRecord");
        Reply(question, result);
    }

    /// <summary>Answers that question, counted from 1, when it comes.</summary>
    public void Reply(int question, float score) => Reply(question, Result(score));

    public void Dispose() => socket.Dispose();

    static string Result(float score) => $$$"""{"type":1,"data":{"score":{{{score}}}}}""";

    void Reply(int question, string result)
    {
        stage.UntilHeard(() => Questions.Count >= question);
        socket.Say(result);
        stage.Until(() => stage.CanTap(Record));
    }
}
