using Pivran.Helper;

namespace Pivran.UI.Lesson;

/// <summary>A lesson's picture. Until it has come, or if it never does, the image shows a plain one.</summary>
public sealed class LessonThumbnail : Component
{
    static readonly TaggedLog log = new("[SpriteLoader]");

    [Scene] Image image;
    [Scene] Sprite placeholder;

    string? shownUrl;
    CancellationTokenSource? loading;

    public void Show(string url)
    {
        if (url == shownUrl && image.Sprite != placeholder)
            return;

        Cancel();
        shownUrl = url;
        image.Sprite = placeholder;
        if (string.IsNullOrEmpty(url))
            return;

        loading = new();
        Load(url, loading.Token).Forget();
    }

    public void Cancel()
    {
        loading?.Cancel();
        loading = null;
    }

    protected override void OnDestroy() => Cancel();

    async Task Load(string url, CancellationToken cancel)
    {
        try
        {
            await ThumbLessonHelper.Instance.LoadImageFromURLAsync(url, image, cancel);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.Warning($"Không thể tải ảnh {url}: {error.Message}");
        }
    }
}
