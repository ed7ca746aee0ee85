using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using static Pivran.Manager.StoryTool.StoryReport;

namespace Pivran.Manager.StoryTool;

/// <summary>
/// Runs the page checks on one story or on all, at ten times the speed. Verdicts go to the log, findings to files.
/// </summary>
public sealed class StoryToolTestRunner : Component
{
    const float TIME_SCALE = 10, DimmedAlpha = 0.5f;
    const string GREEN = "#00C853", RED = "#D32F2F", CYAN = "#00ACC1";

    static readonly TaggedLog log = new("[StoryTest]");
    static readonly IStoryTest[] Tests =
    [
        new StaticTextBoundsTest(), new IconTextBoundsTest(), new AnimationTextBoundsTest(), new AITextBoundsTest(),
        new IconPresenceTest(),
    ];

    [Scene] StoryToolController controller;
    [Scene] Button toggleTestModeButton, testAllStoriesButton;

    /// <summary>Shows the last verdict, for those who do not watch the log.</summary>
    [Scene] Text verdict;

    public bool IsTestMode { get; private set; }

    public async Task TestSingleStoryAsync(DataStory story)
    {
        if (!await StoryToolController.EnsureStoryDownloadedAsync(story))
            return;

        Clock.TimeScale = TIME_SCALE;
        try
        {
            await RunPluggableTestsAsync(story);
        }
        finally
        {
            Clock.TimeScale = 1;
            controller.ReaderWrapper.OrNull()?.Close();
        }
    }

    public async Task RunTestAllStoriesAsync()
    {
        if (controller.AllStories is not [_, ..] stories)
            return;

        OfferButtons(false);
        Clock.TimeScale = TIME_SCALE;
        try
        {
            await TestEach(stories);
        }
        finally
        {
            Clock.TimeScale = 1;
            if (!IsDestroyed)
                OfferButtons(true);
        }
    }

    protected override void OnWake()
    {
        toggleTestModeButton.Clicked += OnToggleTestModeClicked;
        testAllStoriesButton.Clicked += () => RunTestAllStoriesAsync().Forget();
    }

    static string Colorize(object text, string color) => $"<color={color}>{text}</color>";

    static string IdsOf(DataStory story) => $"(storyId={story.StoryId}, lessonId={story.Id})";

    void Conclude(string text) => log.Info(verdict.Value = text);

    void OnToggleTestModeClicked()
    {
        IsTestMode = !IsTestMode;
        toggleTestModeButton.Owner.GetInChildren<Text>()?.Value = IsTestMode ? "Test Mode: ON" : "Test Mode: OFF";
    }

    void OfferButtons(bool isOffered)
    {
        foreach (var button in (Button[])[testAllStoriesButton, toggleTestModeButton])
        {
            button.Interactable = isOffered;
            button.Owner.Require<CanvasGroup>().Alpha = isOffered ? 1 : DimmedAlpha;
        }
    }

    async Task TestEach(IReadOnlyList<DataStory> stories)
    {
        log.Info($"Beginning batch run for {stories.Count} stories...");
        int tested = 0, failed = 0, errors = 0;
        foreach (var story in stories)
        {
            try
            {
                if (!await StoryToolController.EnsureStoryDownloadedAsync(story))
                    log.Warning($"Skipping {story.Title} {IdsOf(story)} - not ready.");
                else if (!await RunPluggableTestsAsync(story))
                    failed++;
            }
            catch (Exception error) when (!IsDestroyed)
            {
                errors++;
                log.Error($"{Colorize("ERROR", RED)} while testing {story.Title} {IdsOf(story)}: {error.Message}");
            }

            Log.Guard(controller.ReaderWrapper.Close);
            await Wait.Frame(DestroyToken);
            log.Info($"Stories tested so far: {++tested}/{stories.Count}"
                + $" - issues: {Colorize(failed, RED)} - errors: {Colorize(errors, RED)}");
        }

        Conclude($"{Colorize("TOTAL STORIES TESTED", CYAN)} {tested}/{stories.Count}"
            + $" - failed: {Colorize(failed, RED)} - errors: {Colorize(errors, RED)}");
    }

    /// <summary>True when no check found anything. The story stays open.</summary>
    async Task<bool> RunPluggableTestsAsync(DataStory story)
    {
        log.Info($"Starting tests for {Colorize(story.Title, GREEN)} {IdsOf(story)}");
        List<string> jsonReports = [];
        var total = 0;
        foreach (var test in Tests.Where(test => test.CanRun(new(story, null, new NullPageNavigator()))))
        {
            var report = await Run(test, story);
            if (!ReportHasIssues(report, out var pages))
            {
                log.Info($"{Colorize("PASSED", GREEN)} {test.TestType}");
                continue;
            }

            jsonReports.Add(report);
            total += pages;
            log.Info($"{Colorize("FAILED", RED)} {test.TestType} - pages_with_issues={pages}");
            Log.Info(report);
        }

        Conclude(jsonReports is []
            ? $"{Colorize("STORY PASSED", GREEN)} {story.Title} {IdsOf(story)}"
            : $"{Colorize("STORY FAILED", RED)} {story.Title} {IdsOf(story)}, total_pages_with_issues={total}");
        StoryToolReportLogger.SaveReports(story, jsonReports);
        return jsonReports is [];
    }

    /// <summary>Every check begins on a story that has just been opened. One that does not open has not passed.</summary>
    async Task<string> Run(IStoryTest test, DataStory story)
    {
        if (!await controller.ShowInReader(story))
            throw new InvalidDataException("The story does not open.");

        var reader = controller.ReaderWrapper.ActiveController!;
        IPageNavigator pages = reader.Owner.GetInChildren<BaseBookController>(includeInactive: true) is { } book
            ? new BookPageNavigator(book)
            : new NullPageNavigator();
        log.Info($"Running {Colorize(test.TestType, CYAN)}...");
        return await test.RunAsync(new(story, reader.Owner, pages), reader.DestroyToken);
    }
}
