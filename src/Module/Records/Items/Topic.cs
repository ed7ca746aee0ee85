namespace Pivran.Manager.Home.Search;

/// <summary>A category shown as a tile.</summary>
public sealed class Topic : DataContentItem
{
    public Texture? ThumbnailTexture { get; set; }
}
