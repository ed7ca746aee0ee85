namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>Reads a layer's sentence aloud, and lights its words on the bricks.</summary>
public sealed class BERS01LayerSyncText : Component
{
    static readonly Color Green = Color.Parse("#83D420");

    readonly Interruptible reading = new();

    /// <summary>For each spoken word, where it stands.</summary>
    readonly List<Place> dic = [];

    TimedSentence sentence;
    string textLearn;

    /// <param name="answer">The words to learn. Several of them are treated as one word of the sentence.</param>
    public void InitTextMesh(TimedSentence timed, string answer, List<BrickRun> runs, List<Text> texts)
    {
        DebugPivran.Log(() => "ClearText---------------------------------");
        DebugPivran.Log(() => $"count textMesk{texts.Count}");
        textLearn = answer;
        dic.Clear();
        foreach (var (run, text) in runs.Zip(texts))
        {
            DebugPivran.Log(() => $"text-----{text.Value}");
            var parts = run.Words.SelectMany(word => IsAnswer(word) ? [word] : word.Split(' ')).ToList();
            dic.AddRange(parts.Select((_, index) => new Place(text, parts, index, run.IsGap)));
        }

        sentence = timed with { Words = [.. timed.Words.Take(dic.Count)] };

        bool IsAnswer(string word) => FlowBuilder.createFlow().SuperSoftCompareString(word, textLearn);
    }

    /// <summary>Does nothing while a reading is under way.</summary>
    public void Sync(BERS01Status status) => reading.Run(cancel => ISync(status, cancel), DestroyToken).Forget();

    public void StopSync() => reading.Stop();

    /// <summary>It waits for the voice too, which would otherwise be cut off by what follows.</summary>
    async Task ISync(BERS01Status status, CancellationToken cancel)
    {
        await Task.WhenAll(
            SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, sentence.Clip, cancel),
            sentence.LightUp((word, isLit) => SyncItemTextMesh(dic[word], isLit, status), cancel));
        BERS01Event.Report(PlayEvent.SyncEnd, status);
    }

    void SyncItemTextMesh(Place place, bool isLit, BERS01Status status)
    {
        if (DestroyToken.IsCancellationRequested) return;
        if (isLit) Log.Info($"textLean--------------------{textLearn}");
        place.Text.Value = string.Join(
            ' ', place.Parts.Select((part, index) => isLit && index == place.Index ? TimedSentence.Tinted(part, Green) : part));
        if (place.IsGap && status != BERS01Status.end) BERS01Event.Report(isLit ? PlayEvent.GapStart : PlayEvent.GapEnd);
    }

    sealed record Place(Text Text, List<string> Parts, int Index, bool IsGap);
}
