namespace Pivran.Engine;

/// <summary>A picture for whoever draws a character: a row of moments for each of its animations.</summary>
public static class ContactSheet
{
    const int Moments = 10, Cell = 190, Heading = 26;
    const float Step = 1 / 60f;

    /// <summary>Far from anything else that is in the world.</summary>
    static readonly Vector2 Studio = new(0, -100_000);

    /// <summary>
    /// Draws a .skeleton file of the repository into a PNG file. False, with the reason in the log, if it cannot be read.
    /// </summary>
    public static bool Save(string skeletonFile, string pngFile, string[] names)
    {
        var path = Path.GetFullPath(skeletonFile);
        var sources = SourceFolder.OfRepository() is { } root ? new SourceFolder(root) : null;
        Catalogue.Sources = sources;
        var folder = sources != null && path.StartsWith(sources.Root) ? sources : new SourceFolder(Path.GetDirectoryName(path)!);
        if (folder.Load<SkeletonData>(Path.GetRelativePath(folder.Root, path).Replace('\\', '/')) is not { } data)
        {
            Log.Error($"{skeletonFile} is no skeleton that can be drawn.");
            return false;
        }
        File.WriteAllBytes(pngFile, DrawPng(data, names));
        return true;
    }

    /// <param name="names">Animations, and at most one skin; without animations, all of them.</param>
    static byte[] DrawPng(SkeletonData data, string[] names)
    {
        var skin = Array.Find(names, name => !data.HasAnimation(name) && data.FindSkin(name) != null);
        var rows = names.Where(name => name != skin).ToList();
        if (rows.Count == 0) rows.AddRange(data.Animations.Select(animation => animation.Name));
        var size = new Vector2(Moments * Cell, Math.Max(1, rows.Count) * (Cell + Heading));

        var sheet = new SceneObject("Contact sheet") { Position = Studio, Scale = Vector2.One / Screen.UnitsPerWorldUnit };
        var camera = sheet.Add(new Camera { Background = Color.Parse("#CDEBF7"), Target = new((int)size.X, (int)size.Y) });
        camera.HalfHeight = size.Y / 2 / Screen.UnitsPerWorldUnit;
        foreach (var (row, name) in rows.Index())
        {
            var top = size.Y / 2 - row * (Cell + Heading);
            var heading = new SceneObject(name, sheet) { Size = new(size.X, Heading), LocalPosition = new(0, top - Heading / 2) };
            heading.Add(new Text { Value = $"{name}  {data.FindAnimation(name)?.Duration} s", FontSize = 20 });
            for (var moment = 0; moment < Moments; moment++)
                Pose(sheet, new((moment + 0.5f) * Cell - size.X / 2, top - Heading - Cell / 2), moment, data, name, skin);
        }

        camera.Render();
        var png = camera.Target!.EncodePng();
        camera.Target.Destroy();
        sheet.DestroyNow();
        return png;
    }

    static void Pose(SceneObject sheet, Vector2 middle, int moment, SkeletonData data, string animation, string? skin)
    {
        var scale = 0.85f * Cell / Math.Max(data.Frame.Width, data.Frame.Height);
        var place = middle - (data.Frame.Center + new Vector2(0, 0.07f * data.Frame.Height)) * scale;
        var actor = new SceneObject("Moment", sheet) { Scale = new(scale), LocalPosition = place }
            .Add(new SkeletonGraphic { Data = data, Skin = skin, Animation = animation, Loop = false });
        for (var left = actor.DurationOf(animation) * moment / (Moments - 1); left > 0; left -= Step)
            actor.Advance(Math.Min(left, Step));
    }
}
