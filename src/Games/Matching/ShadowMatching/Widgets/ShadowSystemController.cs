namespace Pivran.Game.ShadowMatching;

/// <summary>The row of shadows.</summary>
public sealed class ShadowSystemController : Component
{
    [Scene] List<ShadowController> listShadowController;
    [Scene] float step;

    public List<ShadowController> CurrentShadowList { get; private set; } = [];

    /// <summary>Shows that many places.</summary>
    public void Init(int count)
    {
        CurrentShadowList = listShadowController[..count];
        SlotRow.Show(listShadowController.ConvertAll(shadow => shadow.Owner), count, step);
    }

    public void SetData(List<Shadow> shadows)
    {
        foreach (var (slot, shadow) in CurrentShadowList.Zip(Chance.Shuffled(shadows))) slot.SetData(shadow);
    }
}
