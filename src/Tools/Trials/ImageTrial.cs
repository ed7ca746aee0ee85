/*
 * Loads one picture after a delay and puts it on the Image beside it, unless the component is
 * disabled first. Clear cancels the load and destroys the sprite, both before a start and on
 * disabling.
 */
using Pivran.Game.Helper;

namespace Pivran.Support.ImageCache;

/// <summary>For developers: two seconds after its start, shows a story picture fetched through the image cache.</summary>
[Requires(typeof(Image))]
public sealed class Test : Component
{
    static readonly TaggedLog log = new("[SpriteLoader]");

    [Scene] public string path = "sample.png";

    CancellationTokenSource? loading;
    Sprite? sprite;

    protected override void OnStart()
    {
        Clear();
        Show((loading = new()).Token).Forget();
    }

    protected override void OnDisable() => Clear();

    async Task Show(CancellationToken token)
    {
        await Wait.Milliseconds(2000, token);
        try
        {
            var texture = await ImageHelper.GetImageAsync(path, 256, isPriority: false, ImageHelper.ImageType.Story);
            // The fetch is not given the token, so a cancelled load can still arrive here; it must
            // not set a sprite after Clear.
            if (!token.IsCancellationRequested)
                Owner.Require<Image>().Sprite = sprite = new Sprite(texture);
        }
        catch (Exception error)
        {
            if (!token.IsCancellationRequested)
                log.Warning($"Không thể tải ảnh {path}: {error.Message}");
        }
    }

    void Clear()
    {
        loading?.Cancel();
        loading?.Dispose();
        sprite?.Destroy();
        // Lets Clear run again, as a disposed source cannot be cancelled.
        loading = null;
        sprite = null;
    }
}
