using Pivran.Config;
using Pivran.Manager.Home;
using Pivran.Server;
using Pivran.Support;
using Pivran.Support.Tutoring;

namespace Pivran.Tools;

/// <summary>Opens a popup through the popup service, which alone can close it, and says when no popup is left.</summary>
sealed class PopupTrial(PopupBase template, Action over) : Component, ILevelSelectionHandler
{
    static readonly TaggedLog log = new("[PopupTrial]");

    static string BannerUrl => ServerSettings.WebSiteUrl + TutoringSample.BannerPath;

    public void OnLevelSelected(LevelInfo level) => log.Info($"Level {level.Level} was chosen");

    protected override void OnStart() => Run().Forget();

    async Task Run()
    {
        BrowserServices.StartWithProgress();
        var arguments = await SampleArguments();
        DestroyToken.ThrowIfCancellationRequested();
        PopupHelper.Instance.ShowPopup(template.GetType(), arguments);
        await Wait.Until(() => !PopupHelper.Instance.IsBusy(), DestroyToken);
        over();
    }

    /// <summary>Null for a popup that has something to show without arguments.</summary>
    async Task<Dictionary<string, object?>?> SampleArguments() => template switch
    {
        PopupTutoring => new()
        {
            [PopupTutoring.BannerKey] = await TutoringHelper.DownloadSpriteAsync(BannerUrl),
            [PopupTutoring.CtaKey] = "Sample",
        },
        StagedLevelPicker => Levels("LevelSelectionData", "Module/Home/StoryLevels"),
        LevelPicker => Levels("LevelSelectionPopupData", "Module/Home/AudioBookLevels"),
        _ => null,
    };

    Dictionary<string, object?> Levels(string key, string address)
    {
        var levels = Catalogue.LoadNow<MockDataLevelSelection>(address)!;
        return new()
        {
            [key] = new LevelSelectionPopupData(levels.Title, levels.ModuleType, levels.Stages, CurrentSelectedLevel: 0),
            ["Handler"] = this,
        };
    }
}
