namespace Pivran.Engine;

/// <summary>A whole texture as a picture to show. Destroying it leaves the texture to its owner.</summary>
public sealed class Sprite(Texture texture) : EngineObject
{
    public Texture Texture => texture;

    public string Name { get; set; } = texture.Name;

    /// <summary>In pixels; for a vector picture, the size that its file states.</summary>
    public Vector2 Size => texture.Size;

    /// <inheritdoc cref="Texture.Decode"/>
    public static Sprite Decode(byte[] bytes, string name = "") => new(Texture.Decode(bytes, name));

    public void Destroy() => IsDestroyed = true;

    public override string ToString() => Name;
}
