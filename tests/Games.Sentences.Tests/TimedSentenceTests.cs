namespace Pivran.Games.Tests;

public sealed class TimedSentenceTests : IDisposable
{
    static readonly TimedSentence Sentence =
        new("Go, go, go!", null, [new("Go,", 0, 2, 500, 900), new("go,", 4, 6, 2000, 2400), new("go!", 8, 10, 2400, 2800)]);

    readonly Stage stage = new();
    readonly Text label;

    public TimedSentenceTests()
    {
        stage.OpenText("""<Canvas><Text name="Label" size="900 200"/></Canvas>""");
        label = stage.Shown("Label").Require<Text>();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_repeated_word_lights_in_its_own_place_and_pauses_are_not_waited_for()
    {
        var reading = Sentence.LightUp(label, Color.White, CancellationToken.None);

        stage.Advance(0.6f);
        Assert.Matches("^Go, <color=#F+>go,</color> go!$", label.Value);
        stage.Advance(0.7f);
        Assert.True(reading.IsCompletedSuccessfully);
        Assert.Equal(Sentence.Text, label.Value);
    }

    [Fact]
    public void A_reading_that_is_stopped_goes_out_at_once_and_leaves_the_next_one_alone()
    {
        using var stop = new CancellationTokenSource();
        _ = Sentence.LightUp(label, Color.White, stop.Token);
        stage.Advance(0.6f);

        stop.Cancel();
        Assert.Equal(Sentence.Text, label.Value);
        _ = Sentence.LightUp(label, Color.White, CancellationToken.None);
        stage.Advance(0.1f);

        Assert.StartsWith("<color", label.Value);
    }
}
