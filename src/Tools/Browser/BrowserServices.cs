using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;
using Ids = Pivran.Support.SupportSystem.ServiceIDs;

namespace Pivran.Tools;

/// <summary>The services that scenes need when they are opened alone. The reader's tour is left out.</summary>
public static class BrowserServices
{
    public static void Start()
    {
        if (SupportSystem.HasInstance) return;
        new SceneObject(nameof(SupportSystem)).Add<SupportSystem>();
        Preferences.SetInt($"tooltip_flow_shown_{DevelopmentAccount.ProfileId}_{TooltipIds.StoryControlTooltip}", 1);
    }

    /// <summary>Only what fetches pictures from a server, which needs no packaged files.</summary>
    public static void StartForPictures()
    {
        if (SupportSystem.HasInstance) return;
        new SceneObject(nameof(SupportSystem)).Add(new SupportSystem
        {
            enableSelectedService = true,
            selectedServices = Ids.ImageService | Ids.DownloadService | Ids.UpdateService | Ids.NativeBridge,
        });
    }

    /// <summary>Also makes the tables, and a child whose progress can be stored in them.</summary>
    public static void StartWithProgress()
    {
        Start();
        UserData.Profile.Id = 1;
        foreach (var table in ContentTables.All.Append(typeof(GameData))) DatabaseHelper.Instance.SQLManager.CreateTable(table);
        SyncHelper.Instance.Initialize();
    }
}
