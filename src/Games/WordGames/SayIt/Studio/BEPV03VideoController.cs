namespace Pivran.Game.BEPV03;

/// <summary>Plays an item's video on the board.</summary>
public sealed class BEPV03VideoController : Component
{
    [Scene] SceneObject videoPlayerObj;
    [Scene] VideoPlayer videoPlayer;

    /// <summary>Covers the picture until the video has begun.</summary>
    [Scene] SceneObject mask;

    /// <summary>A video that cannot be played counts as over: the item can be spoken without it.</summary>
    public async Task PlayVideo(VideoClip clip, CancellationToken cancel)
    {
        videoPlayerObj.SetActive(true);
        mask.SetActive(true);
        videoPlayer.OpenClip(clip);
        videoPlayer.Play();
        await Wait.Until(() => videoPlayer.Texture is not null || !videoPlayer.HasControl, cancel);
        mask.SetActive(false);
        await Wait.Until(() => videoPlayer.IsFinished || !videoPlayer.HasControl, cancel);
        videoPlayer.Close();
        videoPlayerObj.SetActive(false);
    }
}
