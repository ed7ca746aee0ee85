using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Pivran.Support;

namespace Pivran.Testing;

/// <summary>
/// Holds the order of the module's folders that docs/architecture.md gives. Namespaces differ from folders, so this looks at what
/// the compiled code uses, and asks the debug information for the files.
/// </summary>
public sealed partial class FolderOrderTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Assembly Assembly = typeof(SupportSystem).Assembly;
    static readonly Dictionary<short, OpCode> Operations = typeof(OpCodes).GetFields()
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(operation => operation.Value);

    readonly Dictionary<int, SortedSet<SourceFile>> files = ReadFiles(ReadOrder());

    [Fact]
    public void A_folder_of_the_module_uses_only_those_above_it()
    {
        var uses = (
            from type in Assembly.GetTypes()
            from member in type.GetMembers(Own).Append(type)
            from used in UsedBy(member).SelectMany(WithParts)
            let use = (From: FilesOf(member)?.Max, To: FilesOf(used)?.Min, used.Name)
            where use.From is not null && use.To is not null
            select use).Distinct().ToList();

        Assert.True(uses.Count > 1000, $"Only {uses.Count} uses were found.");
        var upward =
            from use in uses
            where use.To!.Rank > use.From!.Rank
            select $"{use.From!.Path} uses {use.Name} of {use.To!.Path}";
        Assert.True(!upward.Any(), $"""
            The table in docs/architecture.md puts these folders above what they use:
            {string.Join('\n', upward.Order())}
            """);
    }

    [GeneratedRegex("^\\| (`.*?) \\|", RegexOptions.Multiline)]
    private static partial Regex FirstCells();

    static List<string> ReadOrder([CallerFilePath] string here = "")
    {
        var document = File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, "../../docs/architecture.md"));
        var section = document.Split("## The module's folders")[1].Split("\n## ")[0];
        return [.. from row in FirstCells().Matches(section) from name in row.Groups[1].Value.Split(", ") select name.Trim('`')];
    }

    /// <summary>
    /// The file of a member, else those of its type. A type whose parts lie in several folders may use what the last one may, and
    /// may be used where the first one may.
    /// </summary>
    SortedSet<SourceFile>? FilesOf(MemberInfo? member)
    {
        for (; member is not null && member.Module.Assembly == Assembly; member = member.DeclaringType)
            if (files.TryGetValue(member.MetadataToken, out var found))
                return found;
        return null;
    }

    static Dictionary<int, SortedSet<SourceFile>> ReadFiles(List<string> order)
    {
        var file = File.OpenRead(Path.ChangeExtension(Assembly.Location, "pdb"));
        using var symbols = MetadataReaderProvider.FromPortablePdbStream(file);
        var reader = symbols.GetMetadataReader();
        var found = new Dictionary<int, SortedSet<SourceFile>>();
        foreach (var method in Assembly.GetTypes().SelectMany(type => type.GetMembers(Own)).OfType<MethodBase>())
        {
            var points = reader.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & 0xFFFFFF))
                .GetSequencePoints();
            foreach (var point in points.Take(1))
            {
                Add(method.MetadataToken, point.Document);
                Add(method.DeclaringType!.MetadataToken, point.Document);
            }
        }

        // The compiler notes the files of types without code, such as interfaces, apart.
        var typeDocuments = new Guid("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");
        foreach (var note in reader.CustomDebugInformation.Select(reader.GetCustomDebugInformation))
            if (reader.GetGuid(note.Kind) == typeDocuments)
                for (var documents = reader.GetBlobReader(note.Value); documents.RemainingBytes > 0;)
                    Add(MetadataTokens.GetToken(note.Parent), MetadataTokens.DocumentHandle(documents.ReadCompressedInteger()));
        return found;

        void Add(int token, DocumentHandle document)
        {
            var path = reader.GetString(reader.GetDocument(document).Name).Replace('\\', '/').Split("/src/Module/");
            if (path.Length < 2)
                return;

            var rank = order.IndexOf(path[1].Split('/')[0]);
            Assert.True(rank >= 0, $"docs/architecture.md does not name the folder of {path[1]}.");
            found.TryAdd(token, []);
            found[token].Add(new SourceFile(rank, path[1]));
        }
    }

    static IEnumerable<MemberInfo?> UsedBy(MemberInfo member) => member switch
    {
        Type type => type.GetInterfaces().Append(type.BaseType),
        FieldInfo field => [field.FieldType],
        MethodBase method => method.GetParameters().Select(parameter => parameter.ParameterType)
            .Append((method as MethodInfo)?.ReturnType).Concat(UsedInBody(method)),
        _ => [],
    };

    static IEnumerable<MemberInfo?> UsedInBody(MethodBase method)
    {
        if (method.GetMethodBody() is not { } body)
            yield break;

        foreach (var local in body.LocalVariables)
            yield return local.LocalType;

        var code = body.GetILAsByteArray()!;
        for (var at = 0; at < code.Length;)
        {
            var operation = Operations[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;
            if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType
                or OperandType.InlineTok)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at),
                    method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);

            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    /// <summary>With its declaring type, the elements of arrays and the arguments of generic types and methods.</summary>
    static IEnumerable<MemberInfo> WithParts(MemberInfo? used)
    {
        if (used is null)
            return [];

        IEnumerable<Type?> parts = used switch
        {
            Type { HasElementType: true } type => [type.GetElementType()],
            Type type => type.GetGenericArguments(),
            MethodInfo method => method.GetGenericArguments().Append(method.DeclaringType),
            _ => [used.DeclaringType],
        };
        return parts.Where(part => part is not { IsGenericParameter: true }).SelectMany(WithParts).Append(used);
    }

    sealed record SourceFile(int Rank, string Path) : IComparable<SourceFile>
    {
        public int CompareTo(SourceFile? other) => (Rank, Path).CompareTo((other!.Rank, other.Path));
    }
}
