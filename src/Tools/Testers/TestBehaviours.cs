/*
 * Independent components that exercise the database, microphone permission, frame updates,
 * dragging, word search, a reading screen and fireworks from within a scene. They do not call one
 * another: most work begins in OnStart, OnEnable or a drag, while the reading screen waits for a
 * call to its public method. Delayed work is tied to the component's life.
 */
using Pivran.Data;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.PermissionService;
using PivranBase.Firework;
using SQLite;

namespace Pivran.Tools.Testers;

// Each of these tries one service or one widget, and tells the log.

public sealed class Player
{
    [PrimaryKey, AutoIncrement] public int PlayerID { get; set; }
    public string? PlayerName { get; set; }
    public int Level { get; set; }
    public int Score { get; set; }
}

/// <summary>Times the insertion of a thousand rows into a table of its own.</summary>
public sealed class TestDataBase : Component, INeedsServer
{
    static SqlManager Database => DatabaseHelper.Instance.SQLManager;

    public static void AddNewPlayer(string name, int level, int score)
    {
        // Creating the table first lets this run on an empty database; a table that is already
        // there keeps its rows.
        Database.CreateTable<Player>();
        Database.Insert(new Player { PlayerName = name, Level = level, Score = score });
        Log.Info($"Đã thêm người chơi mới: {name}");
    }

    protected override void OnStart() => Measure().Forget();

    void AddSample() => AddNewPlayer("Zur", level: 1, score: 100);

    async Task Measure()
    {
        await Wait.Milliseconds(2000, DestroyToken);
        var database = Database;
        // Starts from an empty table, so that rows of an earlier run neither add to the count nor
        // take the key read back below.
        database.Execute("DROP TABLE IF EXISTS Player");
        database.CreateTable<Player>();
        var players = Enumerable.Range(1, 1000)
            .Select(i => new Player { PlayerID = i, PlayerName = $"Player_{i}", Level = i % 20, Score = 100 * i }).ToList();

        // Taken once the rows are built, so the duration covers the insertion and the log call
        // before it, not the making of the list.
        var start = Clock.RealTime;
        DebugPivran.LogError(() => $"Start Time {start}");
        database.InsertAll(players);
        var duration = Clock.RealTime - start;
        DebugPivran.LogError(() => $"End Time {Clock.RealTime} - Duration Time {duration}");

        // Key 5 belongs to the row made with i = 5: Player_5 with a score of 500.
        var fifth = database.Get<Player>(5);
        DebugPivran.LogError(() => $"Infor : {fifth.PlayerID} - {fifth.PlayerName} - {fifth.Score}");
    }
}

public sealed class TestPermision : Component, INeedsServer
{
    [Scene] Text txtResult;
    [Scene] Button buttonCheckPermision, buttonCallPermision, buttonOpenSetting;

    protected override void OnStart()
    {
        var permissions = SupportSystem.Require<IPermissionService>(SupportSystem.ServiceIDs.PermissionService);
        // Reads the status anew at each click. The request below passes no callback, so its
        // outcome shows here only after another check.
        buttonCheckPermision.Clicked += () => txtResult.Value = $"{permissions.GetMicrophoneStatus()}";
        buttonCallPermision.Clicked += () => permissions.RequestMicrophonePermission(null);
        buttonOpenSetting.Clicked += permissions.OpenAppSettings;
    }
}

public sealed class TestUpdateServiceScript : Component, IUpdate, INeedsServer
{
    public void UpdateMe() => Log.Info($"Update Me: {Clock.RealTime}");

    /// <summary>
    /// Paired with the removal in OnDisable, so that the component is registered only while
    /// enabled.
    /// </summary>
    protected override void OnEnable() => UpdateHelpers.AddMe(this);

    protected override void OnDisable() => UpdateHelpers.RemoveMe(this);
}

/// <summary>An icon follows the finger, and a jet of water stretches and turns to reach it.</summary>
public sealed class Demo : Component, IDragHandler
{
    /// <summary>The slant with which the water is drawn, in degrees.</summary>
    const float DrawnAngle = 25;

    [Scene] SceneObject m_DraggingIcon, waterIcon, pointCenter;

    float distand_default;

    public void OnDrag(PointerEvent pointer)
    {
        m_DraggingIcon.Position = Screen.ToWorld(pointer.Position, pointer.PressCamera);
        var toWater = waterIcon.Position - m_DraggingIcon.Position;
        // The distance at start counts as scale 1: if that was 2 units, a finger 3 units away
        // gives 1.5.
        waterIcon.Scale = new(toWater.Length() / distand_default);
        // The angle runs from the finger to the water: an offset of (1, 1) gives 45 degrees, and
        // 70 with the drawn slant added.
        waterIcon.Rotation = float.RadiansToDegrees(MathF.Atan2(toWater.Y, toWater.X)) + DrawnAngle;
    }

    protected override void OnStart() => distand_default = Vector2.Distance(pointCenter.Position, waterIcon.Position);
}

/// <summary>After three seconds, puts a picture on the last gap of a text.</summary>
public sealed class TestText : Component
{
    [Scene] WordPositionFinder finder;
    [Scene] SceneObject sprite;

    protected override void OnStart() => Tweens.After(3, MoveToGap).For(this);

    /// <summary>
    /// Matches come in text order and each overwrites the position before it, so the last one
    /// stays; without a match the sprite does not move.
    /// </summary>
    void MoveToGap() =>
        finder.FindWordPositions("xxxxxxxxxx", caseSensitive: false).ForEach(gap => sprite.Position = gap.position);
}

public sealed class TestReadingChallenge : Component
{
    const string STORY_AI_NAME = "ReadingChallengeScreenCanvas";

    public void OpenReadingChallengeScreen() => Open().Forget();

    async Task Open()
    {
        // Awaited before the story is hidden, so that the story stays if the creation fails or is
        // cancelled.
        await Catalogue.Create(STORY_AI_NAME, cancel: DestroyToken);
        World.Find<StoryScreenController>()?.Owner.SetActive(false);
    }
}

public sealed class TestFirework : Component
{
    [Scene] FireworkController firework;

    protected override void OnStart()
    {
        firework.SetPosition(Owner.Position);
        firework.Scale(new(2));
        firework.PlayAnimation(isLoop: false, () => DebugPivran.Log(() => "Start"), () => DebugPivran.Log(() => "Finish"));
        firework.SetActive(true);
    }
}
