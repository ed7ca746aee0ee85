using Pivran.Manager.Story.AIStory.Utilities;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Lets the child tap a word of the sentence to hear it.</summary>
public sealed class SentenceWordClickHandler : Component, IClickHandler
{
    const string Tag = "SentenceWordClickHandler:";

    static readonly TaggedLog log = new(Tag);

    static readonly Color HighlightColor = Color.FromBytes(0, 154, 255);

    [Scene] Text sentenceText;

    /// <summary>Too few or too many ids still leave the first words tappable.</summary>
    [Scene] bool acceptsMismatch;

    RecordingActivityData data;
    Dictionary<int, AIWord> wordIdToWordData = [];
    List<WordClickInfo> clickableWords = [];

    /// <summary>Set while words may be tapped.</summary>
    ActivityVisit? visit;

    bool isPlayingWordAudio;

    public void Initialize(RecordingActivityData activity)
    {
        data = activity;
        wordIdToWordData = BuildWordIdMapping();
        clickableWords = acceptsMismatch
            ? GlyraWordClickHelper.PairWords(data.SentenceToRead!, data.AnswerItemIds)
            : GlyraWordClickHelper.BuildClickableWordsList(data.SentenceToRead, data.AnswerItemIds);
        SetupSentenceText();
    }

    /// <summary>Shows the sentence without any colours.</summary>
    public void SetupSentenceText()
    {
        sentenceText.Value = data.SentenceToRead!;
        sentenceText.ForceLayout();
    }

    /// <param name="during">None turns the taps off.</param>
    public void SetInteractable(ActivityVisit? during) => visit = during;

    void IClickHandler.OnClick(PointerEvent pointer)
    {
        if (isPlayingWordAudio || visit is not { IsPaused: false }) return;
        var index = GlyraWordClickHelper.FindClickedWordIndex(sentenceText, pointer, clickableWords);
        if (index >= 0) PlayWordAudioWithHighlightAsync(clickableWords[index], visit).Forget();
    }

    /// <summary>By their places if all were found. Else by their own ids, or a missing one would shift all that follow.</summary>
    Dictionary<int, AIWord> BuildWordIdMapping()
    {
        var ids = data.AnswerItemIds;
        var words = data.AnswerItemWords;
        if (ids is not [] && words is []) log.Warning("AnswerItemWords is null or empty, cannot build word mapping");
        Dictionary<int, AIWord> map = [];
        foreach (var (index, word) in words.Index())
        {
            var id = ids.Count == words.Count ? ids[index] : word.Id;
            map[id] = word;
            log.Info($"Mapped word ID {id} to '{word.Text}', Audio: {word.MainAudio is not null}");
        }

        return map;
    }

    async Task PlayWordAudioWithHighlightAsync(WordClickInfo tapped, ActivityVisit during)
    {
        if (!wordIdToWordData.TryGetValue(tapped.WordId, out var word) || word.MainAudio is null)
        {
            log.Warning(word is null
                ? $"Word ID {tapped.WordId} not found in word data mapping"
                : $"No audio found for word ID: {tapped.WordId}");
            return;
        }

        isPlayingWordAudio = true;
        log.Info($"Playing audio for word ID: {tapped.WordId}, Text: {word.Text}");
        GlyraWordClickHelper.HighlightWord(sentenceText, tapped, HighlightColor);
        try
        {
            await during.Hear(word.MainAudio).OrLog($"{Tag} Word audio playback was cancelled.");
        }
        finally
        {
            isPlayingWordAudio = false;
            if (!IsDestroyed) GlyraWordClickHelper.RevertWordHighlight(sentenceText, tapped, sentenceText.Color);
        }
    }
}
