namespace Pivran.Support.ImageCache;

public interface IImageService
{
    void GetImage(ImageRequest? request);

    /// <summary>Creates the cache's folders where they are missing.</summary>
    void InitImageFolders();
}
