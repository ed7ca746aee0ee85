using System.Text;

namespace Pivran.Server;

/// <summary>A file that is yet to be made. Its inputs are all that it depends on, and are cheap to hash.</summary>
public sealed record OutputFile(string Name, byte[][] Inputs, Func<byte[]> Make)
{
    public static OutputFile Of(string name, byte[] bytes) => new(name, [bytes], () => bytes);

    public static OutputFile Json(string name, object value) => Of(name, Server.Json.Bytes(value));

    /// <summary>The inputs of an archive of these files.</summary>
    public static IEnumerable<byte[]> InputsOf(IEnumerable<OutputFile> files) =>
        files.SelectMany(file => file.Inputs.Prepend(Encoding.UTF8.GetBytes(file.Name)));
}
