namespace Pivran.GameSheet;

/// <summary>Lays moments out in rows, each with its number, time and state, and what led to it.</summary>
static class Sheet
{
    public const int Capacity = 20;

    const int Columns = 4, Gap = 8, Heading = 26, Caption = 44, MostEvents = 14;

    static readonly Vector2 Picture = new(480, 270), Cell = Picture + new Vector2(Gap, Heading + Caption + Gap);

    public static void Save(List<Moment> moments, string png)
    {
        if (moments.Count == 0) return;
        var folder = Path.ChangeExtension(Path.GetFullPath(png), null);
        foreach (var (index, moment) in moments.Index())
        {
            Files.Write($"{folder}-{index + 1:00}.png", moment.Picture.EncodePng());
            Console.WriteLine($"{Title(index, moment)}: {string.Join(", ", moment.Events)}");
        }

        foreach (var root in World.Roots.ToArray()) root.SetActive(false);
        var size = Cell * new Vector2(Columns, (moments.Count + Columns - 1) / Columns);
        var sheet = new SceneObject("Sheet") { Scale = Vector2.One / Screen.UnitsPerWorldUnit };
        foreach (var (index, moment) in moments.Index())
        {
            var top = new Vector2((index % Columns + 0.5f) * Cell.X - size.X / 2, size.Y / 2 - index / Columns * Cell.Y);
            Row(ref top, Heading).Add(new Text { Value = Title(index, moment), FontSize = 19, Bold = true });
            Row(ref top, Picture.Y).Add(new Image { Texture = moment.Picture });
            var caption = string.Join(", ", moment.Events.TakeLast(MostEvents));
            Row(ref top, Caption).Add(new Text { Value = caption, FontSize = 16, AutoSize = true, MinFontSize = 10 });
        }

        var camera = sheet.Add(new Camera { Background = Color.White, Target = new((int)size.X, (int)size.Y) });
        camera.HalfHeight = size.Y / 2 / Screen.UnitsPerWorldUnit;
        camera.Render();
        Files.Write(Path.GetFullPath(png), camera.Target!.EncodePng());

        SceneObject Row(ref Vector2 top, float height)
        {
            var middle = top - new Vector2(0, height / 2);
            top.Y -= height;
            return new SceneObject("Row", sheet) { Size = new(Picture.X, height), LocalPosition = middle };
        }
    }

    static string Title(int index, Moment moment) => $"{index + 1}.  {moment.Seconds:0.0} s  {moment.State}";
}
