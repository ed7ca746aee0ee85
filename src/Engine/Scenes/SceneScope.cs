using System.IO.Enumeration;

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

    /// <summary>"Row/*" is every fitting child of Row, "Card*" everything whose name begins so.</summary>
    public IEnumerable<object?> All(string path, Type type) => Nearest(path, type).Found is { Count: > 0 } found
        ? found.Select(each => PartOf(each, type))
        : throw Missing(path, type);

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

    FormatException Missing(string path, Type type) => new(Nearest(path, typeof(SceneObject)).Found is [var found, ..]
        ? $"{found} has no {type.Name}."
        : $"There is no object '{path}'.{Spelling.Suggest(path.Split('/')[^1], Limit.SelfAndDescendants().Select(one => one.Name))}");
}
