using Pivran.Data;

namespace Pivran.Support.Database;

/// <summary>
/// Opens the database of content and progress, and keeps it open for the whole run. A failure does not stop the other services:
/// the boot needs them to say so, and tries again in its first step.
/// </summary>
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
    }
}
