namespace Pivran.Support.ImageCache;

public interface IImageService
{
    void GetImage(ImageRequest? request);

    /// <summary>The picture in the largest size that is in memory, if any. It has to be given back like any other.</summary>
    Texture? GetAtHand(string url);

    /// <summary>Gives back a texture that is no longer shown, so that its memory can be used for others.</summary>
    void Release(Texture texture);

    /// <summary>Creates the cache's folders where they are missing.</summary>
    void InitImageFolders();
}
