using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// A character held still at one moment, as a drawing for books and covers. Needs no world, and no main thread.
/// </summary>
public static class Portrait
{
    /// <param name="share">How far the animation has come, from 0 to 1.</param>
    /// <returns>In the character's units, y down, with the frame of its picture as the bounds.</returns>
    public static SKPicture Of(SkeletonData data, SkeletonAnimation animation, float share)
    {
        var skeleton = new Skeleton(data);
        skeleton.BeginTrack();
        skeleton.MixIn(animation, share, weight: 1);
        skeleton.ShowLooks(animation, share);
        skeleton.PlaceBones(0);

        using var recorder = new SKPictureRecorder();
        var frame = data.Frame;
        var mirror = Matrix3x2.CreateScale(1, -1);
        var canvas = recorder.BeginRecording(new(frame.Left, -frame.Top, frame.Right, -frame.Bottom));
        foreach (var bone in data.DrawOrder.Select(index => skeleton.Bones[index]))
        {
            if (skeleton.AttachmentOf(bone) is not var (sprite, area)) continue;
            using var restore = new SKAutoCanvasRestore(canvas);
            using var faded = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(bone.Alpha, 0, 1))) };
            if (bone.Alpha < 1) canvas.SaveLayer(faded);
            canvas.Concat((mirror * bone.Matrix * mirror).ToSkia());
            sprite.Texture.DrawInto(canvas, new(area.Left, -area.Top, area.Right, -area.Bottom));
        }
        return recorder.EndRecording();
    }
}
