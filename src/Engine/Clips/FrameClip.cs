using SkiaSharp;
using SkiaSharp.Skottie;

namespace Pivran.Engine;

/// <summary>
/// Plays a frame-based clip, once and only when it is told to. The clip hangs from the object's pivot: its frame spans
/// x from 0 to its width and y from 0 down to minus its height. Nothing shows before <see cref="Reload"/>.
/// </summary>
public sealed class FrameClip : AnimatedGraphic
{
    const int NoFrame = -1;

    Animation? animation;
    float frames;
    int drawnFrame = NoFrame;

    [Scene] public FrameClipData Data { get; set; }

    public Vector2 FrameSize => Data.Size;
    public bool IsLoaded => animation is not null;
    public bool IsPlaying { get; private set; }

    /// <summary>Holds the frame that it is at, and goes on from there.</summary>
    public bool IsPaused { get; set; }

    public int CurrentFrame => Math.Min((int)frames, Data.FrameCount - 1);

    /// <summary>It would look different from when it was last drawn.</summary>
    public bool HasChanged => IsLoaded && drawnFrame != CurrentFrame;

    protected internal override Rect? Bounds => new Rect(new Vector2(0, -FrameSize.Y), FrameSize);

    /// <param name="getResource">Gives the content of a picture that the clip names, or none.</param>
    public void Reload(Func<string, byte[]?> getResource)
    {
        Unload();
        animation = Data.Build(getResource);
        drawnFrame = NoFrame;
        if (animation is null) Log.Error($"[FrameClip] '{Owner.Name}' is no animation that can be played.");
    }

    /// <summary>Frees what was loaded. An object that was never active has no destroy hook to do it.</summary>
    public void Unload()
    {
        animation?.Dispose();
        animation = null;
    }

    public void GotoFrameAndPlay(int frame)
    {
        GotoFrameAndStop(frame);
        IsPlaying = true;
    }

    public void GotoFrameAndStop(int frame)
    {
        frames = Math.Clamp(frame, 0, Data.FrameCount - 1);
        IsPlaying = false;
    }

    public override void Advance(float seconds)
    {
        if (!IsPlaying || IsPaused) return;
        frames += seconds * Data.FrameRate;
        IsPlaying = frames < Data.FrameCount;
    }

    protected override void OnDestroy() => Unload();

    protected override void Draw(Painter painter)
    {
        if (animation is null) return;
        drawnFrame = CurrentFrame;
        painter.Push(Matrix3x2.CreateScale(1, -1));
        if (painter.Tint != Color.White) painter.Canvas.SaveLayer(painter.Brush(painter.Tint, null));
        painter.Canvas.DrawFrame(animation, drawnFrame, SKRect.Create(FrameSize.X, FrameSize.Y));
        painter.Pop();
    }
}
