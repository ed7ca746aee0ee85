using Pivran.Game.Helper;

namespace Pivran.UI.Lesson;

/// <summary>The thumbnail on an activity's recycled card. It is hidden until the picture asked for last has come.</summary>
public sealed class ActivityPicture : Component
{
    const int LargestPicture = 1024;

    static readonly TaggedLog log = new("[SpriteLoader]");

    [Scene] Image image;

    int lastRequest;
    Sprite? createdSprite;

    public void Show(string? url, bool isStory)
    {
        Clear();
        Owner.SetActive(false);
        if (!string.IsNullOrEmpty(url))
            Load(url, isStory ? ImageHelper.ImageType.Story : ImageHelper.ImageType.Game, lastRequest).Forget();
    }

    protected override void OnDestroy() => Clear();

    void Clear()
    {
        lastRequest++;
        if (createdSprite is null)
            return;

        ImageHelper.Release(createdSprite.Texture);
        createdSprite.Destroy();
        image.Sprite = createdSprite = null;
    }

    async Task Load(string url, ImageHelper.ImageType kind, int request)
    {
        try
        {
            var texture = await ImageHelper.GetImageAsync(url, LargestPicture, isPriority: false, kind);
            if (request != lastRequest || this.IsMissing())
            {
                ImageHelper.Release(texture);
                return;
            }

            image.Sprite = createdSprite = new Sprite(texture);
            Owner.SetActive(true);
        }
        catch (Exception error)
        {
            log.Warning($"Không thể tải ảnh {url}: {error.Message}");
        }
    }
}
