/*
 * Prepares a turn from its list of words, then raises the start of the intro. Stars, jars and the
 * data handle share the same number of catches for each word, so the totals agree.
 */
namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08InitStateDependency(
    BERV08ConfigAsset ConfigSO, List<BERV08Jars> ListJars, List<BERV08Firefly> ListFireflies, BERV08DataHandle DataHandle,
    BERV08Stars Stars);

/// <summary>Fills the jars, still unseen, and lines the fireflies up beside the screen, to the right and left in turn.</summary>
public sealed class BERV08InitState : GameState<BERV08InitStateDependency, BERV08InitStateData>
{
    protected override async Task Visit(BERV08InitStateData data, CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO STATE INIT");
        var items = data.ListOriginData;
        if (items.Count > Scene.ListJars.Count) throw new InvalidDataException($"There are no jars for {items.Count} words.");

        // Two words with five catches each need 10 stars; three words with three each need 9.
        var catches = items.Count < 3 ? 5 : 3;
        Scene.Stars.UnActiveAllStar();
        Scene.Stars.NumberStarActive = items.Count * catches;
        Scene.Stars.NumberJar = items.Count;
        Scene.ListJars.ForEach(jar => jar.PutAway());
        // Zip stops at the shorter list, so spare jars stay put away. The check above keeps words
        // from being dropped here.
        foreach (var (jar, item) in Scene.ListJars.Zip(items)) jar.SetUp(item, catches);

        // Must come before the loop, where each firefly draws its data from this handle.
        Scene.DataHandle.InitData(items, catches, Scene.ListFireflies);
        foreach (var (index, firefly) in Scene.ListFireflies.Index())
        {
            firefly.SetUp(Scene, fromTheRight: index % 2 == 0);
            firefly.SetData(Scene.DataHandle.TakeNext());
        }

        await Wait.Milliseconds(Scene.ConfigSO.delay250MiliSecond, visit);
        Raise(new BERV08Event(BERV08StateEvent.INTRO_STATE_START));
    }
}
