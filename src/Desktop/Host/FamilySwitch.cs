using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>
/// A feature that the grown-ups' page turns on and off. The module boots after each change, and so asks for everything anew.
/// </summary>
/// <param name="Name">Its row shows the picture "host-NAME" and the text "host.NAME.name".</param>
/// <param name="IsForTesters">Its row stands behind the testers' row, which families do not see.</param>
/// <param name="Announce">Sends the message, if there is one, by which the module learns of the change.</param>
public sealed record FamilySwitch(
    string Name, bool IsOnAtFirst, Action<HostLine, bool>? Announce = null, bool IsForTesters = false)
{
    static readonly List<FamilySwitch> all = [];

    // One line makes a switch. The page lists them in this order.
    public static FamilySwitch Music { get; } =
        Add(new("music", IsOnAtFirst: true, (line, isOn) => line.Send("change_bg_music", new BackgroundMusicChanged(isOn))));
    public static FamilySwitch Journey { get; } = Add(new("journey", IsOnAtFirst: true));
    public static FamilySwitch Streak { get; } = Add(new("streak", IsOnAtFirst: true));
    public static FamilySwitch Classic { get; } = Add(new("classic", IsOnAtFirst: false));
    public static FamilySwitch LookBack { get; } = AddForTesters("look_back");
    public static FamilySwitch Tutoring { get; } = AddForTesters("tutoring", SamplePromotions.AnnounceTutoring);
    public static FamilySwitch Email { get; } = AddForTesters("email", SamplePromotions.AnnounceEmail);
    public static FamilySwitch Feedback { get; } = AddForTesters("feedback");
    public static FamilySwitch ComingSoon { get; } = AddForTesters("coming_soon");
    public static FamilySwitch Qa { get; } =
        AddForTesters("qa", (line, isOn) => line.Send("update_debug", new UpdateDebugRequest(isOn)));

    public static IReadOnlyList<FamilySwitch> All => all;

    /// <summary>It stays between runs.</summary>
    public bool IsOn
    {
        get => Preferences.GetInt(Key, IsOnAtFirst ? 1 : 0) == 1;
        set => Preferences.SetInt(Key, value ? 1 : 0);
    }

    /// <summary>As a value of the remote configuration.</summary>
    public string Text => IsOn ? "true" : "false";

    string Key => $"host_switch_{Name}";

    static FamilySwitch AddForTesters(string name, Action<HostLine, bool>? announce = null) =>
        Add(new(name, IsOnAtFirst: false, announce, IsForTesters: true));

    static FamilySwitch Add(FamilySwitch feature)
    {
        all.Add(feature);
        return feature;
    }
}
