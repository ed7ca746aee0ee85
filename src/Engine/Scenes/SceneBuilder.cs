/*
 * Turns a parsed scene file into a tree of objects with components, in passes that share the
 * collections below. Build calls Describe, which walks the XML together with AddChild and Insert,
 * makes objects and components at once and queues the field values. Then the queued fillings run,
 * each recorded component is completed, and each object's ScenePlacement is applied. Included
 * files go through the same builder, so they share its object count and list of mistakes. The
 * collections are not emptied, so a builder serves one Build call.
 */
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>
/// Builds the template of one scene file: first the whole tree, so that any field can name any object, then the values.
/// </summary>
sealed class SceneBuilder
{
    /// <summary>
    /// These element names stand for no component, so ComponentOf gives null for them.
    /// </summary>
    const string Plain = "Object", Include = "Include", Override = "Set";

    /// <summary>Includes and repetitions multiply; a downloaded file must not fill the memory.</summary>
    const int MaxObjects = 20_000;

    /// <summary>
    /// Serves only the spelling hints in Fill; IsStructure decides which attributes Describe passes
    /// over, so a new one belongs in both.
    /// </summary>
    static readonly string[] Structure = ["name", "with", "repeat", "step"];

    /// <summary>Attributes that bring their component with them.</summary>
    static readonly Dictionary<string, Type> Shortcuts = new()
    {
        ["click"] = typeof(Button),
        ["localize"] = typeof(LocalizedText),
    };

    /// <summary>
    /// Has an entry for each object made in this build, the root included, so its count is what
    /// MaxObjects limits.
    /// </summary>
    readonly Dictionary<SceneObject, ScenePlacement> placements = [];
    readonly Dictionary<Component, (XElement Element, SceneScope Scope)> origins = [];
    /// <summary>
    /// Run in the order of the walk, so the values of an included file come before those of the
    /// element that includes it.
    /// </summary>
    readonly List<Action> fillings = [];
    readonly List<AssetException> mistakes = [];

    /// <summary>The steps before have left something out because of a mistake, so what is missing now tells nothing new.</summary>
    bool isPatchy;

    public SceneObject Build(SceneFile scene)
    {
        var root = Track(SceneObject.NewTemplate(scene.File.Name));
        // Not guarded as a whole: stray text in the root element ends the build at once, while
        // Describe guards each child on its own.
        Describe(scene.Root, new SceneScope(root, root));
        isPatchy = mistakes.Count > 0;
        foreach (var fill in fillings)
            GoOnAfterMistake(fill);
        // Asked again, because a filling that failed may leave a gap that the next steps would
        // stumble over.
        isPatchy = mistakes.Count > 0;
        foreach (var (component, (element, scope)) in origins)
            GoOnAfterMistake(() => new SceneValues(scope).Complete(component, element));
        foreach (var placement in placements.Values)
            GoOnAfterMistake(placement.Apply);

        if (mistakes is [var first, .. var others])
        {
            // GoOnAfterMistake has already copied each mistake's Others into the list, so
            // replacing them here loses none.
            first.Others = others;
            throw first;
        }
        return root;
    }

    /// <summary>So that one build names all mistakes of a file.</summary>
    void GoOnAfterMistake(Action step)
    {
        try
        {
            step();
        }
        catch (AssetException mistake)
        {
            // After an earlier mistake, a missing part may be only its consequence: if an Include
            // could not be opened, a field that names an object inside it is not reported as well.
            // Mistakes of other kinds still are.
            if (!(isPatchy && mistake.InnerException is MissingPartException))
                mistakes.AddRange([mistake, .. mistake.Others]);
        }
    }

    SceneObject Track(SceneObject made)
    {
        placements[made] = new ScenePlacement(made);
        return made;
    }

    /// <summary>Gives an object what an element says: components, values, children.</summary>
    void Describe(XElement element, SceneScope scope)
    {
        var target = scope.From;
        element.RefuseText();
        // The included file comes first, so that this element's name, placements and values go
        // over the file's own.
        if (element.Name == Include)
            Insert(element, target);
        if ((string?)element.Attribute("name") is { } name)
            target.Name = name;

        // The list holds the components that this element itself speaks for; Fill tries them
        // before the object's others.
        var mainType = ComponentOf(element);
        List<Component> own = mainType == null ? [] : [Present(mainType, element, target) ?? Add(mainType, element, scope)];
        if (element.Attribute("with") is { } with)
            own.AddRange(with.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(each => Ensure(ComponentNamed(with, each))));

        foreach (var attribute in element.OwnAttributes().Where(attribute => !IsStructure(attribute)))
        {
            if (PlacementName(attribute, mainType) is { } placing)
                GoOnAfterMistake(() => placements[target].Take(placing, attribute));
            else
                FillLater(attribute);
        }

        foreach (var child in element.Elements())
        {
            if (child.IsField())
                FillLater(child);
            else
                GoOnAfterMistake(() => AddChild(child, scope));
        }

        // Accepts a derived component too, unlike Present, which wants the exact type.
        Component Ensure(Type type) => target.Components.FirstOrDefault(type.IsInstanceOfType) ?? Add(type, element, scope);

        void FillLater(XObject node)
        {
            var field = SceneValues.NameOf(node);
            // A "click" on an element whose own components lack that field brings a Button, unless
            // the object has one. "Button.click" is no key here and brings nothing.
            if (Shortcuts.TryGetValue(field, out var brought) && own.All(each => SceneFields.Find(each.GetType(), field) == null))
                own.Add(Ensure(brought));
            // The components are listed only when the filling runs, so those added later in the
            // walk are found too. Union keeps the own ones in front.
            fillings.Add(() => Fill(node, [.. own.Union(target.Components)], scope));
        }
    }

    void AddChild(XElement element, SceneScope scope)
    {
        if (element.Name == Override)
        {
            var on = element.Attribute("on") ?? throw element.Error($"<{Override}> needs on=\"the object's name\".");
            // Looked up during the walk, so the object must already stand in the tree. Only From
            // changes: names inside the override are still searched up to the root of the file
            // that wrote it.
            Describe(element, scope with { From = (SceneObject)on.Blame(() => scope.One(on.Value, typeof(SceneObject))) });
            return;
        }

        var type = ComponentOf(element);
        if (type != null && !IsAnObject(element, type))
        {
            Describe(element, scope);
            return;
        }

        var repeat = element.Attribute("repeat");
        // Zero or a negative count makes no object.
        var count = repeat?.Blame(() => int.Parse(repeat.Value)) ?? 1;
        var step = element.Attribute("step") is { } given ? given.Blame(() => SceneValues.Point(given.Value)) : Vector2.Zero;
        for (var index = 0; index < count; index++)
        {
            if (placements.Count >= MaxObjects)
                throw element.Error($"The scene has more than {MaxObjects} objects.");
            var child = Track(new SceneObject(element.Name.LocalName, scope.From));
            // With a step of (0, -40), the third copy has index 2 and is shifted by (0, -80).
            placements[child].Shift = step * index;
            Describe(element, scope with { From = child });
            // Comes after Describe, which may set the name: copies named Card become Card1, Card2
            // and so on. Fillings run later and see the numbered names; a Set inside the copy
            // still sees the plain one.
            if (repeat != null)
                child.Name += index + 1;
        }
    }

    /// <summary>The object becomes the root of the included file, whose names reach no further than that.</summary>
    void Insert(XElement include, SceneObject target)
    {
        var scene = include.Attribute("scene") ?? throw include.Error($"<{Include}> needs scene=\"the file's name\".");
        var file = scene.Blame(() => include.Scene().File.Open(scene.Value, typeof(SceneObject)));
        if (include.Parent != null)
            target.Name = file.Name;
        // Read keeps track of the files under way, so a file that includes itself, directly or
        // through others, throws instead of recursing.
        SceneFile.Read(file, included =>
        {
            Describe(included.Root, new SceneScope(target, target));
            return target;
        });
    }

    Component Add(Type type, XElement element, SceneScope scope)
    {
        var component = element.Blame(() => scope.From.Add(type));
        // One component may bring others that it requires, and they get the same origin. TryAdd
        // leaves those recorded earlier with the element that brought them.
        foreach (var added in scope.From.Components)
            origins.TryAdd(added, (element, scope));
        return component;
    }

    /// <summary>
    /// The component that an element describes, if a requirement, a "with" or an included file has added it already.
    /// </summary>
    static Component? Present(Type type, XElement element, SceneObject target)
    {
        // Inside an Image, the first bare Image element gets 1, since the parent took 0, and the
        // second gets 2. If the object has no component at that index, Describe adds one. In a
        // Set, the first Image gets 0 and so speaks for the existing one.
        var twinsBefore = element.ElementsBeforeSelf(element.Name).Count(twin => !IsAnObject(twin, type))
            + (element.Parent?.Name == element.Name ? 1 : 0);
        return target.Components.Where(each => each.GetType() == type).ElementAtOrDefault(twinsBefore);
    }

    /// <summary>The first of the components that has the field gets it, unless it is written "Component.field".</summary>
    static void Fill(XObject node, List<Component> components, SceneScope scope)
    {
        var name = SceneValues.NameOf(node);
        if (name.Split('.') is [var typeName, var field])
        {
            name = field;
            components = components.FindAll(each => each.GetType().Name == typeName);
        }

        foreach (var component in components)
            if (SceneFields.Find(component.GetType(), name) is { } member)
            {
                new SceneValues(scope).Fill(component, member, node);
                return;
            }

        var known = components.SelectMany(each => SceneFields.Names(each.GetType()));
        var hint = Spelling.Suggest(name, [.. known, .. ScenePlacement.Names, .. Structure, .. Shortcuts.Keys]);
        throw node.Error($"<{node.Parent!.Name}> has no '{SceneValues.NameOf(node)}'.{hint}");
    }

    static Type? ComponentOf(XElement element) =>
        element.Name.LocalName is Plain or Include or Override ? null : ComponentNamed(element, element.Name.LocalName);

    static Type ComponentNamed(XObject place, string name)
    {
        var type = SceneTypes.Find(place, name);
        return type.IsAssignableTo(typeof(Component)) ? type : throw place.Error($"{name} is a record: it belongs in a field.");
    }

    /// <summary>
    /// Decides between a new child object and one more component of the surrounding object: a
    /// Button with a name is an object, one with only "click" is not.
    /// </summary>
    static bool IsAnObject(XElement element, Type component) => element.Attributes()
        .Any(attribute => attribute.Name.LocalName is "name" or "repeat" || PlacementName(attribute, component) != null);

    /// <summary>
    /// "scene" and "on" count only on Include and Set, and "step" only beside "repeat"; elsewhere
    /// they are treated as fields.
    /// </summary>
    static bool IsStructure(XAttribute attribute) => (attribute.Parent!.Name.LocalName, attribute.Name.LocalName) switch
    {
        (Include, "scene") or (Override, "on") or (_, "name" or "with" or "repeat") => true,
        (_, "step") => attribute.Parent.Attribute("repeat") != null,
        _ => false,
    };

    /// <summary>
    /// A field of the element's own component goes before a placement of its name, which is then "Object.size".
    /// </summary>
    static string? PlacementName(XAttribute attribute, Type? component) => attribute.Name.LocalName.Split('.') switch
    {
        [Plain, var name] when ScenePlacement.Names.Contains(name) => name,
        [var name] when ScenePlacement.Names.Contains(name)
            && (component == null || SceneFields.Find(component, name) == null) => name,
        _ => null,
    };
}
