using Pivran.Support.NativeBridge;

namespace Pivran.Config;

/// <summary>When a parent is asked what he thinks of the AI stories, and which reasons he is offered.</summary>
public static class AIGenStoryFeedbackConfig
{
    static readonly TaggedLog log = new("[AIGenStoryFeedbackConfig]");

    public enum MilestoneMode
    {
        Off,
        EveryRead,
        Every,
        List,
    }

    const string EveryPrefix = "every:";

    static bool isSwitchedOn;
    static MilestoneMode mode;
    static List<int> milestones = [];
    static int step;

    public static bool IsEnabled => isSwitchedOn && mode != MilestoneMode.Off;

    /// <summary>The cycle of collecting: raising it starts the counting and the asking afresh.</summary>
    public static int Epoch { get; private set; } = 1;
    public static IReadOnlyList<AIGenStoryFeedbackReason> Reasons { get; private set; } = [];

    static AIGenStoryFeedbackConfig() => Runtime.OnReset(() =>
    {
        isSwitchedOn = false;
        mode = MilestoneMode.Off;
        Epoch = 1;
        Reasons = [];
    });

    public static bool IsMilestone(int readCount) => readCount > 0 && mode switch
    {
        MilestoneMode.EveryRead => true,
        MilestoneMode.Every => readCount % step == 0,
        MilestoneMode.List => milestones.Contains(readCount),
        _ => false,
    };

    public static void SetIsEnabled(bool isEnabled)
    {
        isSwitchedOn = isEnabled;
        log.Info($"Set Is Enabled to <color=green>{isEnabled}</color>");
    }

    /// <summary>Reads "*", "every:3" or "1,3,10". Anything else leaves the prompt off.</summary>
    public static void SetMilestones(string? raw)
    {
        mode = MilestoneMode.Off;
        milestones = [];
        step = 0;
        var text = raw?.Trim() ?? "";
        if (text == "")
            log.Warning("Milestones empty, prompt stays off");
        else if (text == "*")
            Use(MilestoneMode.EveryRead, "every new story");
        else if (text.StartsWith(EveryPrefix, StringComparison.OrdinalIgnoreCase))
            ReadStep(text);
        else
            ReadList(text);
    }

    public static void SetEpoch(string? raw)
    {
        if (Positive(raw) is { } epoch)
            Epoch = epoch;
        else
            log.Warning($"Epoch '{raw}' unreadable, keeping {Epoch}");
        log.Info($"Set Epoch to <color=green>{Epoch}</color>");
    }

    public static void SetReasons(string? json)
    {
        Reasons = [];
        if (string.IsNullOrEmpty(json))
        {
            log.Warning("Reasons empty");
            return;
        }

        try
        {
            if (BridgeJson.Parse(json).ToObject<List<AIGenStoryFeedbackReason?>>() is not { } reasons)
            {
                log.Warning("Reasons parsed to nothing");
                return;
            }

            Reasons =
                [.. reasons.OfType<AIGenStoryFeedbackReason>().Where(r => !string.IsNullOrEmpty(r.Id) && r.GetText() != "")];
            log.Info($"Reasons: {Reasons.Count}");
        }
        catch (Exception error)
        {
            log.Warning($"Reasons unreadable: {error.Message}");
        }
    }

    static void ReadStep(string text)
    {
        step = Positive(text[EveryPrefix.Length..]) ?? 0;
        if (step == 0)
            log.Warning($"Milestones '{text}' not a positive step, prompt stays off");
        else
            Use(MilestoneMode.Every, $"every {step} stories");
    }

    static void ReadList(string text)
    {
        var numbers =
            text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Positive).ToList();
        if (numbers.Contains(null))
        {
            log.Warning($"Milestones '{text}' holds a value that is not a positive number, prompt stays off");
            return;
        }

        milestones = [.. numbers.OfType<int>().Distinct()];
        if (milestones.Count == 0)
            log.Warning($"Milestones '{text}' held no usable value, prompt stays off");
        else
            Use(MilestoneMode.List, string.Join(", ", milestones));
    }

    static void Use(MilestoneMode newMode, string description)
    {
        mode = newMode;
        log.Info($"Milestones: {description}");
    }

    static int? Positive(string? text) => int.TryParse(text?.Trim(), out var number) && number > 0 ? number : null;
}
