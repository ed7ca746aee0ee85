using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// Shows the children only where the object's own graphic is: inside a panel, or as far as a picture is opaque.
/// </summary>
public sealed class Mask : Clip
{
    /// <summary>Whether the graphic that gives the shape is drawn itself.</summary>
    [Scene] public bool ShowGraphic { get; set; } = true;

    /// <summary>The graphic, where its shape can only be had by drawing it.</summary>
    Graphic? Stencil =>
        Owner.Get<Graphic>() is { Enabled: true } graphic and not (Panel or Image { Sprite: null }) ? graphic : null;

    internal override void Begin(Painter painter)
    {
        if (Owner.Get<Panel>() is { Enabled: true } panel) painter.Canvas.ClipRoundRect(panel.Face, antialias: true);
        else base.Begin(painter);
        if (Stencil is not null) painter.Canvas.SaveLayer();
    }

    internal override void End(Painter painter)
    {
        if (Stencil is not { } stencil) return;
        var cut = painter.Brush(Color.White);
        cut.BlendMode = SKBlendMode.DstIn;
        painter.Canvas.SaveLayer(cut);
        painter.Draw(stencil, Color.White);
    }
}
