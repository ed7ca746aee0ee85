using Pivran.Game.Model.SyncData;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>
/// Unites two records of one item, since the server is never told what is done here: what was done on either device stays done.
/// Only the newer record knows whether the heart is set.
/// </summary>
static class ProgressMerge
{
    public static void Add(ItemProgress known, ItemProgress to)
    {
        var isNewer = known.UpdatedAt > to.UpdatedAt;
        to.UpdatedAt = Math.Max(to.UpdatedAt, known.UpdatedAt);
        to.IsCompleted |= known.IsCompleted;
        if (to is ActivityItemProgress item)
            item.Activity = [.. (item.Activity ?? []).Union(((ActivityItemProgress)known).Activity ?? [])];

        switch (to, known)
        {
            case (StoryLessonProgress story, StoryLessonProgress knownStory):
                story.IsCompletedListening |= knownStory.IsCompletedListening;
                story.IsCompletedPracticing |= knownStory.IsCompletedPracticing;
                story.IsCompletedSpeaking |= knownStory.IsCompletedSpeaking;
                story.IsCompleted |= story is { IsCompletedListening: true, IsCompletedPracticing: true, IsCompletedSpeaking: true };
                story.Score = BestScores(story, knownStory);
                if (isNewer) story.IsFavorite = knownStory.IsFavorite;
                break;
            case (AudioBookLessonProgress book, AudioBookLessonProgress knownBook) when isNewer:
                book.IsFavorite = knownBook.IsFavorite;
                break;
        }
    }

    static List<ScoreEntry> BestScores(StoryLessonProgress one, StoryLessonProgress other) =>
    [
        .. Enumerable.Range(0, Math.Max(one.Score?.Count ?? 0, other.Score?.Count ?? 0))
            .Select(page => new ScoreEntry(Math.Max(one.GetScore(page), other.GetScore(page)))),
    ];
}
