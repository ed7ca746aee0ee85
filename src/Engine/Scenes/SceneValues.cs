using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Xml.Linq;

namespace Pivran.Engine;

/// <summary>
/// Turns attributes and elements into the values of fields. A configuration file has no objects and so no scope.
/// </summary>
sealed class SceneValues(SceneScope? scope)
{
    /// <summary>Fills a member from an attribute or from a field element.</summary>
    public void Fill(object target, SceneMember member, XObject node) => node.Blame(() =>
        member.Set(target, node is XElement element ? FromElement(member.Type, element) : FromText(member.Type, node)));

    public object Record(Type type, XElement element)
    {
        if (type.IsAbstract || type.IsAssignableTo(typeof(Component)) || !SceneTypes.IsMarked(type))
            throw element.Error($"{type.Name} is no record that is marked [Scene].");

        element.RefuseText();
        var record = element.Blame(() => SceneFields.NewRecord(type));
        foreach (var node in element.OwnAttributes().Concat<XObject>(element.Elements()))
        {
            var name = NameOf(node);
            var member = SceneFields.Find(type, name)
                ?? throw node.Error($"{type.Name} has no field '{name}'.{Spelling.Suggest(name, SceneFields.Names(type))}");
            Fill(record, member, node);
        }
        Complete(record, element);
        return record;
    }

    /// <summary>
    /// A required field that the file left empty takes the object of its name, else its own object's component.
    /// </summary>
    public void Complete(object target, XElement element)
    {
        foreach (var member in SceneFields.Of(target.GetType()).Where(SceneFields.IsRequired))
        {
            if (element.Blame(() => member.Get(target)) != null)
                continue;
            var name = SceneFields.Spelled(member);
            var found = scope != null && SceneScope.IsReference(member.Type)
                ? element.Blame(() => scope.Namesake(name, member.Type))
                : null;
            member.Set(target, element.Blame(() => found
                ?? throw new MissingPartException($"{target.GetType().Name} needs its '{name}' ({member.Type.Name}).")));
        }
    }

    public static string NameOf(XObject node) => (node is XElement element ? element.Name : ((XAttribute)node).Name).LocalName;

    public static float[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"'{text}' is no number.");

    /// <summary>One number stands for both.</summary>
    public static Vector2 Point(string text) => Numbers(text) switch
    {
        [var both] => new(both),
        [var x, var y] => new(x, y),
        _ => throw new FormatException("Expected two numbers, or one for both."),
    };

    object? FromElement(Type type, XElement element)
    {
        if (!element.HasAttributes && !element.HasElements && element.Value.Trim().Length > 0)
            return FromText(type, element.Value.Trim(), element);
        if (ItemType(type) is { } itemType)
        {
            element.RefuseText();
            if (element.FirstAttribute is { } stray)
                throw stray.Error($"<{element.Name}> is a list: its items are its child elements.");
            return ListOf(type, itemType, element.Elements().Select(item => item.Blame(() => Item(itemType, item))));
        }

        // A field of a base type holds one element that names the record.
        return !element.HasAttributes && element.Elements().ToList() is [var only] && !only.IsField()
            ? Item(type, only)
            : Record(Nullable.GetUnderlyingType(type) ?? type, element);
    }

    object? Item(Type type, XElement item)
    {
        if (item.IsField())
            return FromElement(type, item);
        var named = item.Name == type.Name ? type : SceneTypes.Find(item, item.Name.LocalName);
        return named.IsAssignableTo(type) ? Record(named, item) : throw item.Error($"{named.Name} is no {type.Name}.");
    }

    object? FromText(Type type, XObject attribute) => FromText(type, ((XAttribute)attribute).Value, attribute);

    object? FromText(Type type, string text, XObject place)
    {
        if (type == typeof(string))
            return text.Replace(@"\n", "\n");
        if (ItemType(type) is { } itemType)
            return ListOf(type, itemType, text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .SelectMany(part => ItemsFromText(itemType, part, place)));
        if (text.Length == 0 && (!type.IsValueType || Nullable.GetUnderlyingType(type) != null))
            return null;

        type = Nullable.GetUnderlyingType(type) ?? type;
        var file = place.Scene().File;
        if (SceneScope.IsReference(type))
            return text.EndsWith(SceneFile.Extension) || scope == null
                ? SceneScope.PartOf(file.Load<SceneObject>(text), type)
                    ?? throw new FormatException($"Its root has no {type.Name}.")
                : scope.One(text, type);
        if (type == typeof(Action) && scope != null)
            return scope.Call(text);
        if (AssetKinds.IsAssetType(type))
            return file.Load(text, type);
        return Plain(type, text) ?? (SceneTypes.IsMarked(type)
            ? file.Load(text, type)
            : throw new FormatException($"A scene file cannot hold a {type.Name}: mark it [Scene] or give it a static Parse."));
    }

    IEnumerable<object?> ItemsFromText(Type type, string text, XObject place) =>
        scope != null && text.Contains('*') && SceneScope.IsReference(type)
            ? scope.All(text, type)
            : [FromText(type, text, place)];

    static object? Plain(Type type, string text) => type switch
    {
        _ when type == typeof(float) => Number(text),
        _ when type == typeof(Vector2) => Point(text),
        _ when type == typeof(Vector3) => Numbers(text) switch
        {
            [var all] => new Vector3(all),
            [var x, var y] => new Vector3(x, y, 0),
            var numbers => new Vector3(Exactly(3, numbers)),
        },
        _ when type == typeof(Vector4) => Numbers(text) is [var all] ? new Vector4(all) : new Vector4(Exactly(4, Numbers(text))),
        _ when type == typeof(Rect) && Exactly(4, Numbers(text)) is var box => new Rect(box[0], box[1], box[2], box[3]),
        { IsEnum: true } => Choice(type, text),
        _ => type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)])?.Invoke(null, [text]),
    };

    static float[] Exactly(int count, float[] numbers) =>
        numbers.Length == count ? numbers : throw new FormatException($"Expected {count} numbers.");

    /// <summary>"out-back" and "OutBack" are the same.</summary>
    static object Choice(Type type, string text) =>
        Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out var value)
        && (Enum.IsDefined(type, value) || type.IsDefined(typeof(FlagsAttribute)))
            ? value
            : throw new FormatException($"That is no {type.Name}.{Spelling.Suggest(text, Enum.GetNames(type))}");

    static Type? ItemType(Type type) => type switch
    {
        { IsSZArray: true } => type.GetElementType(),
        { GenericTypeArguments: [var item] } when type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) => item,
        _ => null,
    };

    static object ListOf(Type type, Type itemType, IEnumerable<object?> items)
    {
        var all = items.ToArray();
        var array = Array.CreateInstance(itemType, all.Length);
        all.CopyTo(array, 0);
        return type.IsArray ? array : (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType), array)!;
    }
}
