namespace Pivran.Support.ImageCache;

public interface IImageService
{
    void GetImage(ImageRequest? request);

    /// <summary>Gives back a texture that is no longer shown, so that its memory can be used for others.</summary>
    void Release(Texture texture);

    /// <summary>Creates the cache's folders where they are missing.</summary>
    void InitImageFolders();
}
