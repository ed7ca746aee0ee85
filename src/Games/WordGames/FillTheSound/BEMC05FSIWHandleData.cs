using PivranBase.Observer;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public static class BEMC05FSIWHandleData
{
    public const int MAX_CLICK_WRONG = 3;

    const float DISTANCE_WITH = 35, MIN_DISTANCE_WITH = 80;

    public static void TriggerFinishState(BEMC05FSIWState state, object? data = null) =>
        ObserverManager.TriggerEvent(new BEMC05FSIWDataChanner(state, data));

    public static void TriggerStateInput(BEMC05FSIWUserInput input, SceneObject touched) =>
        ObserverManager.TriggerEvent(new BEMC05FSIWInputChanner(input, touched));

    /// <summary>The width of an answer button or a dashed box with that label.</summary>
    public static float WidthAround(BEMC05FSIWText label) => Math.Max(MIN_DISTANCE_WITH, label.Owner.Width + DISTANCE_WITH);

    /// <summary>A shown copy of a hidden template.</summary>
    public static T SpawnItem<T>(T template, SceneObject parent) where T : Component
    {
        var item = template.Copy(parent);
        item.Owner.SetActive(true);
        return item;
    }
}
