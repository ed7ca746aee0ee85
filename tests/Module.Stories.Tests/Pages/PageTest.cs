using System.Text;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

/// <summary>A page view without a book around it. The test itself stands in for the reading mode.</summary>
public abstract class PageTest : IDisposable, IBookModeController
{
    protected const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"/>""";

    protected static readonly Color Red = new(1, 0, 0);

    protected readonly Stage stage = new();

    protected PageTest() => SoundListenner.EnsureInScene();

    event Action? IBookModeController.OnReadingCompleted { add { } remove { } }

    /// <summary>What the page has told the mode: "page", or the word of a tapped thing.</summary>
    protected List<string> Reports { get; } = [];

    /// <summary>The words of the things on which a star blinks.</summary>
    protected static List<string> Stars =>
    [
        .. World.Roots.SelectMany(root => root.GetAllInChildren<TouchAreaView>())
            .Where(area => area.Owner.Find("HintEffect") is { ActiveInHierarchy: true })
            .Select(area => area.Owner.Name["TouchArea_".Length..]),
    ];

    public void Dispose() => stage.Dispose();

    /// <summary>A text whose words are spoken for half a second each.</summary>
    protected static Word Sentence(string text)
    {
        var word = new Word { Text = text };
        foreach (var (index, piece) in text.Split(' ').Index())
        {
            var first = word.SyncData is [.., var before] ? before.IndexEnd + 2 : 0;
            word.SyncData.Add(new SyncData(piece, index * 500, index * 500 + 500, first, first + piece.Length - 1));
        }

        word.MainAudio = Stage.Clip(text, word.SyncData.Count * 0.5f);
        return word;
    }

    protected static PageElement Thing(string word, float left, int starOrder = 0) => new()
    {
        WordData = new Word { Text = word },
        StarOrder = starOrder,
        TouchAreas = [new() { BoundingBox = new Rect(left, 100, 200, 200), IsStarHint = starOrder > 0 }],
    };

    /// <summary>The letters that are drawn in the highlight colour.</summary>
    protected static string Lit(Text text) =>
        string.Concat(text.Characters.Where(character => character.Colors[0] == Red).Select(character => character.Value));

    protected static TView ShownBlock<TView>(Component page) where TView : TextBlockView =>
        page.Owner.GetAllInChildren<TView>().Single(block => block.Owner.Require<CanvasGroup>().Alpha > 0);

    /// <summary>What a tap at a world point would reach.</summary>
    protected static IClickablePageElement? ElementAt(Vector2 point) =>
        Overlap.At(point).Select(shape => shape.Owner.Require<IClickablePageElement>()).MaxBy(element => element.ZOrder);

    protected TView OpenPage<TView>(string scene, float width = 1700, float height = 768) where TView : class
    {
        var canvas = stage.OpenText($"""<Canvas><RectMask name="Pages" size="{width} {height}"/></Canvas>""");
        return stage.Open<TView>(scene, canvas.Find("Pages"));
    }

    protected void TapOn(string word)
    {
        var point = stage.Shown($"TouchArea_{word}").WorldBounds.Center;
        ElementAt(point)!.TriggerClick(point);
    }

    /// <returns>The bundle's path.</returns>
    protected string WriteBundle(params (string Name, string Text)[] files)
    {
        var path = Path.Combine(stage.DataFolder, "12_en.bundle");
        Files.Write(path, AssetContainer.Pack("12", files.Select(file => (file.Name, Encoding.UTF8.GetBytes(file.Text)))));
        return path;
    }

    void IBookModeController.OnPageNarrationComplete() => Reports.Add("page");

    void IBookModeController.OnPageElementClicked(object element, Vector2 position) =>
        Reports.Add(((PageElement)element).WordData!.Text);

    // A page asks nothing else of its mode.
    void IBookModeController.Start() => throw new NotSupportedException();
    void IBookModeController.Stop() => throw new NotSupportedException();
    void IBookModeController.Pause() => throw new NotSupportedException();
    void IBookModeController.Resume() => throw new NotSupportedException();
    Task IBookModeController.RequestReplay() => throw new NotSupportedException();
    Task IBookModeController.TriggerPageAction(int pageIndex) => throw new NotSupportedException();
    void IBookModeController.OnBeginPageDrag(PointerEvent pointer) => throw new NotSupportedException();
    void IBookModeController.OnEndPageDrag() => throw new NotSupportedException();
    void IBookModeController.OnResetPageRequested() => throw new NotSupportedException();
    void IBookModeController.NotifyReadingCompleted() => throw new NotSupportedException();
    void IBookModeController.OnAttemptToTurnPageWhileBlocked() => throw new NotSupportedException();
    float IBookModeController.GetRecordingCompletionPercentage() => throw new NotSupportedException();
    StoryMode IBookModeController.GetStoryMode() => throw new NotSupportedException();
    object IBookModeController.GetDataReport() => throw new NotSupportedException();
}
