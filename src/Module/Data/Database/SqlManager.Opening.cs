using Pivran.Course;
using SQLite;
using SQLitePCL;

namespace Pivran.Data;

// Opening and closing, and the copy of the progress that is kept up to date in between.
public sealed partial class SqlManager
{
    const double SecondsBetweenTriesToCopy = 5;

    readonly ProgressCopy copy = new();

    /// <summary>Held from taking a copy to having saved it, so that an older one never replaces a newer.</summary>
    readonly Lock copyGate = new();

    /// <summary>Held for a moment to seal the copy, or to note that it is behind.</summary>
    readonly Lock sealGate = new();

    volatile bool isCopyBehind;
    volatile bool isSealed = true;
    Task<bool>? copying;
    double nextCopy;
    bool isLossTold;

    /// <summary>The embedded resource that the first start copies. Set it before the object is activated.</summary>
    public string DatabaseFile { get; set; } = "";

    public string WorkingPath => Path.Combine(Folders.Persistent, DatabaseFile + ".bytes");

    public bool IsOpen { get; private set; }

    /// <summary>A damaged file that is kept, since not all of its progress could be read.</summary>
    public string? LostProgress { get; private set; }

    /// <summary>True once when no progress is left at all: none could be read, and the server has brought none back.</summary>
    public bool MustTellOfLoss()
    {
        var must = LostProgress is not null && !isLossTold && !Exclusively(() => DatabaseRescue.HasProgress(connection));
        isLossTold |= must;
        return must;
    }

    /// <summary>True when it is open afterwards. A failure is logged and reported, and may be tried again.</summary>
    /// <param name="mayRescue">Rescuing a damaged database can take many seconds.</param>
    public bool TryOpen(bool mayRescue = true)
    {
        lock (gate)
        {
            try
            {
                if (!IsOpen) Open(mayRescue);
            }
            catch (Exception failure) when (failure is SQLiteException or IOException or UnauthorizedAccessException)
            {
                connection?.Dispose();
                Log.Error($"The database {WorkingPath} could not be opened: {failure.Message}");
                Troubles.Report(Trouble.Database);
            }

            return IsOpen;
        }
    }

    /// <summary>A damaged one stays closed until the boot rescues it behind the loading screen.</summary>
    protected override void OnWake() => TryOpen(mayRescue: false);

    protected override void OnLateFrame()
    {
        if (copying is { IsCompleted: true })
        {
            nextCopy = copying.Result ? 0 : Clock.RealTime + SecondsBetweenTriesToCopy;
            copying = null;
        }

        if (isCopyBehind && copying is null && Clock.RealTime >= nextCopy) copying = Worker.Run(UpdateCopy);
    }

    protected override void OnDestroy()
    {
        UpdateCopy();
        lock (gate)
        {
            if (IsOpen) connection.Dispose();
            IsOpen = false;
        }
    }

    void Open(bool mayRescue)
    {
        using var seed = typeof(SqlManager).Assembly.GetManifestResourceStream(DatabaseFile)
            ?? throw new FileNotFoundException($"The database seed \"{DatabaseFile}\" is missing.");
        if (!File.Exists(WorkingPath)) Files.Write(WorkingPath, seed.CopyTo);
        else if (DatabaseRescue.IsDamaged(WorkingPath))
        {
            if (!mayRescue) return;

            if (!DatabaseRescue.Rebuild(WorkingPath, seed, copy)) LostProgress = DatabaseRescue.KeptPath(WorkingPath);
        }

        // SQLite's own lock, taken for every row and every column, would only repeat ours.
        connection = new SQLiteConnection(WorkingPath, SQLiteOpenFlags.ReadWrite | SQLiteOpenFlags.NoMutex);
        if (raw.sqlite3_db_readonly(connection.Handle, "main") == 1) throw new IOException("It is read-only.");
        connection.EnableWriteAheadLogging();

        // Room for the lists' indexes of a large course; in kilobytes, and only taken when needed.
        connection.Execute("PRAGMA cache_size = -32768");

        // A file that was deleted or emptied, or that has lost its last writes, looks sound.
        copy.FillIn(connection);
        LostProgress = copy.KeptPath ?? LostProgress;
        raw.sqlite3_update_hook(connection.Handle, (strdelegate_update)NoteChange, null);
        IsOpen = true;
        isCopyBehind = true;
    }

    void NoteChange(object state, int kind, string database, string table, long row)
    {
        if (database != "main" || !ProgressCopy.Tables.Contains(table) || (isCopyBehind && !isSealed)) return;

        lock (sealGate)
        {
            isCopyBehind = true;
            isSealed = false;

            // SQLite calls this, and an exception that passes through it would end the program.
            Log.Guard(copy.BreakSeal);
        }
    }

    void SaveCopy(byte[] bytes)
    {
        copy.Save(bytes);
        lock (sealGate)
        {
            if (isCopyBehind) return;

            copy.Seal(bytes);
            isSealed = true;
        }
    }

    bool UpdateCopy()
    {
        lock (copyGate)
        {
            if (!isCopyBehind || !IsOpen) return true;

            isCopyBehind = false;
            var isRenewed = Attempt.To("The copy of the progress was not renewed: ",
                () => SaveCopy(Exclusively(() => ProgressCopy.Take(connection))));
            if (!isRenewed) isCopyBehind = true;
            return isRenewed;
        }
    }
}
