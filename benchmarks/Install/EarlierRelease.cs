/*
 * Undoes on a data folder what the migrations achieve. TurnBack removes their marks from the
 * preferences, drops the columns that they add and doubles activity rows. KillTrial calls it
 * between two processes, when none has the files open.
 */
using System.Text.Json.Nodes;
using SQLite;

namespace Pivran.Benchmarks;

/// <summary>Makes a data folder look as an earlier release left it, so that all three migrations have work.</summary>
static class EarlierRelease
{
    public static void TurnBack(string folder)
    {
        DropPreferences(folder, key => key.StartsWith("DataMigration_"));
        using var database = new SQLiteConnection(Path.Combine(folder, Remains.DatabaseFile));
        // A missing table has no columns. There is then nothing to turn back.
        if (database.GetTableInfo("Story") is []) return;

        DropColumn(database, "Story", "categoryId");
        DropColumn(database, "Video", "categoryId");
        DropColumn(database, "Video", "subtitlesJson");
        // Adds one row for each distinct id: four activities become eight rows.
        database.Execute("INSERT INTO LessonActivity SELECT * FROM LessonActivity GROUP BY activityId");
    }

    public static void DropPreferences(string folder, Predicate<string> isDropped)
    {
        var path = Path.Combine(folder, Remains.PreferenceFile);
        var preferences = JsonNode.Parse(File.ReadAllText(path))!.AsObject();
        // The keys are copied to a list first, because removing entries while enumerating them
        // would throw.
        foreach (var key in preferences.Select(entry => entry.Key).ToList().FindAll(isDropped)) preferences.Remove(key);
        File.WriteAllText(path, preferences.ToJsonString());
    }

    static void DropColumn(SQLiteConnection database, string table, string column)
    {
        if (!database.GetTableInfo(table).Exists(known => known.Name == column)) return;

        // SQLite refuses to drop a column that an index uses, so such indexes go first.
        var indexes = database.QueryScalars<string>(
            "SELECT name FROM sqlite_master WHERE type = 'index' AND tbl_name = ? AND instr(sql, ?)", table, column);
        foreach (var index in indexes) database.Execute($"DROP INDEX {index}");
        database.Execute($"ALTER TABLE {table} DROP COLUMN {column}");
    }
}
