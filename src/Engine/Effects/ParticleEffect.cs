namespace Pivran.Engine;

/// <summary>
/// Emits small pictures inside the object's rectangle, which fly, turn and fade. A pair of numbers is a range to pick from.
/// </summary>
public sealed class ParticleEffect : AnimatedGraphic
{
    const int MostParticles = 1000;
    const float GrowingShare = 0.12f, FadingShare = 0.3f, LongestHeadStart = 60;

    /// <summary>Apart from <see cref="Chance"/>: decoration must not change which answer a game draws.</summary>
    static Random dice = new(1);

    readonly List<Particle> particles = [];
    float age, owed;

    static ParticleEffect() => Runtime.OnReset(() => dice = new(1));

    /// <summary>Each particle takes one; without any they are round dots.</summary>
    [Scene] public Sprite[] Sprites { get; set; } = [];

    [Scene] public Color[] Colors { get; set; } = [];

    /// <summary>Plays whenever its object is shown.</summary>
    [Scene] public bool AutoPlay { get; set; } = true;

    /// <summary>How many are emitted at once at the start, and how many in each second.</summary>
    [Scene] public int Burst { get; set; }

    [Scene] public float Rate { get; set; }

    /// <summary>How long it emits; without one, until it is stopped.</summary>
    [Scene] public float? Duration { get; set; }

    /// <summary>Seconds that it has already run when it starts: a sky that is full from the first frame.</summary>
    [Scene] public float HeadStart { get; set; }

    [Scene] public Vector2 Life { get; set; } = new(1, 1.5f);
    [Scene] public Vector2 Width { get; set; } = new(16, 32);
    [Scene] public Vector2 Speed { get; set; } = new(100, 300);

    /// <summary>Degrees against the clock from the right: 90 is up.</summary>
    [Scene] public Vector2 Direction { get; set; } = new(0, 360);

    /// <summary>Degrees a second.</summary>
    [Scene] public Vector2 Spin { get; set; }

    /// <summary>Units a second squared, downwards.</summary>
    [Scene] public float Gravity { get; set; }

    /// <summary>How quickly the air slows them; about 2 for paper.</summary>
    [Scene] public float Drag { get; set; }

    /// <summary>How far they drift from side to side.</summary>
    [Scene] public float Sway { get; set; }

    /// <summary>Flips them over and over, like falling paper.</summary>
    [Scene] public bool Flutter { get; set; }

    public bool IsEmitting { get; private set; }

    public int Count => particles.Count;

    public bool IsPlaying => IsEmitting || Count > 0;

    /// <summary>Starts this effect and those below it, unless they are emitting already.</summary>
    public void Play()
    {
        foreach (var effect in Owner.GetAllInChildren<ParticleEffect>(includeInactive: true)) effect.Begin();
    }

    /// <summary>Stops emitting, here and below. Particles in the air live on unless they are cleared.</summary>
    public void Stop(bool clear = false)
    {
        foreach (var effect in Owner.GetAllInChildren<ParticleEffect>(includeInactive: true)) effect.Halt(clear);
    }

    public override void Advance(float seconds)
    {
        var slowing = MathF.Exp(-Drag * seconds);
        for (var i = 0; i < particles.Count; i++)
        {
            var particle = particles[i];
            particle.Age += seconds;
            particle.Velocity = (particle.Velocity - new Vector2(0, Gravity * seconds)) * slowing;
            particle.Position += particle.Velocity * seconds;
            particles[i] = particle;
        }
        particles.RemoveAll(static particle => particle.Age >= particle.Life);

        if (!IsEmitting) return;
        age += seconds;
        for (owed = Math.Min(owed + Rate * seconds, MostParticles); owed >= 1; owed--) Emit();
        IsEmitting = Rate > 0 && !(age >= Duration);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (AutoPlay) Begin();
    }

    protected override void OnDisable() => Halt(clear: true);

    protected override void Draw(Painter painter)
    {
        foreach (var particle in particles)
        {
            var share = particle.Age / particle.Life;
            var wave = particle.Phase + particle.Age;
            var width = particle.Width * Math.Min(1, share / GrowingShare);
            var color = painter.Tint * particle.Color;
            color = color.WithAlpha(color.A * Math.Min(1, (1 - share) / FadingShare));

            painter.Push(Matrix3x2.CreateScale(Flutter ? MathF.Cos(wave * 7) : 1, 1)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Spin * wave))
                * Matrix3x2.CreateTranslation(particle.Position + new Vector2(Sway * MathF.Sin(wave * 2), 0)));
            if (particle.Sprite is { } sprite)
            {
                // Drawn at one size and scaled by the matrix, so that all share one raster.
                var size = sprite.Size * Width.Y / sprite.Size.X;
                painter.Push(Matrix3x2.CreateScale(width / size.X));
                painter.DrawSprite(sprite, new Rect(-size / 2, size), color);
                painter.Pop();
            }
            else
                painter.Canvas.DrawCircle(default, width / 2, painter.Brush(color));
            painter.Pop();
        }
    }

    static float Within(Vector2 range) => float.Lerp(range.X, range.Y, dice.NextSingle());

    void Begin()
    {
        if (IsEmitting) return;
        IsEmitting = true;
        age = 0;
        owed = 0;
        for (var i = 0; i < Math.Min(Burst, MostParticles); i++) Emit();
        var headStart = Math.Min(Math.Min(HeadStart, Life.Y), LongestHeadStart);
        for (var run = 0f; run < headStart; run += Clock.LongestFrame) Advance(Clock.LongestFrame);
    }

    void Halt(bool clear)
    {
        IsEmitting = false;
        if (clear) particles.Clear();
    }

    void Emit()
    {
        if (particles.Count >= MostParticles) return;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Within(Direction)));
        particles.Add(new()
        {
            Position = Owner.Rect.PointAt(new(dice.NextSingle(), dice.NextSingle())),
            Velocity = new Vector2(cos, sin) * Within(Speed),
            Life = Within(Life),
            Width = Within(Width),
            Spin = Within(Spin),
            Phase = Within(new(0, 10)),
            Sprite = Sprites.Length > 0 ? Sprites[dice.Next(Sprites.Length)] : null,
            Color = Colors.Length > 0 ? Colors[dice.Next(Colors.Length)] : Color.White,
        });
    }

    struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Width, Spin, Phase;
        public Sprite? Sprite;
        public Color Color;
    }
}
