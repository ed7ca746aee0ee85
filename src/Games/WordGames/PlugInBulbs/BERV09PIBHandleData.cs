using PivranBase.Observer;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>What states, plugs and ropes share: the counters of a turn, and the channels.</summary>
public static class BERV09PIBHandleData
{
    public static int CurrentIndexCorrect { get; set; }

    /// <summary>Failed drops since the hand last came because of them.</summary>
    public static int CurrentIndexWrong { get; set; }

    public static int MaxDragCorrect { get; set; }

    public static void TriggerFinishState(BERV09PIBState state, BERV09PIBPlayStateData? data = null) =>
        ObserverManager.TriggerEvent(new BERV09PIBDataChanner(state, data));

    public static void TriggerStateInput(BERV09PIBInput input, BERV09PIBPowerPlug? plug = null, bool isFailedDrop = false) =>
        ObserverManager.TriggerEvent(new BERV09PIBInputChanner(input, plug, isFailedDrop));

    /// <summary>Closed, the cards keep their colours, so that lit bulbs stay bright.</summary>
    public static void EnablePicTures(List<BERV09PIBPicture> pictures, bool isEnable)
    {
        pictures.SetOpen(isEnable);
        pictures.ForEach(picture => picture.IsChosen = picture.PowerPlug.Isplugged);
    }

    public static void EnablePowerPlugs(List<BERV09PIBPicture> pictures, bool isEnable) =>
        pictures.Select(picture => picture.PowerPlug).SetOpen(isEnable);
}
