namespace Pivran.Benchmarks;

/// <summary>Three full-screen layers of scenery, 120 moving pictures, 3 skeletons, 2 particle effects and 20 texts.</summary>
static class BusyScene
{
    static readonly string Repository = Path.GetDirectoryName(SourceFolder.OfRepository())!;

    public static void Build()
    {
        Chance.Seed(1);
        Catalogue.Sources = new SourceFolder(Path.Combine(Repository, "src"));
        var canvas = new SceneObject("Busy").Add<Canvas>().Owner;
        var layers = Read("benchmarks/Frames", 3);
        var things = Read("library/words", 12);

        foreach (var layer in layers)
            new SceneObject(layer.Name, canvas) { Size = Screen.Size }.Add(new Image { Sprite = layer });
        for (var i = 0; i < 120; i++)
        {
            var thing = new SceneObject("Thing", canvas) { Size = new(120), AnchoredPosition = Somewhere() };
            thing.Add(new Image { Sprite = things[i % things.Length] });
            thing.MoveAnchoredTo(Somewhere(), 3).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack);
            thing.RotateTo(40, 1 + i % 3).Looped(Tween.Forever, LoopMode.ThereAndBack);
        }

        var zur = Catalogue.LoadNow<SkeletonData>("zur") ?? throw new InvalidOperationException("Zur's skeleton is missing.");
        for (var i = -1; i <= 1; i++)
            new SceneObject("Zur", canvas) { AnchoredPosition = new(i * 560, -460) }
                .Add(new SkeletonGraphic { Data = zur, Animation = i == 0 ? "idle" : "run" });

        new SceneObject("Confetti", canvas) { Size = Screen.Size }
            .Add(new ParticleEffect { Rate = 60, HeadStart = 2, Gravity = 300, Colors = [Color.Parse("#FF6B6B"), Color.White] });
        new SceneObject("Fountain", canvas)
            .Add(new ParticleEffect { Rate = 60, HeadStart = 2, Spin = new(-180, 180), Sprites = things[..1] });

        for (var i = 0; i < 20; i++)
        {
            var label = new SceneObject("Label", canvas) { Size = new(360, 80) };
            label.AnchoredPosition = new(i % 5 * 370 - 740, i / 5 * 240 - 300);
            label.Add(new Text { Value = $"I see a <b>{things[i % things.Length].Name}</b>." });
        }
    }

    static Vector2 Somewhere() => new(Chance.Range(-880f, 880f), Chance.Range(-460f, 460f));

    /// <summary>Decoded side by side, as the pictures of a loaded scene are.</summary>
    static Sprite[] Read(string folder, int count) =>
    [
        .. Directory.GetFiles(Path.Combine(Repository, folder), "*.svg", SearchOption.AllDirectories).Order().Take(count)
            .AsParallel().AsOrdered()
            .Select(file => Sprite.Decode(File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file))),
    ];
}
