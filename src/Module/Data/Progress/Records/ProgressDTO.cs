using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>One child's progress on one item, on its way into or out of a progress table. Times are UTC Unix seconds.</summary>
public abstract class ProgressDTO : IVersionedDto
{
    public int ProfileId { get; set; }
    public long UpdatedAt { get; set; } = Clock.UnixSeconds;
    public int Version { get; set; } = 1;

    public void Touch()
    {
        UpdatedAt = Clock.UnixSeconds;
        Version++;
    }

    protected static List<T> ReadList<T>(string? json, string name) => string.IsNullOrEmpty(json)
        ? []
        : Attempt.Or([], $"Error parsing {name}: ", () => JsonConvert.DeserializeObject<List<T>>(json) ?? []);

    protected static string WriteList<T>(List<T>? list, string name) =>
        Attempt.Or("[]", $"Error serializing {name}: ", () => JsonConvert.SerializeObject(list ?? []));
}

/// <summary>The progress on an item that has activities.</summary>
public abstract class ActivityProgressDTO : ProgressDTO
{
    /// <summary>The ids of the completed activities as a JSON array.</summary>
    public string ActsLearned { get; set; } = "[]";

    public List<int> GetActivitiesLearned() => ReadList<int>(ActsLearned, "activities learned");

    public void SetActivitiesLearned(List<int>? activities) => ActsLearned = WriteList(activities, "activities learned");
}
