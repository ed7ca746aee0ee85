using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Support.Tooltips;

namespace Pivran.Manager.Home;

/// <summary>The template that shows the events of one type.</summary>
[Scene]
public sealed class EventTemplateMapping
{
    public string eventType = "";
    public EventItemBase? eventTemplate;
}

/// <summary>The For You row. An event may stand before its stories; the first story is the one that tooltips point at.</summary>
public sealed class StoryHomeCellViewSection : HomeCellViewSection
{
    const string FirstStory = "home_first_story";

    static readonly TaggedLog log = new("[StoryHomeCellViewSection]");

    [Scene] RowCellViewEvent eventCellViewTemplate;
    [Scene] float eventCellViewSize;
    [Scene] List<EventTemplateMapping> eventTemplateMappings = [];

    readonly Dictionary<string, EventItemBase> eventTemplateMap = [];

    public static int GetFirstStoryIndexInSection(DataFeedSection? section) =>
        section?.Items.FindIndex(item => item is DataStory) ?? -1;

    public override float GetCellViewSize(RecycledList list, int index) =>
        ItemAt(index) is EventModel ? eventCellViewSize : base.GetCellViewSize(list, index);

    public override ListCell? GetCellView(RecycledList list, int index) => ItemAt(index) switch
    {
        DataStory story => StoryTile(story, index),
        EventModel events => EventTile(events, index),
        SeeMoreModel more => SeeMore(more, $"See More {index}"),
        _ => null,
    };

    protected override void OnWake() => BuildEventTemplateMap();

    void BuildEventTemplateMap()
    {
        foreach (var mapping in eventTemplateMappings)
        {
            if (mapping is { eventType.Length: > 0, eventTemplate: { } template })
                eventTemplateMap[mapping.eventType] = template;
        }
    }

    ListCell? StoryTile(DataStory story, int index)
    {
        if (Tile(contentItemCellViewTemplate, story, $"Story {index}") is not { } tile)
            return null;

        if (index == GetFirstStoryIndexInSection(sectionData))
            TooltipTarget.Attach(tile.Owner, FirstStory);
        else if (tile.Owner.Get<TooltipTarget>() is { TargetId: FirstStory } target)
            target.RemoveNow();
        return tile;
    }

    RowCellViewEvent EventTile(EventModel events, int index)
    {
        var tile = horizontalScroller.GetCellView(eventCellViewTemplate);
        tile.Owner.Name = $"Event {index}";
        RegisterEventTemplatesForModel(events, tile);
        tile.SetData(events);
        return tile;
    }

    void RegisterEventTemplatesForModel(EventModel model, RowCellViewEvent tile)
    {
        foreach (var type in model.Events.Select(item => item.EventType))
        {
            if (type == "")
                log.Warning("EventData has empty EventType");
            else if (eventTemplateMap.TryGetValue(type, out var template))
                tile.RegisterEventTemplate(type, template);
            else
                log.Error($"No template for event type '{type}'. Known types: {string.Join(", ", eventTemplateMap.Keys)}");
        }
    }
}
