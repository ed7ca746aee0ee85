using Pivran.Data.Models.ORM;
using Pivran.Model;
using Pivran.Service.Helper;

namespace Pivran.Data;

/// <summary>Keeps each user's finished AI stories, so that they can be listed without a network. Nothing here throws.</summary>
public sealed class AIGenStoryRepository
{
    const string TAG = "[AIGenStoryRepository]";

    static AIGenStoryRepository? instance;

    static AIGenStoryRepository() => Runtime.OnReset(() => instance = null);

    AIGenStoryRepository() => InitializeDatabaseTable();

    public static AIGenStoryRepository Instance => instance ??= new();

    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    /// <summary>Stores the completed ones, each in place of its earlier row, and gives their number.</summary>
    public int UpsertStories(IReadOnlyList<AIGenStory>? stories, int userId)
    {
        if (stories is not { Count: > 0 }) return 0;

        return Attempt.Or(0, $"{TAG} Failed to upsert stories: ", () =>
        {
            var database = Database;
            var stored = stories.Count(story => IsStorable(story) && Upsert(database, AIGenStoryORM.FromDomain(story, userId)));
            DebugPivran.Log(() => $"{TAG} Upserted {stored}/{stories.Count} completed stories for user {userId}");
            return stored;
        });
    }

    /// <summary>Newest first; pages count from 1.</summary>
    /// <param name="profileId">Only this child's stories.</param>
    public List<AIGenStory> GetStoriesByUser(int userId, int page, int limit, int? profileId = null) =>
        Attempt.Or([], $"{TAG} Failed to get stories by user: ", () =>
        {
            var rows = Database.Query<AIGenStoryORM>(
                "SELECT * FROM AIGenStoryORM WHERE user_id = ? AND profile_id IS COALESCE(?, profile_id) "
                + "ORDER BY created_at DESC LIMIT ? OFFSET ?",
                userId, profileId, limit, limit * (page - 1));
            DebugPivran.Log(() => $"{TAG} Retrieved {rows.Count} stories for user {userId}, page {page}");
            return rows.ConvertAll(row => row.ToDomain());
        });

    public int DeleteStoriesByIds(int userId, IReadOnlyList<string?>? storyIds)
    {
        var ids = storyIds?.Where(id => !string.IsNullOrEmpty(id)).ToList() ?? [];
        if (ids.Count == 0) return 0;

        return Attempt.Or(0, $"{TAG} Failed to delete stories by IDs: ", () =>
        {
            var statement = "DELETE FROM AIGenStoryORM WHERE user_id = ? AND story_id IN ("
                + string.Join(',', ids.Select(_ => '?')) + ")";
            var deleted = Database.Execute(statement, [userId, .. ids]);
            DebugPivran.Log(() => $"{TAG} Deleted {deleted} stories for user {userId} with IDs: {string.Join(", ", storyIds!)}");
            return deleted;
        });
    }

    static void InitializeDatabaseTable() => Attempt.To($"{TAG} Failed to initialize database table: ", () =>
    {
        Database.CreateTable<AIGenStoryORM>();
        CreateIndex("idx_user_id", "user_id");
        CreateIndex("idx_story_id", "story_id");

        // Without it "INSERT OR REPLACE" has nothing to replace, and every fetch of a page would store its stories again.
        Database.CreateUniqueIndex<AIGenStoryORM>("idx_story_id_unique", "story_id");
        DebugPivran.Log(() => $"{TAG} Database table initialized");
    });

    static void CreateIndex(string name, string column)
    {
        try
        {
            Database.Execute("CREATE INDEX IF NOT EXISTS " + name + " ON AIGenStoryORM(" + column + ")");
        }
        catch (Exception error)
        {
            DebugPivran.LogWarning(() => $"Index {name} might already exist: {error.Message}");
        }
    }

    static bool IsStorable(AIGenStory story)
    {
        if (string.IsNullOrEmpty(story.Id))
        {
            DebugPivran.LogWarning(() => $"{TAG} Skipping story with empty Id");
            return false;
        }

        if (story.Status == "completed") return true;

        DebugPivran.LogWarning(() =>
            $"{TAG} Skipping story {story.Id} with status '{story.Status}' - only completed stories are saved to DB");
        return false;
    }

    static bool Upsert(SqlManager database, AIGenStoryORM row) =>
        Attempt.To($"{TAG} Failed to upsert story {row.story_id}: ", () => database.Execute(
            "INSERT OR REPLACE INTO AIGenStoryORM (story_id, user_id, title, thumbnail_url, audio_url, story_url, video_url, "
            + "status, created_at, updated_at, completed_at, profile_name, profile_id, last_synced_at) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
            row.story_id, row.user_id, row.title, row.thumbnail_url, row.audio_url, row.story_url, row.video_url,
            row.status, row.created_at, row.updated_at, row.completed_at, row.profile_name, row.profile_id, row.last_synced_at));
}
