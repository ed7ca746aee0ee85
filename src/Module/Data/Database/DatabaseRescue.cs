using SQLite;

namespace Pivran.Data;

/// <summary>
/// Replaces a damaged database by a sound one with every table that can still be read whole: a child's progress may exist
/// nowhere else. The owners of the other tables find them missing, make them anew and fill them from the server.
/// </summary>
static class DatabaseRescue
{
    /// <summary>A file that is merely locked or out of reach is not damaged: that failure is passed on.</summary>
    public static bool IsDamaged(string path)
    {
        try
        {
            using var database = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite);
            return database.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok";
        }
        catch (SQLiteException failure) when (IsDamage(failure))
        {
            return true;
        }
    }

    /// <summary>The damaged file gives way only to a finished one, and is kept beside it.</summary>
    public static void Rebuild(string path, Stream seed)
    {
        var (rebuilt, kept) = (path + ".rebuilt", path + ".damaged");
        Log.Error($"The database {path} is damaged. What can be read goes into a new one; the old file is kept as {kept}.");

        DeleteJournals(rebuilt);
        Files.Write(rebuilt, seed.CopyTo);
        using (var database = new SQLiteConnection(rebuilt, SQLiteOpenFlags.ReadWrite))
            UnlessDamaged("its list of tables", () => CopyTables(path, database));

        DeleteJournals(path);
        File.Replace(rebuilt, path, kept);
    }

    static void CopyTables(string damaged, SQLiteConnection database)
    {
        // Without this SQLite refuses a file that was cut short, however much of it is left.
        database.Execute("PRAGMA writable_schema = ON");
        database.Execute("ATTACH ? AS damaged", damaged);
        var schema = database.Query<SchemaEntry>(
            "SELECT type, tbl_name, sql FROM damaged.sqlite_master WHERE sql IS NOT NULL AND name NOT LIKE 'sqlite%'");

        foreach (var table in schema.Where(entry => entry.type == "table"))
        {
            UnlessDamaged($"the table {table.tbl_name}", () => database.RunInTransaction(() =>
            {
                // The WHERE makes SQLite read every row, where it would copy their bytes unseen.
                database.Execute(table.sql);
                database.Execute($"INSERT INTO main.[{table.tbl_name}] SELECT * FROM damaged.[{table.tbl_name}] WHERE TRUE");
                foreach (var index in schema.Where(entry => entry.type == "index" && entry.tbl_name == table.tbl_name))
                    database.Execute(index.sql);
            }));
        }
    }

    static void UnlessDamaged(string what, Action copy)
    {
        try
        {
            copy();
        }
        catch (SQLiteException failure) when (IsDamage(failure))
        {
            Log.Warning($"The damaged database has lost {what}: {failure.Message}");
        }
    }

    /// <summary>Garbled names and repeated keys are damage too; a full disk, which would cost sound tables, is not.</summary>
    static bool IsDamage(SQLiteException failure) => failure.Result
        is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile or SQLite3.Result.Error or SQLite3.Result.Constraint;

    /// <summary>SQLite would play a journal that is left over into the next file of that name.</summary>
    static void DeleteJournals(string path)
    {
        foreach (var ending in (string[])["-journal", "-wal", "-shm"]) File.Delete(path + ending);
    }

    sealed class SchemaEntry
    {
        public string type { get; set; } = "";
        public string tbl_name { get; set; } = "";
        public string sql { get; set; } = "";
    }
}
