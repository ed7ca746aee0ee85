namespace Pivran.Engine;

/// <summary>
/// An orthographic view of the world around its object, drawn into a texture. The main one only stands for the screen.
/// </summary>
public sealed class Camera : Component
{
    static readonly List<Camera> live = [];
    static Camera? main;

    /// <summary>Looks at the world origin and sees exactly the screen. Moving it moves nothing there.</summary>
    public static Camera Main => main = main.OrNull() ?? new SceneObject("Main Camera") { KeepAcrossScenes = true }.Add<Camera>();

    /// <summary>Half of the height that the camera sees, in world units.</summary>
    [Scene] public float HalfHeight { get; set; } = Screen.WorldRect.Height / 2;

    [Scene] public Color Background { get; set; } = Color.Clear;

    /// <summary>Drawn into before every frame while the camera is live.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>What the camera sees, in world units.</summary>
    public Rect View
    {
        get
        {
            var size = Pixels * (2 * HalfHeight / Pixels.Y);
            return new Rect(Owner.Position - size / 2, size);
        }
    }

    /// <summary>What the screen shows where nothing is drawn: the background of a camera that fills no texture.</summary>
    internal static Color ScreenBackground =>
        live.Find(static camera => camera is { Target: null, Background.A: > 0 })?.Background ?? Color.Black;

    Vector2 Pixels => Target?.Size ?? Screen.Size;

    public Vector2 ScreenToWorld(Vector2 screenPoint) => View.PointAt(screenPoint / Pixels);

    public Vector2 WorldToScreen(Vector2 worldPoint) => (worldPoint - View.Min) / View.Size * Pixels;

    /// <summary>Draws the view into <see cref="Target"/> now.</summary>
    public void Render() => Target.OrNull()?.Render(View, Background);

    internal static void RenderTargets()
    {
        for (var i = 0; i < live.Count; i++) live[i].Render();
    }

    protected override void OnEnable() => live.Add(this);

    protected override void OnDisable() => live.Remove(this);
}
