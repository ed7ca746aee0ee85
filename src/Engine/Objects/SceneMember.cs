using System.Collections.Concurrent;
using System.Reflection;

namespace Pivran.Engine;

/// <summary>A field or property marked <see cref="SceneAttribute"/>.</summary>
public sealed class SceneMember(MemberInfo info)
{
    const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, SceneMember[]> known = new();

    public MemberInfo Info => info;
    public string Name => info.Name;
    public Type Type => info is FieldInfo member ? member.FieldType : ((PropertyInfo)info).PropertyType;

    /// <summary>The marked members of a type, private ones too, those of its bases first.</summary>
    public static IReadOnlyList<SceneMember> Of(Type type) => known.GetOrAdd(type, Collect);

    public object? Get(object target) =>
        info is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)info).GetValue(target);

    public void Set(object target, object? value)
    {
        if (info is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)info).SetValue(target, value);
    }

    static SceneMember[] Collect(Type type) =>
    [
        .. type.BaseType is { } parent ? Of(parent) : [],
        .. type.GetFields(Declared).Concat<MemberInfo>(type.GetProperties(Declared))
            .Where(member => member.IsDefined(typeof(SceneAttribute), inherit: false))
            .Select(member => new SceneMember(member)),
    ];
}
