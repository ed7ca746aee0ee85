using Pivran.Game.Helper;

namespace Pivran.Manager.Home;

/// <summary>The remote picture of a recycled tile. One that arrives after the tile has moved on is dropped.</summary>
public sealed class Thumbnail(Image image, Sprite? placeholder, ImageHelper.ImageType imageType, string logTag) : IDisposable
{
    readonly TaggedLog log = new(logTag);

    CancellationTokenSource? cancellationTokenSource;
    Sprite? createdSprite;

    /// <summary>What the log says of a picture that did not arrive.</summary>
    public string FailureText { get; init; } = "Error in downloading thumbnail image url";

    /// <summary>The picture that is shown, until the tile moves on; null while it is the placeholder.</summary>
    public Texture? Texture => createdSprite?.Texture;

    /// <summary>A unit is a pixel up to full HD; a finer display gets two.</summary>
    static int PixelsPerUnit => Device.DisplaySize.Y >= 1.5f * Screen.Height ? 2 : 1;

    /// <summary>Shows the placeholder, and the picture once it is there.</summary>
    public void Show(string? url)
    {
        Dispose();
        (image.Sprite, image.Color) = (placeholder, Color.White);
        if (!string.IsNullOrEmpty(url))
            LoadThumbnailAsync(url, (cancellationTokenSource = new()).Token).Forget();
    }

    public void Dispose()
    {
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        if (createdSprite is not null)
            ImageHelper.Release(createdSprite.Texture);
        createdSprite?.Destroy();
        (cancellationTokenSource, createdSprite) = (null, null);
    }

    async Task LoadThumbnailAsync(string url, CancellationToken bound)
    {
        try
        {
            var maxSize = (int)Math.Max(image.Owner.Width, image.Owner.Height) * PixelsPerUnit;
            var texture = await ImageHelper.GetImageAsync(url, maxSize, isPriority: false, imageType);
            if (bound.IsCancellationRequested)
                ImageHelper.Release(texture);
            else
                image.Sprite = createdSprite = new Sprite(texture);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException && !bound.IsCancellationRequested)
                log.Error($"{FailureText}: '{url}': {error.Message}");
        }
    }
}
