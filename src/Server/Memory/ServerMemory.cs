using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using SQLite;

namespace Pivran.Server;

/// <summary>All that the server remembers between runs. Any thread may call it.</summary>
public sealed class ServerMemory : IDisposable
{
    const int SessionsKept = 32;

    readonly Lock gate = new();
    readonly SQLiteConnection database;

    /// <summary>Nothing else has a list of the stories that children have made.</summary>
    readonly string copyPath;

    /// <summary>The next copy while it is being made. If it is still there at a start, the present copy may lack stories.</summary>
    readonly string unfinishedCopyPath;

    internal ServerMemory(string folder)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "server.sqlite");
        copyPath = Path.Combine(folder, "server-copy.sqlite");
        unfinishedCopyPath = copyPath + ".tmp";
        if (IsDamaged(path))
            SetAside(path);
        if (new FileInfo(path) is not { Exists: true, Length: > 0 } && File.Exists(copyPath))
        {
            if (IsDamaged(copyPath))
                SetAside(copyPath);
            else
                Files.Copy(copyPath, path);
        }
        database = Open(path);

        // What is overwritten or deleted does not stay readable in the file.
        database.ExecuteScalar<int>("PRAGMA secure_delete = ON");
        database.RunInTransaction(() =>
        {
            database.CreateTables<Setting, Session, Account, ProfileRecord, AiStory>();

            // Earlier versions kept the children's names.
            database.Execute("UPDATE AiStory SET ProfileName = '' WHERE NOT IsPublic AND ProfileName <> ''");
        });

        // Earlier versions made no copy.
        if (!File.Exists(copyPath) || File.Exists(unfinishedCopyPath))
            KeepCopy();
    }

    /// <summary>0 before the first start.</summary>
    internal int Port
    {
        get => Locked(() => database.Find<Setting>(nameof(Port))?.Value ?? 0);
        set => Locked(() => Port == value ? 0 : database.InsertOrReplace(new Setting { Name = nameof(Port), Value = value }));
    }

    /// <summary>Gives a token that stands for the user. Only its hash is kept, and only for the latest sign-ins.</summary>
    public string SignIn(int userId, string? token = null) => Locked(() =>
    {
        token ??= RandomNumberGenerator.GetHexString(48, lowercase: true);
        var session = new Session { TokenHash = Hash(token), UserId = userId };
        database.RunInTransaction(() =>
        {
            database.Execute("DELETE FROM Session WHERE TokenHash = ?", session.TokenHash);
            database.Insert(session);
            database.Execute("DELETE FROM Session WHERE Number <= ?", session.Number - SessionsKept);
        });
        return token;
    });

    public string? Email(int userId) => Locked(() => database.Find<Account>(userId)?.Email);

    /// <summary>Replaces the "model" that the sync answers for a child, and gives its new version.</summary>
    public int SetProgress(int userId, int profileId, string modelJson) =>
        Keep(ProgressKey(userId, profileId), JsonNode.Parse(modelJson)!.AsObject().ToJsonString());

    /// <summary>Replaces a child's streak, and gives its new version.</summary>
    public int SetStreak(int userId, int profileId, LearnStreak streak) => Keep(StreakKey(userId, profileId), Json.Text(streak));

    public void Add(AiStory story) => Locked(() =>
    {
        var rows = database.InsertOrReplace(story);
        KeepCopy();
        return rows;
    });

    public void Dispose()
    {
        lock (gate)
            database.Dispose();
    }

    internal int? UserOf(string token) =>
        Locked(() => database.FindWithQuery<Session>("SELECT * FROM Session WHERE TokenHash = ?", Hash(token))?.UserId);

    internal bool HasSignedIn(int userId) =>
        Locked(() => database.FindWithQuery<Session>("SELECT * FROM Session WHERE UserId = ?", userId) is not null);

    internal void SetEmail(int userId, string email) =>
        Locked(() => database.InsertOrReplace(new Account { UserId = userId, Email = email }));

    internal (JsonObject? Model, int Version) Progress(int userId, int profileId) =>
        Recall<JsonObject>(ProgressKey(userId, profileId));

    internal (LearnStreak? Streak, int Version) Streak(int userId, int profileId) =>
        Recall<LearnStreak>(StreakKey(userId, profileId));

    /// <summary>Newest first, the deleted ones too.</summary>
    internal List<AiStory> AiStoriesOf(int userId) =>
        Locked(() => database.Query<AiStory>("SELECT * FROM AiStory WHERE UserId = ? ORDER BY CreatedAt DESC, Id", userId));

    internal List<AiStory> PublicAiStories() =>
        Locked(() =>
            database.Query<AiStory>("SELECT * FROM AiStory WHERE IsPublic AND NOT IsDeleted ORDER BY CreatedAt DESC, Id"));

    internal bool DeleteAiStory(int userId, string id) => Locked(() =>
    {
        var isDeleted =
            database.Execute("UPDATE AiStory SET IsDeleted = 1 WHERE Id = ? AND UserId = ? AND NOT IsDeleted", id, userId) > 0;
        if (isDeleted)
            KeepCopy();
        return isDeleted;
    });

    int Keep(string key, string json) => Locked(() =>
    {
        var version = (database.Find<ProfileRecord>(key)?.Version ?? 0) + 1;
        database.InsertOrReplace(new ProfileRecord { Key = key, Json = json, Version = version });
        return version;
    });

    (T?, int) Recall<T>(string key) where T : class => Locked(() => database.Find<ProfileRecord>(key)) is { } record
        ? (JsonSerializer.Deserialize<T>(record.Json, Json.Options), record.Version)
        : (null, 0);

    /// <summary>The story counts even if this fails, as on a full disk.</summary>
    void KeepCopy()
    {
        try
        {
            File.Delete(unfinishedCopyPath);
            database.Backup(unfinishedCopyPath);

            // The file may have been damaged since the start, and the present copy is still good.
            if (!IsDamaged(unfinishedCopyPath))
                Files.Move(unfinishedCopyPath, copyPath);
        }
        catch (Exception failure) when (failure is SQLiteException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"[Server] The copy {copyPath} could not be renewed: {failure.Message}");
        }
    }

    T Locked<T>(Func<T> work)
    {
        lock (gate)
            return work();
    }

    static SQLiteConnection Open(string path) => new(path) { BusyTimeout = TimeSpan.FromSeconds(5) };

    /// <summary>A file that is merely locked or out of reach is not damaged: that failure is passed on.</summary>
    static bool IsDamaged(string path)
    {
        try
        {
            using var database = Open(path);
            return database.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok";
        }
        catch (SQLiteException failure) when (failure.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            return true;
        }
    }

    /// <summary>Left in place it would stop every start. The module has the children's progress in its own database.</summary>
    static void SetAside(string path)
    {
        Console.Error.WriteLine($"[Server] {path} is damaged. It is kept as {path}.damaged.");
        File.Delete(path + "-journal");
        File.Move(path, path + ".damaged", overwrite: true);
    }

    static string ProgressKey(int userId, int profileId) => $"progress/{userId}/{profileId}";

    static string StreakKey(int userId, int profileId) => $"streak/{userId}/{profileId}";

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
