using Pivran.Course;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Record;

namespace Pivran.Tools;

/// <summary>Lists every scene that can be opened alone, straight from the source folders. Esc leads back to the list.</summary>
public sealed class SceneBrowser : Component
{
    const string SampleChild = "Mai";

    static readonly TaggedLog log = new("[SceneBrowser]");

    [Scene] SceneObject page, complaint;
    [Scene] Text problem;
    [Scene] ScrollArea list;
    [Scene] BrowserCard card;

    /// <summary>Each is named after the group of scenes that it shows.</summary>
    [Scene] Panel[] tabs;

    [Scene] Color chosenColor, otherColor, chosenTextColor, otherTextColor;

    List<BrowserEntry> entries = [];
    Func<Task>? connectServer;
    bool isOpening;

    /// <summary>The packed library, from which a reader gets its sample story.</summary>
    public static string MediaFolder { get; set; } = Path.Combine(AppContext.BaseDirectory, "Media");

    /// <summary>Starts the browser, on the list or on the scene of that name.</summary>
    /// <param name="connectServer">Brings up the server, for a tool or a scene with a microphone.</param>
    public static async Task<SceneBrowser> Start(string? sceneName = null, Func<Task>? connectServer = null)
    {
        ReadSourcesAnew();
        UserData.Profile.Name = SampleChild;
        var browser = (await Catalogue.Create(nameof(SceneBrowser))).Require<SceneBrowser>();
        browser.connectServer = connectServer;
        if (sceneName != null)
            await browser.Open(GameSample.AddressOf(sceneName));
        return browser;
    }

    protected override void OnWake()
    {
        Owner.KeepAcrossScenes = true;
        entries = BrowserEntry.In(Catalogue.Sources!);
        foreach (var tab in tabs)
        {
            tab.Owner.SetActive(entries.Exists(entry => entry.Tab == tab.Owner.Name));
            tab.Owner.Require<Button>().Clicked += () => ShowTab(tab);
        }
        ShowTab(tabs.First(tab => tab.Owner.ActiveSelf));
    }

    protected override void OnFrame()
    {
        if (Input.KeyWentDown(Key.Escape) && !isOpening)
            ShowList();
    }

    void ShowTab(Panel chosen)
    {
        foreach (var tab in tabs)
        {
            tab.Color = tab == chosen ? chosenColor : otherColor;
            tab.Owner.GetInChildren<Text>()!.Color = tab == chosen ? chosenTextColor : otherTextColor;
        }

        foreach (var shown in list.Content!.Children.Where(child => child != card.Owner))
            shown.Destroy();
        var onTab = entries.Where(entry => entry.Tab == chosen.Owner.Name).OrderBy(entry => entry.Title);
        foreach (var (place, entry) in onTab.Index())
            card.Copy(list.Content).Show(entry, place, () => Open(entry.File.Path).Forget());
        list.StopMovement();
        list.VerticalPosition = 1;
    }

    async Task Open(string address, StoryMode mode = StoryMode.Reading)
    {
        if (isOpening)
            return;

        isOpening = true;
        try
        {
            SoundListenner.EnsureInScene();
            var template = Catalogue.LoadNow<SceneObject>(address);
            if (connectServer != null && NeedsServer(template))
                await connectServer();
            if (template?.Get<PopupBase>() is { } popup and not PopupSpeakingModeSelection)
                new SceneObject(nameof(PopupTrial)).Add(new PopupTrial(popup, over: ShowList));
            else if (template?.Get<INotificationToastView>() != null)
                ShowToast(address);
            else
                GiveSample(await Catalogue.Create(address), AssetIndex.ShortName(address), mode);
            page.SetActive(false);
        }
        catch (Exception failure)
        {
            log.Error(failure.Message);
            ShowList();
            problem.Value = failure.Message;
            complaint.SetActive(true);
        }
        finally
        {
            isOpening = false;
        }
    }

    /// <summary>Only the notification service gives a toast its size and place.</summary>
    void ShowToast(string address)
    {
        BrowserServices.Start();
        NotificationHelper.Instance.ShowNotification(new()
        {
            TemplateAddress = address,
            Position = NotificationPosition.Center,
            OnClick = _ => NotificationHelper.Instance.DismissCurrent(),
            OnDismiss = ShowList,
        });
    }

    static bool NeedsServer(SceneObject? template) =>
        template?.GetAllInChildren<Component>(includeInactive: true)
            .Exists(part => part is RecorderController or PopupBase or INeedsServer) == true;

    void GiveSample(SceneObject scene, string name, StoryMode mode)
    {
        if (scene.Get<GameManager>() is { } game && GameSample.ConfigOf(name) is { } config)
            new SceneObject(nameof(GameTrial)).Add(new GameTrial(game, config, over: ShowList));
        if (scene.Get<BaseStoryController>() is { } reader)
            new SceneObject(nameof(StoryTrial)).Add(StoryTrial.Of(reader, mode, over: ShowList));
        if (scene.Get<BaseStoryDetailScreenController>() != null)
            new SceneObject(nameof(DetailTrial)).Add<DetailTrial>();
        if (scene.Get<PopupSpeakingModeSelection>() is { } choice)
            choice.SetData(new() { popupType = choice.GetType(), OnClickButton = OpenSpeaking });
    }

    /// <summary>The choice of a speaking mode leads on to the sample story in that mode.</summary>
    void OpenSpeaking(string buttonName)
    {
        ShowList();
        Open("StaticStoryScreenCanvas", Enum.TryParse(buttonName, out StoryMode filmed) ? filmed : StoryMode.Speaking).Forget();
    }

    /// <summary>A scene that has been edited meanwhile opens in its new form, and the last one's pictures are let go.</summary>
    static void ReadSourcesAnew() => Catalogue.Sources = new SourceFolder(
        SourceFolder.OfRepository() ?? throw new DirectoryNotFoundException("The scene browser needs the source folders."));

    internal void ShowList()
    {
        World.UnloadScene();
        GameCleanup.RestoreSoundAndInput();
        ReadSourcesAnew();
        complaint.SetActive(false);
        page.SetActive(true);
    }
}
