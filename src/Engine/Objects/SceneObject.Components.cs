using System.Reflection;

namespace Pivran.Engine;

public sealed partial class SceneObject
{
    readonly List<Component> components = [];

    public IReadOnlyList<Component> Components => components;

    /// <summary>Adds a component; on an active object it wakes inside the call.</summary>
    public T Add<T>() where T : Component => (T)Add(typeof(T));

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type, nonPublic: true)!);

    /// <summary>Adds a component that the caller has built, so that it wakes with its values set.</summary>
    public T Add<T>(T component) where T : Component
    {
        foreach (var required in component.GetType().GetCustomAttributes<RequiresAttribute>())
            if (!components.Exists(required.Component.IsInstanceOfType)) Add(required.Component);

        Adopt(component);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of that class, a derived one or an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The component that the caller cannot do without.</summary>
    public T Require<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}.");

    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();

    public List<T> GetAll<T>() where T : class => [.. components.Where(component => !component.IsDestroyed).OfType<T>()];

    /// <summary>The nearest one on this object or above, hidden or not.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>The first one on this object or below it, parents first. Hidden children count only when asked for.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((includeInactive || child.ActiveSelf) && child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        AddAllInChildren(found, includeInactive);
        return found;
    }

    internal void AddAllInChildren<T>(List<T> found, bool includeInactive) where T : class
    {
        foreach (var component in components)
            if (component is T one && !component.IsDestroyed) found.Add(one);
        foreach (var child in children)
            if (includeInactive || child.ActiveSelf) child.AddAllInChildren(found, includeInactive);
    }

    internal void Adopt(Component component)
    {
        EnsureMayChange();
        component.Owner = this;
        components.Add(component);
        component.OnAttached();
        NoteTreeChange();
    }

    internal void Detach(Component component)
    {
        EnsureMayChange();
        components.Remove(component);
        NoteTreeChange();
    }
}
