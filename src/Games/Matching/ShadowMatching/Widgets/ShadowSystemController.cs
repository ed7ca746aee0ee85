namespace Pivran.Game.ShadowMatching;

/// <summary>The row of shadows.</summary>
public sealed class ShadowSystemController : Component
{
    [Scene] List<ShadowController> listShadowController;
    [Scene] float step;

    public List<ShadowController> CurrentShadowList { get; private set; } = [];

    /// <summary>Shows that many places, in a centred row.</summary>
    public void Init(int count)
    {
        CurrentShadowList = listShadowController[..count];
        foreach (var (index, slot) in listShadowController.Index())
        {
            slot.Owner.SetActive(index < count);
            slot.Owner.LocalPosition = CentredRow.Place(index, count, step);
        }
    }

    public void SetData(List<Shadow> shadows)
    {
        foreach (var (slot, shadow) in CurrentShadowList.Zip(Chance.Shuffled(shadows))) slot.SetData(shadow);
    }
}
