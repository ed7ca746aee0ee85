using Pivran.Data;

namespace Pivran.Support.Database;

/// <summary>Opens the database of content and progress, and keeps it open for the whole run.</summary>
public sealed class DatabaseService : ServiceBase, IDatabaseService<SqlManager>
{
    const string SEED = "user_sqlite";

    SqlManager dbManager;

    public SqlManager SQLManager => dbManager;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.Database;

    public override void InitService(SupportSystem supportSystem)
    {
        base.InitService(supportSystem);
        CreateObjectManager();
    }

    void CreateObjectManager()
    {
        // Hidden at first, so that the manager knows its seed when it wakes.
        var holder = new SceneObject(nameof(SqlManager), Owner, active: false);
        dbManager = holder.Add<SqlManager>();
        dbManager.DatabaseFile = SEED;
        holder.SetActive(true);

        // The engine only logs a failure of the wake hook; the service host has to learn of it too.
        if (!dbManager.IsOpen) throw new IOException($"The database {dbManager.WorkingPath} could not be opened.");
    }
}
