namespace Pivran.Game.ShadowMatching;

/// <summary>The row of shadows.</summary>
public sealed class ShadowSystemController : Component
{
    [Scene] List<ShadowController> listShadowController;
    [Scene] float step;

    public List<ShadowController> CurrentShadowList { get; private set; } = [];

    public void SetData(List<Shadow> shadows)
    {
        CurrentShadowList = listShadowController[..shadows.Count];
        foreach (var slot in listShadowController) slot.Owner.SetActive(CurrentShadowList.Contains(slot));
        foreach (var (index, shadow) in Chance.Shuffled(shadows).Index())
        {
            CurrentShadowList[index].SetData(shadow);
            CurrentShadowList[index].Owner.LocalPosition = CentredRow.Place(index, shadows.Count, step);
        }
    }
}
