using Pivran.Game.SyncSystem.Core;
using SQLite;
using SQLitePCL;

namespace Pivran.Data;

/// <summary>
/// Replaces a damaged database by a sound one. Of the progress it keeps every row that can still be read, and the last good copy
/// fills in the rest. Another table is kept whole or not at all: its owner finds it missing and fills it from the server.
/// </summary>
static class DatabaseRescue
{
    /// <summary>After so many ids in a row that lead into damage, the rest of the table counts as lost.</summary>
    const int LongestGap = 100_000;

    /// <summary>A file that is merely locked or out of reach is not damaged: that failure is passed on.</summary>
    public static bool IsDamaged(string path)
    {
        try
        {
            using var database = new SQLiteConnection(path, SQLiteOpenFlags.ReadWrite);
            return database.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok";
        }
        catch (SQLiteException failure) when (IsDamage(failure.Result))
        {
            return true;
        }
    }

    /// <summary>Where the damaged file is kept.</summary>
    public static string KeptPath(string path) => path + ".damaged";

    /// <summary>The damaged file gives way only to a finished one, and is kept beside it.</summary>
    /// <returns>False when some of the progress could be read neither here nor in a sound copy.</returns>
    public static bool Rebuild(string path, Stream seed, ProgressCopy copy)
    {
        var (rebuilt, patched, kept) = (path + ".rebuilt", path + ".patched", KeptPath(path));
        var isWhole = true;
        Log.Error($"The database {path} is damaged. What can be read goes into a new one; the old file is kept as {kept}.");

        try
        {
            DeleteJournals(rebuilt);
            Files.Write(rebuilt, seed.CopyTo);
            CopyWithSoundHeader(path, patched);
            using (var database = new SQLiteConnection(rebuilt, SQLiteOpenFlags.ReadWrite))
            {
                HashSet<string> tablesWithGaps = [.. ProgressCopy.Tables];

                // A changed bit in a row goes unnoticed, so the damaged file's rows are not even read where the copy is exact.
                string[] notNeeded = copy.IsExact ? ProgressCopy.Tables : [];
                UnlessDamaged("its list of tables",
                    () => CopyTables(patched, database, notNeeded, onWhole: name => tablesWithGaps.Remove(name)));
                if (!copy.FillIn(database, tablesWithGaps) && tablesWithGaps.Count > 0)
                {
                    SyncPrefsKeys.ForgetSyncVersions();
                    isWhole = false;
                }
            }

            DeleteJournals(path);
            File.Replace(rebuilt, path, kept);
            return isWhole;
        }
        finally
        {
            DeleteJournals(patched);
            File.Delete(patched);
            File.Delete(rebuilt);
        }
    }

    /// <summary>Adds the rows of the damaged copy of which the database holds no version. Missing tables are made.</summary>
    public static void AddReadableRows(string path, SQLiteConnection database, IReadOnlyCollection<Type> records)
    {
        var patched = path + ".patched";
        try
        {
            CopyWithSoundHeader(path, patched);
            UnlessDamaged($"what {path} held", AddAll);
        }
        finally
        {
            database.Execute("PRAGMA writable_schema = OFF");
            DeleteJournals(patched);
            File.Delete(patched);
        }

        void AddAll()
        {
            database.Execute("PRAGMA writable_schema = ON");
            using var attached = Attachment.Of(patched, "damaged", database);
            foreach (var record in records)
                UnlessDamaged($"all of {record.Name} in {path}", () => Add(record));
        }

        void Add(Type record)
        {
            // The children may never have needed it.
            if (database.ExecuteScalar<int>("SELECT COUNT(*) FROM pragma_table_info(?, 'damaged')", record.Name) == 0) return;

            // Sought first: SQLite refuses to write in a transaction that has met damage.
            var table = record.Name;
            var rows = ReadableRows(database, record.Name);
            database.RunInTransaction(() =>
            {
                var columns = ProgressCopy.CommonColumns(database, record, "damaged");
                database.Execute(
                    $"INSERT OR IGNORE INTO main.{table} ({columns}) SELECT {columns} FROM damaged.{table} WHERE rowid IN {rows}");
            });
        }
    }

    public static bool HasProgress(SQLiteConnection database) =>
        SchemaEntry.ReadAll(database, "main.sqlite_master").Where(ProgressCopy.IsProgressTable)
            .Any(table => database.ExecuteScalar<int>($"SELECT EXISTS (SELECT 1 FROM main.{table.name})") == 1);

    /// <summary>SQLite reads nothing of a file whose first hundred bytes are damaged, though they hold no rows.</summary>
    static void CopyWithSoundHeader(string path, string patched)
    {
        // The fields that must be right: pages of 4096 bytes, the fixed fractions, schema format 4 and UTF-8.
        var header = new byte[100];
        "SQLite format 3"u8.CopyTo(header);
        new byte[] { 0x10, 0, 1, 1, 0, 64, 32, 32 }.CopyTo(header, 16);
        header[47] = 4;
        header[59] = 1;

        DeleteJournals(patched);
        File.Copy(path, patched, overwrite: true);
        if (File.Exists(path + "-wal")) File.Copy(path + "-wal", patched + "-wal");
        using var file = File.OpenWrite(patched);
        file.Write(header);
    }

    static void CopyTables(string damaged, SQLiteConnection database, string[] notNeeded, Action<string> onWhole)
    {
        // Without this SQLite refuses a file that was cut short, however much of it is left.
        database.Execute("PRAGMA writable_schema = ON");
        using var attached = Attachment.Of(damaged, "damaged", database);
        var schema = SchemaEntry.ReadAll(database, "damaged.sqlite_master");
        foreach (var table in schema.Where(entry => entry.IsTable && !notNeeded.Contains(entry.name)))
        {
            // Even the plain WHERE makes SQLite read every row, where it would copy their bytes unseen.
            if (UnlessDamaged($"the table {table.name}, or a part of it", () => Copy(table, "TRUE")))
                onWhole(table.name);
            else if (ProgressCopy.Tables.Contains(table.name))
                UnlessDamaged($"all of {table.name}", () => Copy(table, $"rowid IN {ReadableRows(database, table.name)}"));
        }

        // The highest id ever given tells a row that was deleted from one that the copy alone has.
        if (database.ExecuteScalar<int>("SELECT COUNT(*) FROM main.sqlite_master WHERE name = 'sqlite_sequence'") == 0) return;
        UnlessDamaged("its highest ids", () => database.RunInTransaction(() =>
        {
            database.Execute("DELETE FROM main.sqlite_sequence");
            database.Execute("INSERT INTO main.sqlite_sequence SELECT * FROM damaged.sqlite_sequence WHERE TRUE");
        }));

        void Copy(SchemaEntry table, string condition) => database.RunInTransaction(() =>
        {
            table.CreateWithIndexes(database, schema);
            database.Execute(
                $"INSERT OR REPLACE INTO main.[{table.name}] SELECT * FROM damaged.[{table.name}] WHERE {condition}");
        });
    }

    /// <summary>
    /// Their ids as an SQL list. A scan ends at a damaged page, so it is begun again behind it: id by id at first, and with longer
    /// steps in a large gap. Each step that ends one is looked through again.
    /// </summary>
    static string ReadableRows(SQLiteConnection database, string table)
    {
        SortedSet<long> readable = [];
        using var scan = SQLite3.Prepare2(database.Handle, $"SELECT rowid, * FROM damaged.[{table}] WHERE rowid >= ?");
        var next = 0L;
        var step = 1L;
        var isDone = false;
        while (!isDone && next <= readable.Max + LongestGap)
        {
            if (!Read(from: next))
            {
                step = 1 + (next - readable.Max) / 100;
                next += step;
                continue;
            }

            for (var skipped = next - step + 1; skipped < next && !Read(from: skipped); skipped++) { }
            next = readable.Max + 1;
            step = 1;
        }

        return $"({string.Join(',', readable)})";

        // False when this id, too, leads into damage.
        bool Read(long from)
        {
            var last = from - 1;
            raw.sqlite3_reset(scan);
            raw.sqlite3_bind_int64(scan, 1, from);
            SQLite3.Result outcome;
            while ((outcome = SQLite3.Step(scan)) == SQLite3.Result.Row)
            {
                // An id that is out of order is itself damage.
                var id = SQLite3.ColumnInt64(scan, 0);
                if (id > last && id <= int.MaxValue) readable.Add(last = id);
            }

            if (outcome != SQLite3.Result.Done && !IsDamage(outcome))
                throw SQLiteException.New(outcome, SQLite3.GetErrmsg(database.Handle));
            isDone |= outcome == SQLite3.Result.Done;
            return isDone || last >= from;
        }
    }

    static bool UnlessDamaged(string what, Action copy)
    {
        try
        {
            copy();
            return true;
        }
        catch (SQLiteException failure) when (IsDamage(failure.Result))
        {
            Log.Warning($"The damaged database has lost {what}: {failure.Message}");
            return false;
        }
    }

    /// <summary>Garbled names and repeated keys are damage too; a full disk, which would cost sound tables, is not.</summary>
    public static bool IsDamage(SQLite3.Result result) =>
        result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile or SQLite3.Result.Error or SQLite3.Result.Constraint;

    /// <summary>SQLite would play a journal that is left over into the next file of that name.</summary>
    static void DeleteJournals(string path)
    {
        foreach (var ending in (string[])["-journal", "-wal", "-shm"]) File.Delete(path + ending);
    }
}
