using System.Linq.Expressions;
using System.Reflection;
using Pivran.Course;
using SQLite;
using SQLitePCL;

namespace Pivran.Data;

/// <summary>
/// The one connection to the database. Any thread may call it: one lock covers each statement and each whole transaction,
/// so a query on a worker waits for a write to end and never sees half of it.
/// </summary>
public sealed partial class SqlManager : Component
{
    readonly Lock gate = new();
    SQLiteConnection connection;
    SQLiteException? lastFailure;

    /// <summary>What waits for the running transaction; null while there is none.</summary>
    List<Action>? consequences;

    /// <summary>Makes the record's table, or adds the columns and indexes that it lacks.</summary>
    public void CreateTable<T>() => CreateTable(typeof(T));

    public void CreateTable(Type record) => RunInTransaction(() =>
    {
        connection.CreateTable(record);
        foreach (var index in record.GetCustomAttributes<TableIndexAttribute>())
            connection.Execute($"CREATE INDEX IF NOT EXISTS {index.Name} ON {record.Name} ({index.Columns})");
    });

    /// <summary>Makes the columns unique in the record's table. Of rows that already repeat, the last written stays.</summary>
    public void CreateUniqueIndex<T>(string name, string columns) => RunInTransaction(() =>
    {
        if (Exists("index", name)) return;

        var table = typeof(T).Name;
        connection.Execute($"DELETE FROM {table} WHERE rowid NOT IN (SELECT MAX(rowid) FROM {table} GROUP BY {columns})");
        connection.Execute($"CREATE UNIQUE INDEX IF NOT EXISTS {name} ON {table} ({columns})");
    });

    public bool TableExists(string name) => Exists("table", name);

    /// <summary>Runs a statement with "?" parameters and gives the number of rows that it changed.</summary>
    public int Execute(string statement, params object?[] values) => Exclusively(() => connection.Execute(statement, values));

    public int Execute(Sql statement) => Execute(statement.Text, statement.Values);

    public List<T> Query<T>(string query, params object?[] values) where T : new() =>
        Read(() => connection.Query<T>(query, values));

    public List<SqlRow> QueryGeneric(Sql query) => QueryGeneric(query.Text, query.Values);

    public List<SqlRow> QueryGeneric(string query, params object?[] values) => Exclusively(() =>
    {
        using var statement = Prepare(query, values);
        var names = Enumerable.Range(0, SQLite3.ColumnCount(statement)).Select(i => SQLite3.ColumnName16(statement, i)).ToList();
        var columns = names.Index().DistinctBy(name => name.Item).ToDictionary(name => name.Item, name => name.Index);

        var rows = new List<SqlRow>();
        while (Step(statement))
        {
            var cells = new object?[names.Count];
            for (var i = 0; i < cells.Length; i++) cells[i] = Cell(statement, i);
            rows.Add(new SqlRow(columns, cells));
        }

        return rows;
    });

    /// <summary>Throws when no row has that key.</summary>
    public T Get<T>(object primaryKey) where T : new() => Read(() => connection.Get<T>(primaryKey));

    public List<T> Table<T>() where T : new() => Read(() => connection.Table<T>().ToList());

    public List<T> Table<T>(Expression<Func<T, bool>> condition) where T : new() =>
        Read(() => connection.Table<T>().Where(condition).ToList());

    public int Insert(object record) => Exclusively(() => connection.Insert(record));

    /// <summary>Inserts every record, or none.</summary>
    public int InsertAll<T>(IEnumerable<T> records) => Exclusively(() => connection.InsertAll(records, typeof(T)));

    /// <summary>Commits all that the work writes, or nothing when it throws. Transactions may nest.</summary>
    public void RunInTransaction(Action work)
    {
        foreach (var consequence in Exclusively(() => Commit(work))) Log.Guard(consequence);
    }

    /// <summary>
    /// Like <see cref="RunInTransaction"/>, for steps that only log their failures: one statement that fails undoes them all.
    /// </summary>
    public void StoreWhole(Action steps) => RunInTransaction(() =>
    {
        lastFailure = null;
        steps();
        if (lastFailure is { } failure) throw failure;
    });

    /// <summary>
    /// For what follows on a write, such as events and changes in memory. It runs at once, or when the running transaction has
    /// been committed. What is undone has no consequences.
    /// </summary>
    public void AfterCommit(Action consequence)
    {
        lock (gate)
        {
            if (consequences is not null)
            {
                consequences.Add(consequence);
                return;
            }
        }

        consequence();
    }

    /// <summary>Keeps other threads out during several queries that must agree with each other.</summary>
    public T Exclusively<T>(Func<T> work)
    {
        lock (gate)
        {
            RequireOpen();
            try
            {
                return work();
            }
            catch (SQLiteException failure)
            {
                lastFailure = failure;

                // Callers only log it, and the family has to learn that progress is not being saved.
                if (IsTroubleOfTheFile(failure.Result))
                    Troubles.Report(failure.Result == SQLite3.Result.Full ? Trouble.DiskFull : Trouble.Database);
                throw;
            }
        }
    }

    /// <returns>What follows, if this was the outermost transaction.</returns>
    List<Action> Commit(Action work)
    {
        connection.Execute("SAVEPOINT work");
        var isOutermost = consequences is null;
        var earlier = (consequences ??= []).Count;
        try
        {
            work();
            connection.Execute("RELEASE work");
            return isOutermost ? consequences : [];
        }
        catch
        {
            consequences.RemoveRange(earlier, consequences.Count - earlier);

            // After some failures, such as a full disk, SQLite has rolled everything back by itself.
            if (IsUndone) throw;

            connection.Execute(isOutermost ? "ROLLBACK" : "ROLLBACK TO work");
            if (!isOutermost) connection.Execute("RELEASE work");
            throw;
        }
        finally
        {
            if (isOutermost) consequences = null;
        }
    }

    static bool IsTroubleOfTheFile(SQLite3.Result result) => result is SQLite3.Result.Full or SQLite3.Result.IOError
        or SQLite3.Result.ReadOnly or SQLite3.Result.CannotOpen or SQLite3.Result.Busy or SQLite3.Result.Corrupt;

    /// <summary>Asked during a transaction: whether SQLite has ended it by itself.</summary>
    bool IsUndone => raw.sqlite3_get_autocommit(connection.Handle) != 0;

    void RequireOpen()
    {
        if (!IsOpen) throw new InvalidOperationException("The database is not open.");

        // Whatever the work still writes would be stored alone.
        if (consequences is not null && IsUndone) throw new InvalidOperationException("The transaction has been undone.");
    }

    /// <summary>The library ends a typed query in silence when a row fails to be read, as if there were no more.</summary>
    T Read<T>(Func<T> query) => Exclusively(() =>
    {
        var rows = query();
        var outcome = SQLite3.GetResult(connection.Handle);
        return outcome is SQLite3.Result.OK or SQLite3.Result.Row or SQLite3.Result.Done ? rows : throw Failure(outcome);
    });

    SQLiteException Failure(SQLite3.Result outcome) => SQLiteException.New(outcome, SQLite3.GetErrmsg(connection.Handle));

    bool Exists(string type, string name) =>
        QueryGeneric("SELECT name FROM sqlite_master WHERE type = ? AND name = ?", type, name).Count > 0;

    sqlite3_stmt Prepare(string query, object?[] values)
    {
        var statement = SQLite3.Prepare2(connection.Handle, query);
        for (var i = 0; i < values.Length; i++)
        {
            _ = values[i] switch
            {
                null => raw.sqlite3_bind_null(statement, i + 1),
                string text => raw.sqlite3_bind_text(statement, i + 1, text),
                float or double => raw.sqlite3_bind_double(statement, i + 1, Convert.ToDouble(values[i])),
                var whole => raw.sqlite3_bind_int64(statement, i + 1, Convert.ToInt64(whole)),
            };
        }

        return statement;
    }

    bool Step(sqlite3_stmt statement) => SQLite3.Step(statement) switch
    {
        SQLite3.Result.Row => true,
        SQLite3.Result.Done => false,
        var failure => throw Failure(failure),
    };

    static object? Cell(sqlite3_stmt statement, int column) => SQLite3.ColumnType(statement, column) switch
    {
        SQLite3.ColType.Null => null,
        SQLite3.ColType.Integer => (object)SQLite3.ColumnInt64(statement, column),
        SQLite3.ColType.Float => SQLite3.ColumnDouble(statement, column),
        _ => SQLite3.ColumnString(statement, column),
    };
}
