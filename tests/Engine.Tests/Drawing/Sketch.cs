using System.Text;

namespace Pivran.Engine.Tests;

/// <summary>Small scenes of plain colours, and a check of what is seen.</summary>
static class Sketch
{
    public static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>200 x 100: red in the upper left quarter, green in the upper right, blue below.</summary>
    public static Sprite Flag() => Drawn("""
        <rect width="100" height="50" fill="#f00"/><rect x="100" width="100" height="50" fill="#0f0"/>
        <rect y="50" width="200" height="50" fill="#00f"/>
        """);

    public static Sprite Drawn(string content) =>
        Sprite.Decode(
            Encoding.UTF8.GetBytes($"""<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100">{content}</svg>"""));

    public static SceneObject NewCanvas(int order = 0) => new SceneObject("Canvas").Add(new Canvas { Order = order }).Owner;

    public static T Put<T>(this SceneObject parent, T component, float width = 400, float height = 400) where T : Component =>
        new SceneObject(typeof(T).Name, parent) { Size = new(width, height) }.Add(component);

    public static Image Box(this SceneObject parent, Color color, float size = 400) =>
        parent.Put(new Image { Color = color, TakesTouches = true }, size, size);

    /// <summary>The place counts from the middle of the screen.</summary>
    public static void Sees(this Stage stage, Color expected, float x = 0, float y = 0)
    {
        AssertNear(expected, stage.ColorAt(Screen.Width / 2 + x, Screen.Height / 2 + y));
        stage.ExpectNoErrors();
    }

    public static void AssertNear(Color expected, Color seen) => Assert.True(
        new Vector4(expected.R - seen.R, expected.G - seen.G, expected.B - seen.B, expected.A - seen.A).Length() < 0.05f,
        $"Expected {expected} but saw {seen}.");

    public static List<Graphic> Touched(float x = 0, float y = 0) => [.. Scenery.At(Screen.Size / 2 + new Vector2(x, y))];
}
