namespace Pivran.Data.CourseInstall;

/// <summary>The files of a course's bundle that are newer than the tables.</summary>
public sealed class DatabaseUpdatePlan(int courseId)
{
    public int CourseId => courseId;

    /// <summary>Each file's root record by its type, in the order of writing.</summary>
    public OrderedDictionary<Type, object> ItemsToUpsert { get; } = [];

    /// <summary>What the preferences shall hold once every file is written.</summary>
    public Dictionary<string, int> NewVersions { get; } = [];

    public bool IsEmpty => ItemsToUpsert.Count == 0;
}
