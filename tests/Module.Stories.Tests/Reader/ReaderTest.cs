using System.Text;
using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.Notification;

namespace Pivran.Manager.Story.Tests;

/// <summary>
/// The static reader, alone, with a story made for the test. Block 1 of page 2 reads "Cat two one" and sounds as "2-1",
/// half a second for each word. Each page has a colour of its own, and a cat in its middle that can be tapped.
/// </summary>
public abstract class ReaderTest : IDisposable
{
    protected const string StoryId = "12";
    protected const double BlockSeconds = 1.5;

    static readonly string[] Numbers = ["zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    protected readonly Stage stage = new();
    protected readonly DataStory story = new() { Id = StoryId, StoryId = StoryId, Title = "Cats", BundleFileName = "12.bundle" };
    protected readonly Dictionary<string, byte[]> files = [];
    protected readonly List<string> failedSteps = [];
    protected BaseStoryController reader;
    protected bool wasShown;

    readonly List<ButtonChannel> buttons;

    protected ReaderTest(bool withTooltips = false)
    {
        // Usually without the tooltips, which would lay themselves over the first pages.
        stage.PackageManifest(version: "");
        new SceneObject(nameof(SupportSystem)).Add(new SupportSystem
        {
            enableSelectedService = !withTooltips,
            selectedServices = ~SupportSystem.ServiceIDs.TooltipManager,
        });
        stage.StartDatabase();
        Languages.Select("en");
        SoundListenner.EnsureInScene();
        StoryConfig.SetCompleteStoryPercentageThreshold(70);
        buttons = stage.Hear<ButtonChannel>();
    }

    protected static SyncStoryHelper Progress => SyncStoryHelper.Instance;
    protected static string BundlePath => Path.Combine(StaticStorage.StoryDownload.Bundles, "12.bundle");

    protected virtual string ScreenName => "StaticStoryScreenCanvas";

    /// <summary>The title of the toast on screen.</summary>
    protected static string? Toast => World.Find<NotificationToastView>()?.Owner.Find("Title")!.Require<Text>().Value;

    protected PictureBookController Book => reader.Owner.GetInChildren<PictureBookController>()!;
    protected List<StoryEndData> Ends => [.. buttons.Select(button => button.Data).OfType<StoryEndData>()];
    protected List<ShareStoryData> Shares => [.. buttons.Select(button => button.Data).OfType<ShareStoryData>()];

    /// <summary>The blocks that the narrator has begun, such as "0-0 0-1 1-0".</summary>
    protected string Narrated => string.Join(" ", stage.Sounds.Where(name => char.IsDigit(name[0])));

    protected Text OpenText => Book.Book.FrontOf(Book.CurrentPaper)!.GetAllInChildren<TextBlockView>()
        .Single(block => block.Owner.Require<CanvasGroup>().Alpha > 0).TextMesh;

    protected string ShownText => string.Concat(OpenText.Characters.Select(character => character.Value));

    protected string LitWord => string.Concat(
        OpenText.Characters.Where(character => character.Colors[0] == new Color(1, 0, 0)).Select(character => character.Value));

    public void Dispose()
    {
        stage.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Writes a story with that many text blocks on each page.</summary>
    protected void Write(params int[] blocksOfPages)
    {
        var catArea = new { boundingbox = "{{750, 284}, {200, 200}}", star_position = "{850, 384}" };
        AddWord(1, "Cat", "cat");
        foreach (var (page, blocks) in blocksOfPages.Index())
        {
            for (var block = 0; block < blocks; block++)
                AddWord(100 + 10 * page + block, $"Cat {Numbers[page]} {Numbers[block]}", $"{page}-{block}");
            files[$"{page}.svg"] = Encoding.UTF8.GetBytes($"""
                <svg xmlns="http://www.w3.org/2000/svg" width="170" height="77">
                  <rect width="170" height="77" fill="rgb(0,{page * 25},255)"/>
                </svg>
                """);
            AddJson($"{StoryId}_page_{page + 1}.json", new
            {
                bg_img = new { path = $"{page}.svg", position = "{850, 384}" },
                highlight_color = "{255,0,0}",
                normal_color = "{0,0,0}",
                fontsize = 48,
                text = Enumerable.Range(0, blocks)
                    .Select(block => new { word_id = 100 + 10 * page + block, boundingbox = "{{350, 640}, {1000, 100}}" }),
                image = new[] { new { word_id = 1, touch = new[] { catArea } } },
            });
        }
    }

    /// <summary>Packs what was written and shows the reader, without waiting for it.</summary>
    protected void Show(StoryMode mode = StoryMode.Reading, TYPE_PLAY_STORY playType = TYPE_PLAY_STORY.STORY_MAIN)
    {
        if (files.Count > 0) Files.Write(BundlePath, AssetContainer.Pack(StoryId, files.Select(file => (file.Key, file.Value))));
        reader = stage.Open<BaseStoryController>(ScreenName);
        reader.OnStoryLoadFailed += failedSteps.Add;
        reader.OnShow(new StoryLearningScreenData
        {
            StoryData = story,
            Mode = mode,
            TypePlayStory = playType,
            OnShowCompleted = () => wasShown = true,
        });
    }

    protected void Open(StoryMode mode = StoryMode.Reading, TYPE_PLAY_STORY playType = TYPE_PLAY_STORY.STORY_MAIN)
    {
        Show(mode, playType);
        stage.Until(() => wasShown);
    }

    /// <summary>With a tiny film, which is quick to make.</summary>
    protected void OpenFilmed(StoryMode mode)
    {
        Show(mode);
        var recorder = ScreenRecorder.Instance!;
        recorder.Format = recorder.Format with { Width = 160, Height = 90 };
        stage.Until(() => wasShown);
    }

    protected void SwipeOn() => Swipe(new(1500, 500), new(900, 500));

    protected void SwipeBack() => Swipe(new(500, 500), new(1100, 500));

    protected void SwipeDown() => stage.Drag(new Vector2(1400, 800), new Vector2(1400, 500));

    protected void Swipe(Vector2 from, Vector2 to)
    {
        stage.Drag(from, to, seconds: 0.1);
        stage.Until(() => !reader.Owner.GetInChildren<CurlBook>()!.IsTurning);
    }

    protected void Listen() => stage.Until(() => !Book.IsNarrationPlaying);

    /// <summary>Opens the menu if it is shut, and taps one of its buttons.</summary>
    protected void Choose(string button)
    {
        if (!stage.CanTap("EndButton"))
        {
            stage.Tap("MenuButton");
            stage.Advance(0.35);
        }

        stage.Tap(button);
    }

    protected void ShutMenu()
    {
        stage.Tap(new Vector2(960, 60));
        stage.Advance(0.35);
    }

    /// <summary>Which page's colour shows at a point of the screen.</summary>
    protected int PageSeenAt(float x) => (int)MathF.Round(stage.ColorAt(x, 250).G * 255 / 25);

    protected static byte[] SilentWave(double seconds)
    {
        const int Rate = 8000;

        var length = (int)(seconds * Rate) * 2;
        return
        [
            .. "RIFF"u8, .. BitConverter.GetBytes(36 + length), .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0,
            .. BitConverter.GetBytes(Rate), .. BitConverter.GetBytes(Rate * 2), 2, 0, 16, 0,
            .. "data"u8, .. BitConverter.GetBytes(length), .. new byte[length],
        ];
    }

    protected void AddWord(int id, string text, string sound)
    {
        var timings = text.Split(' ').Select((word, index) =>
        {
            var first = text.Split(' ').Take(index).Sum(before => before.Length + 1);
            return new { w = word, s = index * 500, e = index * 500 + 500, ts = first, te = first + word.Length - 1 };
        }).ToList();
        files[$"{sound}.wav"] = SilentWave(timings.Count * 0.5);
        AddJson($"{id}.json", new { word_id = id, text, audio = new[] { new { link = $"{sound}.wav", sync_data = timings } } });
    }

    protected void AddJson(string name, object content) =>
        files[name] = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(content));
}
