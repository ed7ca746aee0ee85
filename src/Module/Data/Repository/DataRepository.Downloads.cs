/*
 * Maintains the marks that say which content is on the device, and the table of games with their
 * versions. Single updates and resets write the isDownloaded columns directly. The bulk upsert
 * compares incoming games with the stored ones and, where a downloaded game has changed, also
 * unmarks the lessons and stories that use it, so that they are fetched again.
 */
using Pivran.Data;
using Pivran.Data.Models.ORM;

namespace Pivran.DataRepository;

public sealed partial class DataRepository
{
    /// <summary>
    /// A table name cannot be bound as a value, so TableOf supplies it as SQL. It is called inside
    /// the attempt, which therefore also covers the exception for an unsupported type. The number
    /// of changed rows is not checked, so an unknown id changes nothing without notice.
    /// </summary>
    public bool UpdateDownloadStatus(ContentType contentType, int contentId, bool isDownloaded) =>
        Attempt.To($"Lỗi khi cập nhật trạng thái download cho {contentType} id {contentId}: ", () =>
            _sqlManager.Execute(
                Sql.Of($"UPDATE {TableOf(contentType)} SET isDownloaded = {isDownloaded} WHERE id = {contentId}")));

    /// <summary>
    /// Needs a method of its own because these stories live in a separate table that TableOf does
    /// not cover.
    /// </summary>
    public bool UpdateReadingChallengeStoryDownloadStatus(int lessonId, bool isDownloaded) =>
        Attempt.To($"Lỗi khi cập nhật trạng thái download cho ReadingChallengeStory với id {lessonId}: ", () =>
            _sqlManager.Execute("UPDATE ReadingChallengeStory SET isDownloaded = ? WHERE id = ?", isDownloaded, lessonId));

    /// <summary>
    /// Videos are left out and keep their marks. The stories of the reading challenge are included
    /// through ContentType.Story.
    /// </summary>
    public bool ResetAllDownloadStatus() => Attempt.To("Error resetting download status for all content: ", () =>
    {
        ClearFlags(ContentType.Story, ContentType.AudioBook, ContentType.Lesson);
        DebugPivran.Log(() => "Successfully reset download status for all Story, AudioBook, and Lesson records");
    });

    public bool ResetStoryDownloadStatus() =>
        Attempt.To("Error resetting download status for all Story records: ", () => ClearFlags(ContentType.Story));

    public bool ResetAudioBookDownloadStatus() =>
        Attempt.To("Error resetting download status for all AudioBook records: ", () => ClearFlags(ContentType.AudioBook));

    public void CreateGameDataTableIfNotExists() => Attempt.To("Error creating GameData table: ", () =>
    {
        _sqlManager.CreateTable<GameData>();
        DebugPivran.Log(() => "GameData table created or already exists.");
    });

    public List<GameData> GetAllGameData() => Attempt.Or([], "Error getting all GameData: ", () => _sqlManager.Table<GameData>());

    public GameData? GetGameDataById(int gameId) =>
        Attempt.Or(null, $"Error getting GameData by ID {gameId}: ", () => _sqlManager.Get<GameData>(gameId));

    /// <summary>
    /// A game that is not in the table counts as not downloaded.
    /// </summary>
    public bool IsGameDownloaded(int gameId) => GetGameDataById(gameId)?.isDownloaded ?? false;

    /// <summary>
    /// Only changes an existing row; a game that was never upserted gets no row from this.
    /// </summary>
    public bool UpdateGameDataDownloadStatus(int gameId, bool isDownloaded) =>
        Attempt.To($"Error updating GameData download status for ID {gameId}: ", () =>
            _sqlManager.Execute("UPDATE GameData SET isDownloaded = ? WHERE gameId = ?", isDownloaded, gameId));

    // One transaction: were a new version stored without the reset, the next run would see no change and never make up for it.
    public bool UpsertGameDataBulk(IReadOnlyList<GameData>? gameDataList) => gameDataList is not { Count: > 0 }
        || Attempt.To("Error bulk upserting GameData: ", () => _sqlManager.RunInTransaction(() => Upsert(gameDataList)));

    /// <summary>
    /// Must run inside the caller's transaction. Games that are stored but absent from the list
    /// stay untouched. Should the list name a game twice, both entries are compared with the same
    /// stored state and the later one is written last.
    /// </summary>
    void Upsert(IReadOnlyList<GameData> games)
    {
        // Read before the writes, because replacing a row sets its isDownloaded to false and the
        // old value is needed below.
        var stored = _sqlManager.Table<GameData>().ToDictionary(game => game.gameId);
        var changed = games
            .Where(game => !stored.TryGetValue(game.gameId, out var old) || old.version != game.version || old.path != game.path)
            .ToList();
        // Each changed game is written as not downloaded, since the file on the device belongs to
        // the old version or path. Unchanged games are skipped and so keep their mark.
        foreach (var game in changed)
        {
            _sqlManager.Execute("INSERT OR REPLACE INTO GameData (gameId, path, version, isDownloaded) VALUES (?, ?, ?, ?)",
                game.gameId, game.path, game.version, false);
        }

        // Say games 7, 8 and 9 changed, where 7 was downloaded, 8 is new and 9 was stored but not
        // downloaded: only 7 is outdated. For a new game the lookup gives null, and comparing with
        // true turns that into false.
        var outdated =
            changed.Select(game => game.gameId).Where(id => stored.GetValueOrDefault(id)?.isDownloaded == true).ToList();
        if (outdated.Count > 0) ResetLessonAndStoryDownloadStatus(outdated);

        DebugPivran.Log(() => $"Bulk upsert GameData: {changed.Count} processed, {games.Count - changed.Count} skipped "
            + $"(same version). {outdated.Count} games had version changes.");
    }

    void ResetLessonAndStoryDownloadStatus(List<int> gameIds)
    {
        Reset($"Lesson", $"LessonActivity", "lessons");
        Reset($"Story", $"StoryActivity", "stories");

        void Reset(Sql owners, Sql activities, string name)
        {
            // One outdated game unmarks every lesson or story with an activity that uses it.
            // StoryActivity also keeps its owner in lessonId, so one statement serves both. The
            // count includes matching rows that were already 0.
            var count = _sqlManager.Execute(Sql.Of($"""
                UPDATE {owners} SET isDownloaded = 0
                WHERE id IN (SELECT lessonId FROM {activities} WHERE gameId IN (SELECT value FROM {Sql.List(gameIds)}))
                """));
            if (count > 0) DebugPivran.Log(() => $"Reset download status for {count} {name} affected by game version changes.");
        }
    }

    /// <summary>
    /// The transaction clears all the given tables or none, so a failure halfway leaves no mixture.
    /// </summary>
    void ClearFlags(params ContentType[] types) => _sqlManager.RunInTransaction(() =>
    {
        foreach (var type in types)
            _sqlManager.Execute(Sql.Of($"UPDATE {TableOf(type)} SET isDownloaded = 0 WHERE isDownloaded"));

        // The challenge's stories keep their files in the folders of all other stories.
        if (types.Contains(ContentType.Story))
            _sqlManager.Execute("UPDATE ReadingChallengeStory SET isDownloaded = 0 WHERE isDownloaded");
    });

    /// <summary>
    /// Both the single update and the reset rely on this list, so a table added here needs the
    /// columns id and isDownloaded.
    /// </summary>
    static Sql TableOf(ContentType type) => type switch
    {
        ContentType.Story => Sql.Of($"Story"),
        ContentType.AudioBook => Sql.Of($"AudioBook"),
        ContentType.Lesson => Sql.Of($"Lesson"),
        ContentType.Video => Sql.Of($"Video"),
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}
