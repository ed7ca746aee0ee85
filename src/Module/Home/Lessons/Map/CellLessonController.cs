using Pivran.Support;

namespace Pivran.UI.Lesson;

/// <summary>One block of the map: a stretch of land with four places for lessons.</summary>
public sealed class CellLessonController : ListCell
{
    static readonly TaggedLog log = new("[MapLessonController]");

    [Scene] LessonQZItem[] lstLessonQZItem;
    [Scene] SceneObject lessonItemStart;

    /// <summary>Blocks show one of these by turns, so that neighbours do not look alike.</summary>
    [Scene] SceneObject[] sights = [];

    int cellDataIndex = -1;
    MapLessonController? mapLessonController;

    public void SetController(MapLessonController map) => mapLessonController = map;

    public void SetData(int block, List<LessonItemData> items)
    {
        cellDataIndex = block;
        var current = mapLessonController?.GetCurrentLessonIndex() ?? -1;
        lessonItemStart.SetActive(block == 0);
        foreach (var (turn, sight) in sights.Index())
            sight.SetActive(turn == block % sights.Length);

        // A tour brings its own hand.
        var mayGuide = !TooltipHelper.Instance.IsTooltipActive() && mapLessonController?.IsStageFinished != true;
        foreach (var (place, node) in lstLessonQZItem.Index())
        {
            var lesson = items.ElementAtOrDefault(place) is { Index: > 0 } entry ? entry : null;
            var isGuided = mayGuide && lesson?.Index == current;
            node.SetCurrentLessonIndex(current);
            node.SetDataItem(lesson);
            node.SetGuiding(isGuided);
            if (isGuided)
                log.Info($"SetActive GuidingController for cellIndex {block}, currentLesson: {current}");
        }
    }

    public override void RefreshCellView()
    {
        if (mapLessonController is not null && cellDataIndex >= 0)
            SetData(cellDataIndex, mapLessonController.GetLessonDataForCell(cellDataIndex));
    }

    public LessonQZItem GetItem(int lessonIndex) => lstLessonQZItem[lessonIndex % MapLessonController.PlacesPerBlock];

    public float GetPosXLessonItem(int place) => lstLessonQZItem[place].Owner.AnchoredPosition.X;

    public float GetPosYLessonItem(int place) => lstLessonQZItem[place].Owner.AnchoredPosition.Y;

    public float GetWidthLessonItem(int place) => lstLessonQZItem[place].Owner.Width;
}
