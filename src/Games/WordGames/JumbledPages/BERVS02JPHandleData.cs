using PivranBase.Observer;

namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>What the states and the cards share.</summary>
public static class BERVS02JPHandleData
{
    /// <summary>A screen that is wider than this, for its height, counts as a phone.</summary>
    public const float SCENCE_RESOLUTION = 1.77f;

    public static void TriggerFinishState(BERVS02JPState state, object? data = null) =>
        ObserverManager.TriggerEvent(new BERVS02JPDataChanner(state, data));

    public static void TriggerStateDrag(BERVS02JPUserInput input, SceneObject source, BERVS02JPCardShadow? shadow = null) =>
        ObserverManager.TriggerEvent(new BERVS02JPUserInputChanner(input, source, shadow));

    /// <summary>Leaves placed cards alone.</summary>
    public static void EnableListCard(List<BERVS02JPCardItem> cards, bool isEnable, SceneObject? except = null) =>
        cards.Dealt().Where(card => !card.IsSelected && card.Owner != except).SetOpen(isEnable);

    /// <summary>Those in use: a story of three pages leaves the fourth hidden.</summary>
    public static IEnumerable<T> Dealt<T>(this List<T> all) where T : Component => all.Where(each => each.Owner.ActiveSelf);
}
