using Pivran.Game.Helper;

namespace Pivran.Manager.Home;

/// <summary>The remote picture of a recycled tile. One that arrives after the tile has moved on is dropped.</summary>
public sealed class Thumbnail(Image image, Sprite? placeholder, ImageHelper.ImageType imageType, string logTag) : IDisposable
{
    readonly TaggedLog log = new(logTag);

    CancellationTokenSource? cancellationTokenSource;
    Sprite? createdSprite;
    string? failedUrl;

    /// <summary>What the log says of a picture that did not arrive.</summary>
    public string FailureText { get; init; } = "Error in downloading thumbnail image url";

    /// <summary>The picture that is shown, until the tile moves on; null while it is the placeholder.</summary>
    public Texture? Texture => createdSprite?.Texture;

    /// <summary>A unit is a pixel up to full HD; a finer display gets two.</summary>
    static int PixelsPerUnit => Device.DisplaySize.Y >= 1.5f * Screen.Height ? 2 : 1;

    /// <summary>
    /// Shows the picture once it is there. Until then stands what another screen has shown of it, or else the placeholder.
    /// </summary>
    public void Show(string? url)
    {
        Dispose();
        image.Sprite = placeholder;
        image.Color = Color.White;
        if (string.IsNullOrEmpty(url))
            return;
        if (ImageHelper.GetAtHand(url, imageType) is { } other)
            ShowTexture(other);
        LoadThumbnailAsync(url, (cancellationTokenSource = new()).Token).Forget();
    }

    /// <summary>
    /// Asks again for a picture that has failed to come, for whenever the image is seen anew: the server may have been away.
    /// </summary>
    public void Retry()
    {
        if (failedUrl is not null)
            Show(failedUrl);
    }

    public void Dispose()
    {
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        cancellationTokenSource = null;
        failedUrl = null;
        DropSprite();
    }

    void ShowTexture(Texture texture)
    {
        DropSprite();
        image.Sprite = createdSprite = new Sprite(texture);
    }

    void DropSprite()
    {
        if (createdSprite is not null)
            ImageHelper.Release(createdSprite.Texture);
        createdSprite?.Destroy();
        createdSprite = null;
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
                ShowTexture(texture);
        }
        catch (Exception error)
        {
            if (error is OperationCanceledException || bound.IsCancellationRequested)
                return;

            failedUrl = url;
            log.Error($"{FailureText}: '{url}': {error.Message}");
        }
    }
}
