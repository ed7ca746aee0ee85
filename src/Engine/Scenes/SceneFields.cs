using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Pivran.Engine;

/// <summary>
/// What a file can fill: the marked members of a component; of a record also everything public that can be set.
/// </summary>
static class SceneFields
{
    static readonly ConcurrentDictionary<Type, SceneMember[]> Known = new();
    static readonly ConcurrentDictionary<MemberInfo, bool> Required = new();

    public static IReadOnlyList<SceneMember> Of(Type type) => Known.GetOrAdd(type, Collect);

    public static SceneMember? Find(Type type, string name) => Of(type).LastOrDefault(member => IsCalled(member, name));

    /// <summary>Letter case and leading underscores do not count.</summary>
    public static bool IsCalled(SceneMember member, string name) =>
        member.Name.AsSpan().TrimStart('_').Equals(name.AsSpan().TrimStart('_'), StringComparison.OrdinalIgnoreCase);

    /// <summary>The names as files write them.</summary>
    public static IEnumerable<string> Names(Type type) => Of(type).Select(Spelled);

    public static string Spelled(SceneMember member) =>
        member.Name.TrimStart('_') is [var first, .. var rest] ? char.ToLowerInvariant(first) + rest : member.Name;

    /// <summary>Whether the member's type is one that promises not to be null.</summary>
    public static bool IsRequired(SceneMember member) => !member.Type.IsValueType && Required.GetOrAdd(member.Info, info =>
    {
        var context = new NullabilityInfoContext();
        var nullability = info is FieldInfo field ? context.Create(field) : context.Create((PropertyInfo)info);
        return nullability.ReadState == NullabilityState.NotNull;
    });

    /// <summary>
    /// A record before the file's values: built by its shortest constructor, with the defaults of its parameters.
    /// </summary>
    public static object NewRecord(Type type) =>
        type.GetConstructors().MinBy(constructor => constructor.GetParameters().Length) is { } shortest
            ? shortest.Invoke([.. shortest.GetParameters().Select(given => given.HasDefaultValue ? given.DefaultValue : null)])
            : RuntimeHelpers.GetUninitializedObject(type);

    static SceneMember[] Collect(Type type)
    {
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;
        if (type.IsAssignableTo(typeof(Component)))
            return [.. SceneMember.Of(type)];

        var open = type.GetFields(Public)
            .Concat<MemberInfo>(type.GetProperties(Public).Where(property => property.SetMethod is { IsPublic: true }));
        return [.. SceneMember.Of(type).Concat(open.Select(info => new SceneMember(info))).DistinctBy(member => member.Name)];
    }
}
