/*
 * Defines the categories of the QA menu and the actions behind its items. ListDebugItems builds
 * the table, and the menu half of the class turns its keys into category rows and each array into
 * item rows. Switches keep their state in simple storage, so it outlives both the table and the
 * rows. The remaining items call into the language, tooltip, tutoring and email popup code, and
 * most of those helpers log what they did or why they stopped.
 */
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Context;
using Pivran.Game.Helper;
using Pivran.Support.Email;
using Pivran.Support.Tutoring;

namespace Pivran.Support.Cheat;

// What the menu holds, and what each item does.
public sealed partial class CheatSystem
{
    static readonly TaggedLog log = new("[CheatSystem]");

    /// <summary>
    /// Rows appear in the order written here, because the dictionary keeps insertion order. The
    /// table is rebuilt at each call and is not static, since OpenDebugViewLog needs
    /// SetActiveDebugInGame of this instance.
    /// </summary>
    OrderedDictionary<string, DebugItemData[]> ListDebugItems() => new()
    {
        ["GodMode"] =
        [
            Switch("OpenLesson", KEY_OPEN_LESSON),
            Switch("OpenDebugViewLog", KEY_OPEN_DEBUG_VIEW, SetActiveDebugInGame),
            Switch("SkipActivity", KEY_SKIP_ACTIVITY_GAME),
        ],
        ["Cashback"] = [Switch("SkipApi", KEY_SKIP_CASHBACK_API), new("ShowInfo", () => DebugPivran.Log(CashbackInfo.Describe))],
        ["ChangeLanguage"] = [Language("Vi"), Language("En"), Language("Ms"), Language("Th")],
        ["Tooltip"] = [new("Reset", ResetTooltips)],
        ["Tutoring"] =
        [
            new("ResetPopupCooldown", ResetPopupCooldown),
            new("ResetTooltipCooldown", ResetTooltipCooldown),
            new("ResetAllCooldowns", (Action)ResetPopupCooldown + ResetTooltipCooldown),
            new("OverrideCountry_VN", () => OverrideCountry("vn")),
            new("OverrideCountry_TH", () => OverrideCountry("th")),
            new("TryShowPopupNow", () => TryShowPopupNow().Forget()),
            new("TryShowTooltipNow", TryShowTooltipNow),
            new("SimulateNoConfigForIcon", SimulateNoConfigForIcon),
        ],
        ["TestPopup"] =
        [
            new("ShowSelectEmail", ShowSelectEmail),
            new("ResetSelectEmailLimit", ResetSelectEmailLimit),
            new("InjectMockConfig", InjectMockConfig),
        ],
    };

    /// <summary>
    /// Makes an item whose state is read from storage under the key each time its label is built,
    /// so a change made elsewhere shows at the next reading. The optional apply passes the new
    /// state on to something already on screen.
    /// </summary>
    static DebugItemData Switch(string name, string key, Action<bool>? apply = null)
    {
        return new(name, Turn, () => CheckValue(key));

        void Turn()
        {
            // An on switch writes 0 and an off switch writes 1. The write must come before apply,
            // which receives the value read back from storage; in the other order it would get the
            // old state.
            SimpleStorageHelper.SetIntegerForKey(key, CheckValue(key) ? 0 : 1);
            apply?.Invoke(CheckValue(key));
        }
    }

    /// <summary>
    /// The visible name doubles as the language code once lowercased: "Vi" selects "vi". A new
    /// language therefore needs a name that equals its code.
    /// </summary>
    static DebugItemData Language(string name) => new(name, () => Languages.Select(name.ToLowerInvariant()));

    /// <summary>
    /// Each flow has two marks, shown and completed, and both are deleted. The save comes once,
    /// after the loop, and covers all the deletions.
    /// </summary>
    static void ResetTooltips()
    {
        foreach (var flow in TooltipIds.All)
        {
            Preferences.Delete(TooltipFlow.ShownKey(flow));
            Preferences.Delete(TooltipFlow.CompletedKey(flow));
        }

        Preferences.Save();
        log.Info("All tooltip progress has been reset!");
    }

    static void ResetPopupCooldown()
    {
        TutoringCooldowns.ResetPopup();
        log.Info("Tutoring popup cooldown and close count reset.");
    }

    static void ResetTooltipCooldown()
    {
        TutoringCooldowns.ResetTooltip();
        log.Info("Tutoring tooltip cooldown reset.");
    }

    /// <summary>
    /// Writes to the shared story context, so whatever reads the country there sees the override,
    /// including the tutoring checks below.
    /// </summary>
    static void OverrideCountry(string code)
    {
        PivranStoryContext.CountryCode = code;
        log.Info($"Country override -> {code}");
    }

    /// <summary>
    /// Tries the conditions in order and logs the first one that stops it. The image is looked up
    /// and downloaded only after the cheap local checks pass, and the popup opens only with a
    /// banner in hand. The menu item starts this without waiting for it.
    /// </summary>
    static async Task TryShowPopupNow()
    {
        if (!TutoringHelper.IsOfferedInCountry)
            log.Info("Country not eligible for tutoring popup.");
        else if (PopupHelper.Instance.HasActivePopup())
            log.Info("A popup is already active.");
        else if (await TutoringHelper.GetTutoringPopupImageUrlAsync(PivranStoryContext.CountryCode!) is not { Length: > 0 } url)
            log.Info("No tutoring popup image for current locale.");
        else if (await TutoringHelper.DownloadSpriteAsync(url) is not { } banner)
            log.Info("Failed to download tutoring popup image.");
        else
            PopupHelper.Instance.ShowPopup<PopupTutoring>(
                new() { [PopupTutoring.BannerKey] = banner, [PopupTutoring.CtaKey] = "CTA" });
    }

    /// <summary>
    /// Stops at the first obstacle: an open popup, a missing tooltip service, or a first-visit flow
    /// not yet completed. Past these, the flow is forced to start and the result of ForceStartFlow
    /// goes into the log line.
    /// </summary>
    static void TryShowTooltipNow()
    {
        if (PopupHelper.Instance.HasActivePopup())
            log.Info("A popup is active. Tooltip won't show.");
        else if (SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager) is not { } tooltips)
            log.Info("Tooltip service not available.");
        else if (!TooltipIds.FirstVisit.All(tooltips.HasTooltipFlowCompleted))
            log.Info("Prerequisite tooltips not completed.");
        else
            log.Info($"Start tutoring tooltip: {tooltips.ForceStartFlow(TooltipIds.TutoringTooltip)}");
    }

    /// <summary>
    /// Inactive icons are included, so one that is hidden now does not keep its earlier look when
    /// it is shown later.
    /// </summary>
    static void SimulateNoConfigForIcon()
    {
        PivranStoryContext.CountryCode = "vn";
        World.FindAll<TutoringIcon>(includeInactive: true).ForEach(icon => icon.ForgetLook());
        log.Info("Simulated no config for tutoring icon (invalid API, vn country). Icons reinitialized to show default icon.");
    }

    static void ShowSelectEmail()
    {
        SelectEmailPopupHelper.ForceShow();
        log.Info("Force PopupSelectEmail");
    }

    static void ResetSelectEmailLimit()
    {
        SelectEmailPopupPolicy.ResetForCurrentAccount();
        log.Info("Reset giới hạn (2 lần + 1/ngày) của PopupSelectEmail.");
    }

    /// <summary>
    /// Sends the mock through BuildFromJsonMap as a JSON string under the email popup's key, then
    /// replaces the popup data with the result, so the popup can be tried with known texts.
    /// </summary>
    static void InjectMockConfig()
    {
        // The property names become the JSON keys, so renaming one here changes what the loader
        // receives.
        var mock = new
        {
            image = Each(null),
            title = Each("EMAIL — nhập email"),
            description = Each("EMAIL — desc"),
            content = Each("EMAIL — content"),
            cta = Each("Gửi"),
            image_success = Each(null),
            title_success = Each("EMAIL — thành công"),
            content_success = Each("EMAIL — đã lưu email"),
            cta_success = Each("Đóng"),
        };
        PopupFileConfigData.Update(PopupFileConfigLoader.BuildFromJsonMap(
            new Dictionary<string, string?> { [PopupFileConfigModel.SelectEmailKey] = JsonConvert.SerializeObject(mock) }));
        log.Info("Mock config injected. Change the language, then open the popup.");

        // Gives one text per language, marked with its code so a tester can see which was picked:
        // "Gửi" becomes "[VI] Gửi", "[EN] Gửi" and so on. Null gives four empty strings, not
        // missing keys.
        static Dictionary<string, string> Each(string? text) => ((string[])["vi", "en", "ms", "th"])
            .ToDictionary(language => language, language => text is null ? "" : $"[{language.ToUpperInvariant()}] {text}");
    }
}
