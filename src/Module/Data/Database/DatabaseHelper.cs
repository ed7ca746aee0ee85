using Pivran.Data;
using Pivran.Support;
using Pivran.Support.Database;

namespace Pivran.Service.Helper;

/// <summary>The way to the database, once the service host has started.</summary>
public sealed class DatabaseHelper
{
    IDatabaseService<SqlManager>? databaseService;

    static DatabaseHelper() => Runtime.OnReset(() => Instance = new());

    public static DatabaseHelper Instance { get; private set; } = new();

    public SqlManager SQLManager
    {
        get
        {
            Initialize();
            return databaseService!.SQLManager;
        }
    }

    /// <summary>Throws while the service is not there, and tries again the next time.</summary>
    public void Initialize()
    {
        if (databaseService != null) return;

        databaseService = SupportSystem.Require<IDatabaseService<SqlManager>>(SupportSystem.ServiceIDs.Database);
        DebugPivran.Log(() => "IDatabaseService initialized ");
    }
}
