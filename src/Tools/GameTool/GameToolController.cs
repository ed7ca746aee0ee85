using Newtonsoft.Json;
using Pivran.Course;
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Model.Game.Play;
using Pivran.Support;
using Pivran.Support.API;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Manager.GameTool;

using Pivran.Game.Helper;

/// <summary>
/// Plays any game with any activity of the server. The game that runs is the one picked first, whichever game of its group
/// the activity was made for.
/// </summary>
public sealed class GameToolController : Component, INeedsServer, EventListener<ButtonChannel>, EventListener<EventChannel>
{
    const string CourseId = "205";

    readonly ActivityPipeline activityPipeline = new();

    [Scene] SceneObject objListGame, objGroupGame, objActivityGame, objGamePlay, objLoading, backdrop;
    [Scene] ListGameScroller listGameScroller;
    [Scene] GroupGameController groupGamescroller;
    [Scene] ActivittyGameController activittyGameController;
    [Scene] TextField inputSearch;
    [Scene] Dropdown filter;
    [Scene] SceneObject noActivities, unplayable;

    GameConfigSO gameConfigs;
    int idGameSelected;
    SceneObject? instantiatedObject;

    static GameService Games => SupportSystem.Require<GameService>(SupportSystem.ServiceIDs.GameService);

    public void OnMMEvent(ButtonChannel button)
    {
        switch (button)
        {
            case (TypeButton.GameList, int game):
                idGameSelected = game;
                BehindOverlay(() => GetGroupGame(game)).Forget();
                break;
            case (TypeButton.GameGroup, int game):
                BehindOverlay(() => GetActivityGame(game)).Forget();
                break;
            case (TypeButton.Activity, string path):
                BehindOverlay(() => GetDataGame(path)).Forget();
                break;
            case (TypeButton.Close, TypeCanvas canvas):
                UnloadAsset();
                Show(canvas - 1);
                break;
        }
    }

    public void OnMMEvent(EventChannel eventType)
    {
        if (eventType.TypeEvent == TypeEvent.CloseGame)
            GiveUp(unplayable);

        if (eventType.Data is Dictionary<int, int> scores)
            Log.Error(JsonConvert.SerializeObject(LessonEvent.CaculatorSocre(scores) ?? [], Formatting.Indented));
    }

    public void OnCloseGameClicked()
    {
        UnloadAsset();
        Show(TypeCanvas.ListGame);
    }

    protected override void OnWake()
    {
        this.ObserverStartListening<ButtonChannel>();
        this.ObserverStartListening<EventChannel>();
        DevelopmentRun.SignIn();
        gameConfigs = GameConfigSO.Gather();
        inputSearch.Changed += _ => ListGameSetData().Forget();
        filter.ValueChanged += _ => ListGameSetData().Forget();
    }

    protected override void OnStart()
    {
        Games.GetGameConfig();
        ListGameSetData().Forget();
    }

    protected override void OnDestroy()
    {
        UnloadAsset();
        this.ObserverStopListening<ButtonChannel>();
        this.ObserverStopListening<EventChannel>();
    }

    static async Task<bool> Ask(Action<int, Action<bool>> request, int gameId)
    {
        var answer = new TaskCompletionSource<bool>();
        request(gameId, answer.SetResult);
        return await answer.Task;
    }

    /// <summary>Empty, with the reason in the log, when the query fails.</summary>
    async Task<List<T>> Query<T>(string endpoint, Dictionary<string, object?>? parameters = null)
    {
        List<T>? list = null;
        try
        {
            list = await APIHelper.Instance.GetAsync<List<T>>(Service.PlatformGo, endpoint, parameters);
            if (list is null)
                DebugPivran.LogWarning(() => $"API {endpoint} returned null list.");
            else if (list is [])
                DebugPivran.Log(() => "No game bundles found.");
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => error is ApiException refusal
                ? $"API {endpoint} Error {refusal.StatusCode}: {error.Message}"
                : $"System Error: {error.Message}");
        }

        DestroyToken.ThrowIfCancellationRequested();
        return list ?? [];
    }

    async Task ListGameSetData()
    {
        var active = await Query<int>("api/v1/list_game_active");
        var games = gameConfigs.ListGameConfigs!.Where(game => active.Contains(game.GameID))
            .Select((game, index) => game with { Index = index });
        listGameScroller.SetData([.. games.Where(IsSought)]);

        bool IsSought(GameConfigData game) => (filter.Value < 1 || (int)game.Status == filter.Value)
            && new[] { game.GameCode, game.Name, $"{game.GameID}" }
                .Any(text => $"{text}".Contains(inputSearch.Value, StringComparison.OrdinalIgnoreCase));
    }

    async Task GetGroupGame(int gameId)
    {
        if (await Query<GameGroup>("api/v1/game_in_group", new() { ["game_id"] = gameId }) is not [_, ..] group)
            return;

        Show(TypeCanvas.GroupGame);
        groupGamescroller.SetData(group);
    }

    async Task GetActivityGame(int gameId)
    {
        var found = await Query<ActivityResource>("api/v1/activity", new() { ["course_id"] = CourseId, ["game_ids"] = gameId });
        noActivities.SetActive(found is []);
        if (found is [])
            return;

        Show(TypeCanvas.Activity);
        activittyGameController.SetData(found);
    }

    async Task GetDataGame(string activityPath)
    {
        NoteTime("1  _");
        var words = await activityPipeline.PrepareGameDataAsync(activityPath);
        NoteTime("2 _");
        var model = new GameModel(await activityPipeline.JsonConfig(activityPath), words) { SceneCamera = Camera.Main };
        NoteTime("3 ");

        var game = gameConfigs.Find(idGameSelected);
        GameBugContext.Set(game.GameID, game.Name, "", "", "tool");
        NoteTime("4 ");
        if (!game.IsLocalBuild)
        {
            await Ask(Games.DownloadGameBundle, game.GameID);
            if (!await Ask(Games.LoadGameCatalogs, game.GameID))
            {
                DebugPivran.LogError(() => "Load Game Catalogs Failed");
                return;
            }
        }

        NoteTime("5 ");
        instantiatedObject = await Catalogue.Create(game.AssetKey!, cancel: DestroyToken);
        NoteTime("6 ");
        var manager = instantiatedObject.Require<GameManager>();

        // Its films belong to a video of the course, and no activity can stand in for them.
        if (manager is IInteractiveVideoGame)
        {
            GiveUp(noActivities);
            return;
        }

        Show(TypeCanvas.GamePlay);
        NoteTime("7 ");
        manager.SetData(model);
        if (instantiatedObject is null)
            return;

        GameBugContext.SetPhase("play");
        NoteTime("8 ");

        static void NoteTime(string step) => DebugPivran.Log(() => $"TIME LOG {step} {Clock.RealTime}");
    }

    /// <summary>The overlay goes also when the step fails, or nothing could be picked again.</summary>
    async Task BehindOverlay(Func<Task> step)
    {
        objLoading.SetActive(true);
        try
        {
            await step();
        }
        finally
        {
            objLoading.OrNull()?.SetActive(false);
        }
    }

    /// <summary>Back to the activities, with the reason below them.</summary>
    void GiveUp(SceneObject reason)
    {
        UnloadAsset();
        Show(TypeCanvas.Activity);
        reason.SetActive(true);
    }

    void Show(TypeCanvas canvas)
    {
        noActivities.SetActive(false);
        unplayable.SetActive(false);
        objListGame.SetActive(canvas == TypeCanvas.ListGame);
        objGroupGame.SetActive(canvas == TypeCanvas.GroupGame);
        objActivityGame.SetActive(canvas == TypeCanvas.Activity);
        objGamePlay.SetActive(canvas == TypeCanvas.GamePlay);
        backdrop.SetActive(canvas != TypeCanvas.GamePlay);
    }

    void UnloadAsset()
    {
        GameBugContext.Clear();
        GameCleanup.Close(instantiatedObject);
        instantiatedObject = null;
        AssetBundleHelper.Instance.UnloadAllBundles();
    }
}
