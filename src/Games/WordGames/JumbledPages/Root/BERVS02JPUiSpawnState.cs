namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPUiSpawnStateObjectDependency(
    SceneObject ParentObject, SceneObject ScenePhone, SceneObject SceneIpad);

/// <summary>Spawns the layout, hands it the pages, and retires the root's manager and navigator.</summary>
public sealed class BERVS02JPUiSpawnState : GameState<BERVS02JPUiSpawnStateObjectDependency, BERVS02JPUiSpawnStateData>
{
    protected override Task Visit(BERVS02JPUiSpawnStateData spawn, CancellationToken visit)
    {
        var isPhone = spawn.AspectRatio > BERVS02JPHandleData.SCENCE_RESOLUTION;
        DebugPivran.Log(() => isPhone ? "Spwan Phone" : "Spwan Ipad");
        var layout = (isPhone ? Scene.ScenePhone : Scene.SceneIpad).Copy(Scene.ParentObject);
        DebugPivran.Log(() => $"dataInit ListData{spawn.GamePlayData.ListData.Count}");
        layout.Require<Adapter>().SetData(spawn.GamePlayData);
        layout.MoveToBack();

        // The layout may start before the end of the frame, and its requests are not for the root.
        var manager = Scene.ParentObject.Require<GameManager>();
        manager.Enabled = false;
        manager.Remove();
        Scene.ParentObject.Require<Navigator>().Remove();
        return Task.CompletedTask;
    }
}
