namespace Pivran.Game.Services.Internal;

/// <summary>
/// Counts who was given each texture. Those that everybody has given back are kept up to a budget, and the one that has been
/// spare for longest goes first; a texture that somebody never gives back stays for the run.
/// </summary>
sealed class SpareTextures
{
    const long BudgetBytes = 16 << 20;

    readonly Dictionary<Texture, int> holders = [];
    readonly List<Texture> spare = [];

    public Texture Lend(Texture texture)
    {
        holders[texture] = holders.GetValueOrDefault(texture) + 1;
        spare.Remove(texture);
        return texture;
    }

    public void TakeBack(Texture texture)
    {
        if (!holders.ContainsKey(texture) || --holders[texture] > 0)
            return;

        holders.Remove(texture);
        spare.Add(texture);
        while (spare.Count > 1 && spare.Sum(kept => 4L * kept.Width * kept.Height) > BudgetBytes)
        {
            spare[0].Destroy();
            spare.RemoveAt(0);
        }
    }

    public void Clear()
    {
        holders.Clear();
        spare.Clear();
    }
}
