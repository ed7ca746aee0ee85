using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;

namespace Pivran.Testing;

public sealed partial class Stage
{
    public SqlManager Database => DatabaseHelper.Instance.SQLManager;

    /// <summary>
    /// Starts the services, makes the content and progress tables, and lets the host's child be the active one.
    /// </summary>
    public void StartDatabase()
    {
        if (!SupportSystem.HasInstance) StartServices();
        (UserData.User.UserId, UserData.Profile.Id) = (ScriptedHost.UserId, ScriptedHost.ProfileId);
        Database.TryOpen();
        Database.RunInTransaction(() =>
        {
            foreach (var table in ContentTables.All.Append(typeof(GameData))) Database.CreateTable(table);
            SyncHelper.Instance.Initialize();
        });
    }

    /// <summary>Puts records of any tables into the database.</summary>
    public void Insert(params IEnumerable<object> rows) => Database.RunInTransaction(() =>
    {
        foreach (var row in rows) Database.Insert(row);
    });
}
