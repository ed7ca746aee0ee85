using Pivran.DataRepository;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Model.Game.Activity;
using Pivran.Model.Game.Play;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

/// <summary>Where the downloaded activities of stories, or those of lessons, lie.</summary>
/// <param name="Damage">What the child is told when something there is missing or damaged.</param>
public sealed record ActivityFolders(string Zips, string Extracts, string Words, OpenFailure Damage)
{
    public static ActivityFolders OfStories => new(
        StoryDownload.ZipActivitys, StoryDownload.ExtractActivitys, StoryDownload.Words, OpenFailure.DamagedDownload);

    public static ActivityFolders OfLessons => new(
        LessonDownload.ZipActivitys, LessonDownload.ExtractActivitys, LessonDownload.Words, OpenFailure.DamagedLesson);
}

/// <summary>Turns a downloaded activity into a running game.</summary>
public sealed class ActivityLoader(GameConfigSO games, Camera camera, ActivityFolders folders)
{
    readonly PrepareGameDataHandle prepareGameDataHandle = new();
    readonly CreateGameHandel createGameHandel = new();

    public string NameOf(int gameId) => createGameHandel.ResolveGameName(games, gameId);

    /// <summary>The game has its model and runs; its words are unloaded with it.</summary>
    /// <exception cref="OpenFailedException">
    /// The game cannot be created, the activity's files are missing, damaged or cannot be unpacked, or the game refuses them.
    /// </exception>
    public async Task<SceneObject> Start(ActivityItem activity, CancellationToken cancel)
    {
        SceneObject? game;
        try
        {
            game = await Load(activity, cancel);
        }
        catch (Exception failure) when (!cancel.IsCancellationRequested)
        {
            var reason = IsDamage(failure) ? folders.Damage : OpenFailure.GameNotAvailable;
            throw new OpenFailedException(reason, $"Activity {activity.id} does not start.", failure);
        }

        if (game is null)
            cancel.ThrowIfCancellationRequested();
        return game ?? throw new OpenFailedException(
            OpenFailure.GameNotAvailable, $"Game {activity.gameId} ({NameOf(activity.gameId)}) cannot be created.");
    }

    /// <summary>Sound files that found no room on the disk are kept: they may not be had again offline.</summary>
    static bool IsDamage(Exception failure) => failure is FileNotFoundException or DirectoryNotFoundException
        || failure is not (IOException or UnauthorizedAccessException);

    async Task<SceneObject?> Load(ActivityItem activity, CancellationToken cancel)
    {
        var bundles = new WordBundles();
        SceneObject? game = null;
        try
        {
            var words = await prepareGameDataHandle.PrepareGameDataAsync(
                folders.Zips, folders.Extracts, folders.Words, activity.downloadPath, Hold);
            var config = await prepareGameDataHandle.JsonConfig(folders.Extracts, activity.downloadPath);
            cancel.ThrowIfCancellationRequested();
            game = await createGameHandel.CreateGame(games, activity.gameId, cancel);
            if (game is not null)
                HandOver(game, new GameModel(config, words) { SceneCamera = camera }, bundles);
            return game;
        }
        finally
        {
            if (game is null)
                bundles.Unload();
        }

        // A word that lost only its picture or its voice would leave a task that nobody can solve.
        async Task Hold(List<WordInfo> listed)
        {
            var paths = listed.ConvertAll(word => ContentFiles.WordBundle(folders.Words, word.ID));
            bundles.Hold(paths);
            if (await Worker.Run(() => paths.Find(ContentFiles.IsDamaged), CancellationToken.None) is { } damaged)
                throw new InvalidDataException($"{Path.GetFileName(damaged)} is damaged.");
        }
    }

    static void HandOver(SceneObject game, GameModel model, WordBundles bundles)
    {
        var refusal = new Refusal();
        refusal.ObserverStartListening();
        try
        {
            game.Add(bundles);
            game.Require<GameManager>().SetData(model);
            if (refusal.HasCome)
                throw new InvalidDataException($"{game.Name} cannot play this activity.");
        }
        catch
        {
            GameCleanup.Close(game);
            throw;
        }
        finally
        {
            refusal.ObserverStopListening();
        }
    }

    /// <summary>A game refuses its content by closing itself at once.</summary>
    sealed class Refusal : EventListener<EventChannel>
    {
        public bool HasCome { get; private set; }

        public void OnMMEvent(EventChannel eventType) => HasCome |= eventType.TypeEvent == TypeEvent.CloseGame;
    }

    /// <summary>
    /// The bundles that one game uses. Another start may use some of them too, so each closes with its last user.
    /// </summary>
    sealed class WordBundles : Component
    {
        static readonly List<WordBundles> inUse = [];

        readonly HashSet<string> paths = [];

        static WordBundles() => Runtime.OnReset(inUse.Clear);

        /// <summary>Called before the bundles are opened.</summary>
        public void Hold(IEnumerable<string> bundles)
        {
            paths.UnionWith(bundles);
            inUse.Add(this);
        }

        public void Unload()
        {
            inUse.Remove(this);
            foreach (var path in paths.Where(path => !inUse.Exists(other => other.paths.Contains(path))))
                AssetBundleHelper.Instance.UnloadBundle(path);
        }

        protected override void OnDestroy() => Unload();
    }
}
