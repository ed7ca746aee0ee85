using Pivran.Localization.SmartString;
using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Tells the child that today's stories have all been made.</summary>
public sealed class PopupAIGenStoryQuotaReached : PopupBase
{
    public const string DATA_KEY_LIMIT = "limit";

    [Scene] LocalizedSmartString titleText;

    public override string ScreenKey => "tarnel_popup_ai_gen_story_quota_reached";

    /// <returns>Whether the popup opens, which it does only for a daily quota.</returns>
    public static bool TryShow()
    {
        if (!StoryCreation.IsOverForToday)
            return false;

        var limit = AIGenStoryCreationStatusCache.GetCreationStatus()?.Quota?.Limit ?? 0;
        PopupHelper.Instance.ShowPopup<PopupAIGenStoryQuotaReached>(new() { [DATA_KEY_LIMIT] = limit });
        return true;
    }

    protected override void OnStart() => titleText.Show(new() { ["limit"] = GetData<int>(DATA_KEY_LIMIT) });
}
