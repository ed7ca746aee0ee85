using System.Text.RegularExpressions;
using PivranBase.Observer;

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>What states, cards and boxes share: the count of sorted cards, and the channels.</summary>
public static partial class BESTW01HandleData
{
    /// <summary>A screen that is wider than this is a phone's.</summary>
    public const float SCENCE_RESOLUTION = 1.77f;

    /// <summary>The number of cards.</summary>
    public static int MAX_TURN_DRAG { get; set; } = 10;

    public static int IndexItemsDragged { get; set; }
    public static bool IsSendEventEndGame { get; set; }

    [GeneratedRegex(@"^(\D*)\d+(\D+)\d+")]
    private static partial Regex FirstTwoNumbers { get; }

    public static void TriggerFinishState(BESTW01State state, object? data = null) =>
        ObserverManager.TriggerEvent(new BESTW01DataChanner(state, data));

    public static void TriggerStateInput(BESTW01UserInput input, SceneObject touched) =>
        ObserverManager.TriggerEvent(new BESTW01InputChanner(input, touched));

    /// <summary>A text with fewer than two numbers stays as it is.</summary>
    public static string ReplaceTwoNumbers(string text, int first, int second) =>
        FirstTwoNumbers.Replace(text, match => $"{match.Groups[1]}{first}{match.Groups[2]}{second}");
}
