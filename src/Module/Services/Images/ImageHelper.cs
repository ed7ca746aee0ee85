using Pivran.Config;
using Pivran.Support;
using Pivran.Support.ImageCache;

namespace Pivran.Game.Helper;

/// <summary>How screens get remote pictures. The textures are shared: never destroy one.</summary>
public static class ImageHelper
{
    public enum ImageType { Default, Story, Lesson, Game, Video, Audio, Category }

    static IImageService? ImageService => SupportSystem.Find<IImageService>(SupportSystem.ServiceIDs.ImageService);

    /// <param name="url">A full address, or a path that is joined to the base address of the image type.</param>
    public static Task<Texture> GetImageAsync(
        string? url, int maxSize = 256, bool isPriority = false, ImageType imageType = ImageType.Default)
    {
        const string noService = "ImageService không khả dụng hoặc chưa được khởi tạo.";
        if (ImageService is not { } service)
        {
            DebugPivran.LogError(() => noService);
            return Task.FromException<Texture>(new InvalidOperationException(noService));
        }

        var image = new TaskCompletionSource<Texture>();
        service.GetImage(new ImageRequest(
            FullUrl(url, imageType),
            texture => image.TrySetResult(texture),
            error => image.TrySetException(new IOException(error)),
            maxSize,
            isPriority,
            MapToInternalCategory(imageType)));
        return image.Task;
    }

    /// <summary>The picture in another size, to be shown until the wanted one has come. Give it back as well.</summary>
    public static Texture? GetAtHand(string url, ImageType imageType) => ImageService?.GetAtHand(FullUrl(url, imageType));

    /// <summary>Long lists give each texture back, once, when they no longer show it; it may be destroyed from then on.</summary>
    public static void Release(Texture texture) => ImageService?.Release(texture);

    public static void InitImageFolders() => ImageService?.InitImageFolders();

    public static bool IsFullUrl(string? url) =>
        url?.Trim() is { } text
        && (text.StartsWith("http://", StringComparison.OrdinalIgnoreCase)
            || text.StartsWith("https://", StringComparison.OrdinalIgnoreCase));

    static string FullUrl(string? url, ImageType imageType) => IsFullUrl(url) ? url! : MapBaseDomain(imageType) + url;

    static string? MapBaseDomain(ImageType publicType) => publicType switch
    {
        ImageType.Story => CourseInstallConfig.StoryThumbBaseURL,
        ImageType.Lesson => CourseInstallConfig.LessonThumbBaseURL,
        ImageType.Game => CourseInstallConfig.GameThumbBaseURL,
        ImageType.Video => CourseInstallConfig.VideoThumbBaseURL,
        ImageType.Audio => CourseInstallConfig.AudioBookThumbBaseURL,
        ImageType.Category => CourseInstallConfig.CategoryThumbBaseURL,
        _ => "",
    };

    static InternalImageCategory MapToInternalCategory(ImageType publicType) =>
        Enum.IsDefined(publicType) ? (InternalImageCategory)publicType : InternalImageCategory.Default;
}
