namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed class BERVS02JPUiDependency : Dependency
{
    [Scene] SceneObject parentObject, objectScenePhone, objectSceneIpad;

    public override T GetStateData<T>() =>
        Serve<T>(() => new BERVS02JPUiSpawnStateObjectDependency(parentObject, objectScenePhone, objectSceneIpad));
}
