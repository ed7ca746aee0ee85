namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>The words still to be handed out in this turn, and the fireflies that can be caught.</summary>
public sealed class BERV08DataHandle : Component
{
    Queue<BERV08ItemData> listPlayData = [];
    List<BERV08Firefly> listPlayFireflies = [];

    public void InitData(List<BERV08ItemData> items, int times, List<BERV08Firefly> fireflies)
    {
        listPlayData = new(Enumerable.Repeat(items, times).SelectMany(round => round));
        listPlayFireflies = [.. fireflies];
    }

    public IReadOnlyList<BERV08Firefly> GetListPlayFireflies() => listPlayFireflies;

    public void SetClickableFireflies(bool isClickable) => listPlayFireflies.SetOpen(isClickable);

    public BERV08ItemData TakeNext() => listPlayData.Dequeue();

    public void RemoveFirefly(BERV08Firefly firefly) => listPlayFireflies.Remove(firefly);

    /// <summary>Sends a caught firefly in again with the next word, if there is one.</summary>
    public void NextFirefly(BERV08Firefly firefly)
    {
        if (listPlayData.Count == 0) return;
        firefly.SetData(TakeNext());
        firefly.PlayFirefly();
        firefly.IsOpen = true;
        listPlayFireflies.Add(firefly);
    }
}
