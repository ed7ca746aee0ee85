using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using SQLite;
using SQLitePCL;

namespace Pivran.Data;

/// <summary>
/// The last good copy of the children's progress: a small database of its own, replaced whole after every change. It is never
/// left behind on purpose, since an old copy would bring back what a child has removed.
/// </summary>
public sealed class ProgressCopy
{
    public const string FileName = "progress-copy.sqlite";

    /// <summary>What exists nowhere but on this device.</summary>
    static readonly Type[] records =
    [
        typeof(StoryProgress), typeof(ReadingChallengeStoryProgress), typeof(LessonProgress), typeof(AudioBookProgress),
        typeof(VideoProgress), typeof(CashbackDailyProgress),
    ];

    internal static readonly string[] Tables = [.. records.Select(record => record.Name)];

    readonly string path = Path.Combine(Folders.Persistent, FileName);

    /// <summary>The seal holds the copy's hash. It exists only while the copy holds exactly what the database holds.</summary>
    readonly string seal = Path.Combine(Folders.Persistent, FileName + ".seal");

    /// <summary>Whether nothing was written since the copy was taken, and no bit of it has changed.</summary>
    internal bool IsExact =>
        File.Exists(path) && File.Exists(seal) && File.ReadAllBytes(seal).AsSpan().SequenceEqual(SHA256.HashData(File.ReadAllBytes(path)));

    /// <summary>Where a damaged copy is kept that was needed.</summary>
    internal string? KeptPath { get; private set; }

    /// <summary>The content of a copy. Throws when a row cannot be read, so that damage never replaces a good copy.</summary>
    internal static byte[] Take(SQLiteConnection database)
    {
        using var attached = Attachment.Of(":memory:", "copy", database);

        // Read by older versions only, which make lost tables by it.
        database.Execute("CREATE TABLE copy.Definition (type, name, tbl_name, sql)");
        foreach (var table in SchemaEntry.ReadAll(database, "main.sqlite_master").Where(IsProgressTable))
        {
            database.Execute($"CREATE TABLE copy.{table.name} AS SELECT * FROM main.{table.name}");
            database.Execute(
                "INSERT INTO copy.Definition SELECT type, name, tbl_name, sql FROM main.sqlite_master WHERE tbl_name = ?",
                table.name);
        }

        var content = raw.sqlite3_serialize(database.Handle, "copy", out var length, 0);
        var bytes = new byte[length];
        Marshal.Copy(content, bytes, 0, bytes.Length);
        raw.sqlite3_free(content);
        return bytes;
    }

    internal void Save(byte[] bytes)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            Files.Write(path, bytes);
    }

    internal void Seal(byte[] bytes) => Files.Write(seal, SHA256.HashData(bytes));

    internal void BreakSeal() => File.Delete(seal);

    /// <summary>
    /// Gives the database what it has lost: missing tables, and rows newer than any it has seen (ids only ever grow).
    /// </summary>
    /// <param name="tablesWithGaps">These also get every row of which they hold no version at all.</param>
    /// <returns>
    /// False when there is no sound copy. Of a damaged one, these tables still get what can be read, and it is set aside.
    /// </returns>
    internal bool FillIn(SQLiteConnection database, params IReadOnlyCollection<string> tablesWithGaps)
    {
        if (!File.Exists(path)) return false;
        try
        {
            if (DatabaseRescue.IsDamaged(path) || (File.Exists(seal) && !IsExact))
                throw SQLiteException.New(SQLite3.Result.Corrupt, "It is damaged.");

            RestoreAll(database, tablesWithGaps);
            return true;
        }
        catch (SQLiteException failure)
            when (DatabaseRescue.IsDamage(failure.Result) || failure.Result == SQLite3.Result.CannotOpen)
        {
            Log.Warning($"{path} is damaged: {failure.Message}");
            SaveReadable(database, tablesWithGaps);
            return false;
        }
    }

    void SaveReadable(SQLiteConnection database, IReadOnlyCollection<string> tablesWithGaps)
    {
        var kept = DatabaseRescue.KeptPath(path);
        var present = SchemaEntry.ReadAll(database, "main.sqlite_master").Select(entry => entry.name).ToHashSet();
        var needed = records.Where(record => !present.Contains(record.Name) || tablesWithGaps.Contains(record.Name)).ToList();
        if (needed.Count > 0)
        {
            DatabaseRescue.AddReadableRows(path, database, needed);
            SyncPrefsKeys.ForgetSyncVersions();
        }

        // The day records have no table until a child needs them, so their lack alone is no loss.
        if (tablesWithGaps.Count > 0 || !present.Overlaps(Tables)) KeptPath = kept;

        File.Move(path, kept, overwrite: true);
    }

    void RestoreAll(SQLiteConnection database, IReadOnlyCollection<string> tablesWithGaps)
    {
        using var attached = Attachment.Of(path, "copy", database);
        database.RunInTransaction(() =>
        {
            foreach (var record in records)
                if (CommonColumns(database, record, "copy") is { Length: > 0 } columns)
                    Restore(database, record.Name, columns, tablesWithGaps.Contains(record.Name));
        });
    }

    /// <summary>
    /// The columns that a record's table shares with the one in the attached copy, as an SQL list; none if the copy has no such
    /// table. A missing table is made first, by the record: in the copy's own definitions a changed bit would go unnoticed.
    /// </summary>
    internal static string CommonColumns(SQLiteConnection database, Type record, string copy)
    {
        var copied = ColumnsIn(copy);
        if (copied.Count > 0 && ColumnsIn("main").Count == 0)
        {
            // The library would take the attached table for the one that it is to make.
            using var blank = new SQLiteConnection(":memory:");
            blank.CreateTable(record);
            database.Execute(blank.ExecuteScalar<string>("SELECT sql FROM sqlite_master WHERE name = ?", record.Name));
        }

        return string.Join(", ", copied.Intersect(ColumnsIn("main")));

        List<string> ColumnsIn(string schema) =>
            database.QueryScalars<string>("SELECT name FROM pragma_table_info(?, ?)", record.Name, schema);
    }

    static void Restore(SQLiteConnection database, string table, string columns, bool hasGaps)
    {
        var rows = $"INTO main.{table} ({columns}) SELECT {columns} FROM copy.{table}";
        var newest = database.ExecuteScalar<long>("SELECT IFNULL(MAX(seq), 0) FROM main.sqlite_sequence WHERE name = ?", table);

        var restored = database.Execute($"INSERT OR REPLACE {rows} WHERE Id > ?", newest);
        if (hasGaps) restored += database.Execute($"INSERT OR IGNORE {rows}");
        if (restored > 0) Log.Warning($"{restored} rows of {table} were lost and have come back from {FileName}.");
    }

    internal static bool IsProgressTable(SchemaEntry entry) => entry.IsTable && Tables.Contains(entry.name);
}
