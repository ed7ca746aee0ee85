using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Pivran.Engine;

/// <summary>Copies a tree with its template values; references that pointed into the tree point into the copy.</summary>
sealed class Copier
{
    readonly Dictionary<object, object> counterparts = new(ReferenceEqualityComparer.Instance);

    public Copier(SceneObject original)
    {
        ObjectDisposedException.ThrowIf(original.IsDestroyed, original);
        Root = CopyTree(original, SceneObject.NewTemplate(original.Name));
        foreach (var component in counterparts.Keys.OfType<Component>().ToArray())
            foreach (var member in SceneMember.Of(component.GetType()))
                member.Set(counterparts[component], Translate(member.Get(component)));
    }

    public SceneObject Root { get; }

    public object CounterpartOf(object original) => counterparts[original];

    /// <summary>Puts the copy in its place, lays it out and only then wakes it.</summary>
    public Copier Into(SceneObject? parent, Vector2? position = null)
    {
        Root.Attach(parent);
        if (position is { } place)
        {
            Root.Position = place;
            Root.WorldRotation = 0;
        }

        Layout.Welcome(Root);
        Root.RefreshActivity();
        return this;
    }

    SceneObject CopyTree(SceneObject original, SceneObject copy)
    {
        counterparts[original] = copy;
        copy.Tag = original.Tag;
        copy.Layer = original.Layer;
        copy.SetActive(original.ActiveSelf);
        copy.TakePlacementOf(original);
        foreach (var component in original.Components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            counterparts[component] = twin;
            copy.Adopt(twin);
        }

        foreach (var child in original.Children)
            if (!child.IsCondemned) CopyTree(child, new SceneObject(child.Name, copy));
        return copy;
    }

    object? Translate(object? value) => value switch
    {
        null or string => value,
        _ when counterparts.TryGetValue(value, out var twin) => twin,
        EngineObject => value,
        Delegate handlers => Delegate.Combine([.. handlers.GetInvocationList().Select(Rebind)]),
        Array array => TranslateItems(array, (Array)array.Clone()),
        IList list when IsGeneric(list, typeof(List<>)) =>
            TranslateItems(list, (IList)Activator.CreateInstance(list.GetType(), list)!),
        _ when value.GetType().IsDefined(typeof(SceneAttribute)) => TranslateRecord(value),
        _ => value,
    };

    static bool IsGeneric(object value, Type definition) =>
        value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == definition;

    Delegate Rebind(Delegate handler) =>
        handler.Target is { } target && counterparts.TryGetValue(target, out var twin)
            ? Delegate.CreateDelegate(handler.GetType(), twin, handler.Method)
            : handler;

    IList TranslateItems(IList original, IList copy)
    {
        for (var i = 0; i < original.Count; i++) copy[i] = Translate(original[i]);
        return copy;
    }

    object TranslateRecord(object original)
    {
        const BindingFlags Declared =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var copy = counterparts[original] = RuntimeHelpers.GetUninitializedObject(original.GetType());
        for (var type = original.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(Declared))
                field.SetValue(copy, Translate(field.GetValue(original)));
        return copy;
    }
}
