/// <summary>Water that arches from a nozzle to a target and splashes there. Its template is WaterJet.</summary>
public sealed class WaterJet : Component
{
    const float TIME_VANISH_WATER_ICON = 0.3f, Arch = 0.13f, Spread = 0.3f, Wobble = 0.05f, DropsPerSecond = 1.7f;
    const int Segments = 18;

    [Scene] SceneObject nozzle, target;

    /// <summary>They leave the nozzle as one and fan out.</summary>
    [Scene] List<Line> strands;

    /// <summary>They run along the jet, which makes it flow.</summary>
    [Scene] List<SceneObject> drops;

    [Scene] ParticleEffect splash;

    float reach, age;
    bool isOn;

    public bool IsFlowing => isOn;

    /// <summary>It is there at once, so that a short press counts too.</summary>
    public void AppearWaterAnim()
    {
        reach = 1;
        isOn = true;
        Owner.SetActive(true);
    }

    /// <summary>Shrinks back into the nozzle.</summary>
    public void DisappearWaterAnim() => isOn = false;

    protected override void OnLateFrame()
    {
        age += Clock.Delta;
        if (!isOn) reach = Math.Max(0, reach - Clock.Delta / TIME_VANISH_WATER_ICON);
        foreach (var (index, strand) in strands.Index())
        {
            strand.Points.Clear();
            for (var i = 0; i <= Segments; i++) strand.Points.Add(PointAt((float)i / Segments, Lane(index, strands.Count)));
        }

        foreach (var (index, drop) in drops.Index())
        {
            var along = (age * DropsPerSecond + (float)index / drops.Count) % 1;
            drop.Position = PointAt(along, 1.7f * Lane(index * 2 % 5, 5));
            drop.Scale = new(0.35f + 0.65f * along * reach);
        }

        splash.Owner.Position = PointAt(1, 0);
        if (IsFlowing) splash.Play();
        else splash.Stop(clear: reach == 0);
        if (!isOn && reach == 0) Owner.SetActive(false);
    }

    /// <summary>From -1 on one side of the jet to 1 on the other.</summary>
    static float Lane(int index, int count) => 2f * index / Math.Max(1, count - 1) - 1;

    Vector2 PointAt(float along, float lane)
    {
        var share = along * reach;
        var way = target.Position - nozzle.Position;
        var across = new Vector2(-way.Y, way.X) / Math.Max(1, way.Length());
        var fan = share * (lane * Spread + Wobble * MathF.Sin(share * 14 - age * 26 + lane * 3));
        return nozzle.Position + way * share + across * fan + new Vector2(0, 4 * Arch * Math.Abs(way.X) * share * (1 - share));
    }
}
