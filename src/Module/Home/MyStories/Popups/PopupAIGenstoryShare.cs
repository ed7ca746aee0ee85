using Pivran.Localization.SmartString;
using Pivran.Support;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Suggests a reading time with the family. It sends nothing anywhere: all its buttons close it.</summary>
public sealed class PopupAIGenstoryShare : PopupBase
{
    [Scene] LocalizedSmartString contentTextLocalized;

    public override string ScreenKey => "tarnel_popup_ai_gen_story_share";

    protected override void OnStart() => contentTextLocalized.Show(new() { ["time"] = "05:00" });
}
