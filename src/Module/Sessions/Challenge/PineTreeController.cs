namespace Pivran.Manager.ReadingChallenge;

/// <summary>The tree that grows with every gift, and wears it. Its scene shows it bare and small.</summary>
public sealed class PineTreeController : Component
{
    public const int MinState = 0, MaxState = 6;

    [Scene] SceneObject ornamentGroup, candyGroup, lightStringGroup, bowGroup, giftBoxGroup, starGroup, blinkObjects;
    [Scene] SceneObject treeBottom;

    /// <summary>What grows, from its scale in the scene to 1.</summary>
    [Scene] SceneObject crown;

    float? bareScale;
    int currentState;

    public void SetTreeState(int state)
    {
        state = Math.Clamp(state, MinState, MaxState);
        if (state == currentState)
            return;

        currentState = state;
        SceneObject[] gifts = [ornamentGroup, candyGroup, lightStringGroup, bowGroup, giftBoxGroup, starGroup];
        foreach (var (index, group) in gifts.Index())
            group.SetActive(state > index);
        blinkObjects.SetActive(state == MaxState);
        bareScale ??= crown.Scale.X;
        crown.Scale = new(float.Lerp(bareScale.Value, 1, (float)state / MaxState));
    }

    public void SetBottomState(bool visible) => treeBottom.SetActive(visible);

    public void SetVisible(bool visible) => Owner.SetActive(visible);
}
