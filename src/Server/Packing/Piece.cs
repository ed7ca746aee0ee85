namespace Pivran.Server;

/// <summary>A file that is yet to be made. Its recipe is all that it depends on, and is cheap where making it is not.</summary>
public sealed record Piece(string Name, byte[][] Recipe, Func<byte[]> Make)
{
    public static Piece Of(string name, byte[] bytes) => new(name, [bytes], () => bytes);

    public static Piece Json(string name, object value) => Of(name, Server.Json.Bytes(value));
}
