using Newtonsoft.Json;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Manager.GameTool;

public enum TypeCanvas { None, ListGame, GroupGame, Activity, GamePlay }

public enum TypeButton { None, GameList, GameGroup, Close, Activity }

/// <summary>The tool's own button event; only <see cref="GameToolController"/> listens to it.</summary>
public readonly record struct ButtonChannel(TypeButton TypeButton, object? Data);

public sealed record GameGroup([JsonProperty("ID")] int Id, string? Description);

/// <param name="FilePath">The activity's archive, below the media address.</param>
public sealed record ActivityResource(
    [JsonProperty("i")] int Id, [JsonProperty("l_i")] int LessonId, [JsonProperty("s_i")] int StoryId,
    [JsonProperty("g_i")] int GameId, [JsonProperty("o_b")] int OrderBy, [JsonProperty("f")] string FilePath,
    [JsonProperty("v")] int Version, [JsonProperty("p")] int Points, [JsonProperty("n")] string? Name);

public sealed class ListGameScroller : CardList<GameConfigData>
{
    public static Color ColorOf(eGameConfigStatus status) => status switch
    {
        eGameConfigStatus.DoneDevRoundOne => Color.FromBytes(188, 109, 10),
        eGameConfigStatus.FixbugOrCR => Color.FromBytes(188, 10, 96),
        eGameConfigStatus.POCheck => Color.FromBytes(17, 170, 214),
        _ => Color.FromBytes(17, 214, 23),
    };

    protected override CardFace Describe(GameConfigData game, int position) =>
        new(game.Name ?? "", [$"Code: {game.GameCode}", $"ID: {game.GameID}", $"Index: {game.Index}"], ColorOf(game.Status));

    protected override void Pick(GameConfigData game) =>
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GameList, game.GameID));
}

public sealed class GroupGameController : CardList<GameGroup>
{
    protected override CardFace Describe(GameGroup game, int position) => new($"Name : {game.Description}", [$"ID: {game.Id}"]);

    protected override void Pick(GameGroup game) =>
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GameGroup, game.Id));
}

public sealed class ActivittyGameController : CardList<ActivityResource>
{
    [Scene] TextField inputSearch;

    IReadOnlyList<ActivityResource> unfiltered = [];

    public override void SetData(IReadOnlyList<ActivityResource> items)
    {
        inputSearch.SetSilently("");
        base.SetData(unfiltered = items);
    }

    protected override void OnWake() => inputSearch.Changed += typed =>
        base.SetData([.. unfiltered.Where(activity => $"{activity.Name}".Contains(typed) || $"{activity.Id}".Contains(typed))]);

    protected override CardFace Describe(ActivityResource activity, int position) =>
        new(activity.Name ?? "", [$"INDEX: {position}", $"ID: {activity.Id}"]);

    protected override void Pick(ActivityResource activity) =>
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.Activity, activity.FilePath));
}

/// <summary>Leads one step back from the page on which it sits.</summary>
public sealed class ButtonClose : Component
{
    [Scene] Button button;
    [Scene] TypeCanvas typeParentCanvas;

    protected override void OnWake() =>
        button.Clicked += () => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.Close, typeParentCanvas));
}
