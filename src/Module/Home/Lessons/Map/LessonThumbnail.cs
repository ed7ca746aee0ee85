using Pivran.Helper;

namespace Pivran.UI.Lesson;

/// <summary>A lesson's picture. Until it has come, or if it never does, the image shows a plain one.</summary>
public sealed class LessonThumbnail : Component
{
    static readonly TaggedLog log = new("[SpriteLoader]");

    [Scene] Image image;
    [Scene] Sprite placeholder;

    string? shownUrl;
    CancellationTokenSource? cancellationToken;

    public void Show(string url)
    {
        if (url == shownUrl && image.Sprite != placeholder)
            return;

        Cancel();
        shownUrl = url;
        image.Sprite = placeholder;
        if (string.IsNullOrEmpty(url))
            return;

        cancellationToken = new();
        Load(url, cancellationToken.Token).Forget();
    }

    public void Cancel()
    {
        cancellationToken?.Cancel();
        cancellationToken = null;
    }

    protected override void OnDestroy() => Cancel();

    async Task Load(string url, CancellationToken cancel)
    {
        try
        {
            await ThumbLessonHelper.Instance.LoadImageFromURLAsync(url, image, cancel);

            // Images of one lesson share a load, and it ends for all of them when the first is scrolled away.
            if (!cancel.IsCancellationRequested && image.Sprite == placeholder)
                await ThumbLessonHelper.Instance.LoadImageFromURLAsync(url, image, cancel);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.Warning($"Không thể tải ảnh {url}: {error.Message}");
        }
    }
}
