using System.Reflection;
using static Pivran.Support.UpdateAttribute;

namespace Pivran.Support;

/// <summary>Calls every registered object once a frame: in order of arrival, but a class together, its newest first.</summary>
public sealed class UpdateService : ServiceBase
{
    public readonly record struct UpdateCondition(UpdatePriority priority, Type? type);

    readonly List<IUpdate> listUpdate = [];
    readonly Dictionary<Type, UpdateCondition> rules = [];

    /// <summary>The real seconds that the last round of calls took.</summary>
    public float totalTimeUpdate { get; set; }

    int totalListUpdate => listUpdate.Count;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.UpdateService;

    public void AddMe(IUpdate entry)
    {
        var type = entry.GetType();
        if (type.GetCustomAttribute<UpdateAttribute>() is { } rule)
            rules.TryAdd(type, new(rule.Priority, rule.Priority == UpdatePriority.After ? rule.After : rule.Before));

        var firstOfItsClass = listUpdate.FindIndex(other => other.GetType() == type);
        listUpdate.Insert(firstOfItsClass < 0 ? totalListUpdate : firstOfItsClass, entry);
        if (rules.Count > 0)
            ApplyRules();
    }

    public void RemoveMe(IUpdate entry) => listUpdate.Remove(entry);

    protected override void OnFrame()
    {
        if (!IsServiceActive() || totalListUpdate == 0)
            return;

        // The list is live: entries may come and go inside a call.
        var beginUpdate = Clock.RealTime;
        for (var index = 0; index < totalListUpdate; index++)
            listUpdate[index].UpdateMe();
        totalTimeUpdate = (float)(Clock.RealTime - beginUpdate);
    }

    // Rules relate only some pairs, which no comparison sort copes with: take the first entry that waits for no other.
    void ApplyRules()
    {
        var rest = listUpdate.ToList();
        listUpdate.Clear();
        while (rest.Count > 0)
        {
            var next = Math.Max(0, rest.FindIndex(entry => !rest.Any(other => Precedes(other.GetType(), entry.GetType()))));
            listUpdate.Add(rest[next]);
            rest.RemoveAt(next);
        }
    }

    bool Precedes(Type first, Type second) =>
        first != second && (Declares(first, UpdatePriority.Before, second) || Declares(second, UpdatePriority.After, first));

    bool Declares(Type type, UpdatePriority priority, Type other) =>
        rules.GetValueOrDefault(type) == new UpdateCondition(priority, other);
}
