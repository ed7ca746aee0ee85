using System.IO.Enumeration;
using System.Reflection;

namespace Pivran.Engine;

/// <summary>Finds objects by name: from the object that asks outwards, as far as the root of the file that asks.</summary>
sealed record SceneScope(SceneObject From, SceneObject Limit)
{
    public IEnumerable<SceneObject> Outwards
    {
        get
        {
            for (var scope = From; scope != null; scope = scope == Limit ? null : scope.Parent)
                yield return scope;
        }
    }

    /// <summary>Whether a field of this type points at an object or at one of its components.</summary>
    public static bool IsReference(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component))
        || type.IsInterface && !type.IsGenericType && !SceneTypes.IsMarked(type);

    /// <summary>The object itself or its component, whichever the type asks for.</summary>
    public static object? PartOf(SceneObject found, Type type) =>
        type == typeof(SceneObject) ? found : found.Components.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>"." is the asking object, ".." its parent, "Row/Label" a Label somewhere below a Row.</summary>
    public object One(string path, Type type) => Find(path, type) ?? throw Missing(path, type);

    public object? Find(string path, Type type) => Nearest(path, type) switch
    {
        (_, []) => null,
        (_, [var only]) => PartOf(only, type),
        var (scope, several) when several.FindAll(found => found.Parent == scope) is [var child] => PartOf(child, type),
        var (_, several) => throw new FormatException($"'{path}' may be {string.Join(" or ", several)}: write its path."),
    };

    /// <summary>
    /// The object of a field's name, else the asking object's own component. A field called after its type means the own one
    /// first, since every object without a name is called after its type too.
    /// </summary>
    public object? Namesake(string field, Type type)
    {
        var own = From.Components.FirstOrDefault(type.IsInstanceOfType);
        return own != null && field.Equals(type.Name, StringComparison.OrdinalIgnoreCase) ? own : Find(field, type) ?? own;
    }

    /// <summary>"Row/*" is every fitting child of Row, "Card*" everything whose name begins so.</summary>
    public IEnumerable<object?> All(string path, Type type) => Nearest(path, type).Found is { Count: > 0 } found
        ? found.Select(each => PartOf(each, type))
        : throw Missing(path, type);

    /// <summary>
    /// "Owner.Method": the owner is a component's type on the way outwards or an object's name, and may be left out.
    /// </summary>
    public Action Call(string binding)
    {
        var dot = binding.LastIndexOf('.');
        var (owner, name) = (binding[..Math.Max(dot, 0)], binding[(dot + 1)..]);
        var components = Outwards.SelectMany(scope => scope.Components)
            .Where(each => owner == "" || each.GetType().Name == owner).ToList();
        if (owner != "" && components.Count == 0)
            components = [.. ((SceneObject)One(owner, typeof(SceneObject))).Components];

        var calls = components.SelectMany(each => CallsOf(each.GetType()), (component, method) => (component, method)).ToList();
        return calls.Find(call => call.method.Name == name) is ({ } target, { } found)
            ? found.CreateDelegate<Action>(target)
            : throw new FormatException($"There is no void method '{name}' without arguments."
                + Spelling.Suggest(name, calls.Select(call => call.method.Name)));
    }

    /// <summary>What a component class has added itself: never the engine's hooks.</summary>
    static IEnumerable<MethodInfo> CallsOf(Type type) => type == typeof(Component) ? [] : type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        .Where(method => method.ReturnType == typeof(void) && method.GetParameters() is [] && !method.IsGenericMethod)
        .Where(method => method.GetBaseDefinition().DeclaringType != typeof(Component))
        .Concat(CallsOf(type.BaseType!));

    (SceneObject Scope, List<SceneObject> Found) Nearest(string path, Type type)
    {
        bool Fits(SceneObject? candidate) => candidate != null && PartOf(candidate, type) != null;
        if (path is "." or "..")
        {
            var meant = path == "." ? From : From.Parent;
            return (From, Fits(meant) ? [meant!] : []);
        }

        var steps = path.Split('/');
        foreach (var scope in Outwards)
            if (scope.SelfAndDescendants().FindAll(candidate => Matches(candidate, steps) && Fits(candidate)) is [_, ..] found)
                return (scope, found);
        return (Limit, []);
    }

    bool Matches(SceneObject? candidate, ReadOnlySpan<string> steps)
    {
        if (steps is ["."])
            return candidate == From;
        if (candidate == null || !FileSystemName.MatchesSimpleExpression(steps[^1], candidate.Name))
            return false;
        if (steps.Length == 1)
            return true;
        if (steps[^1] == "*")
            return Matches(candidate.Parent, steps[..^1]);

        for (var above = candidate.Parent; above != null; above = above.Parent)
            if (Matches(above, steps[..^1]))
                return true;
        return false;
    }

    MissingPartException Missing(string path, Type type) => new(Nearest(path, typeof(SceneObject)).Found is [var found, ..]
        ? $"{found} has no {type.Name}."
        : $"There is no object '{path}'."
            + Spelling.Suggest(path.Split('/')[^1], Limit.SelfAndDescendants().Select(one => one.Name)));
}
