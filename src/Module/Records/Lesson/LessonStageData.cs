using Analytics = Pivran.Model.EventTracking;

namespace Pivran.UI.Lesson;

/// <summary>One stage of the lesson map.</summary>
public sealed class LessonStageData
{
    public int StageOrder { get; set; }

    /// <summary>At least 1, and so past the end of the list in a stage without lessons.</summary>
    public int CurrentLessonIndex { get; set; }

    /// <summary>The start marker, then the lessons in map order: an item's place in the list is its index.</summary>
    public List<LessonItemData> ListLessonItemData { get; set; } = [];
}

/// <summary>One lesson on the map, shared by the stage, its node and the states that hold it.</summary>
public sealed class LessonItemData
{
    const int PaidPackage = 2;

    public int Index { get; set; }
    public int ID { get; set; }

    /// <summary>From 0 to 1, which means finished.</summary>
    public float Progress { get; set; }
    public bool Downloaded { get; set; }
    public string PathSprite { get; set; } = "";
    public bool IsLock { get; set; }
    public int LevelID { get; set; }
    public int CategoryID { get; set; }

    /// <summary>Only reported in learning events. The course puts no lesson into a package.</summary>
    public int PackageTypeData { get; set; }

    public Analytics.ContentType FreeOrPaid =>
        PackageTypeData == PaidPackage ? Analytics.ContentType.Paid : Analytics.ContentType.Free;
}

/// <summary>How far the child is in one lesson level.</summary>
public sealed class StateProgressData
{
    public int StateId { get; set; }
    public int LessonCompleted { get; set; }
    public int TotalLesson { get; set; }
}
