namespace Pivran.Tools.Widgets;

/// <summary>The finger draws lines. A sunbeam follows it, and so does a camera whose picture fills a lens.</summary>
public sealed class LinesWidgetScene : WidgetScene, IPressHandler, IDragHandler
{
    const int LensPixels = 360;

    readonly Dictionary<int, Line> strokeOfFinger = [];
    readonly List<Line> strokes = [];

    [Scene] List<Color> inks;
    [Scene] Line stroke;
    [Scene] Quad beam;
    [Scene] SceneObject sun;
    [Scene] Camera eye;
    [Scene] Image lens;

    public void OnPress(PointerEvent pointer)
    {
        var line = strokeOfFinger[pointer.PointerId] = stroke.Copy(stroke.Owner.Parent);
        line.Color = inks[strokes.Count % inks.Count];
        line.Owner.SetActive(true);
        strokes.Add(line);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        strokeOfFinger[pointer.PointerId].Points.Add(pointer.WorldPosition);
        eye.Owner.Position = Vector2.Clamp(pointer.WorldPosition, Owner.WorldBounds.Min, Owner.WorldBounds.Max);
        AimBeam();
    }

    protected override void OnStart()
    {
        lens.Texture = eye.Target = new RenderTexture(LensPixels, LensPixels);
        AimBeam();
    }

    protected override void OnDestroy() => eye.Target?.Destroy();

    void Wipe()
    {
        foreach (var line in strokes) line.Owner.Destroy();
        strokes.Clear();
        ZurDoes("correct");
    }

    void AimBeam()
    {
        var from = sun.LocalPosition;
        var way = (eye.Owner.LocalPosition - sun.LocalPosition) * 1.3f;
        var across = new Vector2(-way.Y, way.X);
        beam.Corners = [from - across * 0.03f, from + across * 0.03f, from + way + across * 0.2f, from + way - across * 0.2f];
    }
}
