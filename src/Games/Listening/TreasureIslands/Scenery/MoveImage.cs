namespace Pivran.Game.ZodaroviRizu;

/// <summary>A boat or a bird: it fades in as it sets out, and fades out before it arrives.</summary>
public class MoveImage : CrossingPiece
{
    protected virtual float MoveDuration => 16;

    /// <summary>The share of the way over which it appears.</summary>
    protected virtual float FadeIn => 0.3f;

    protected virtual float FadeOut => 0.3f;

    protected override Tween Cross()
    {
        var from = Owner.Position;
        Alpha = 0;
        return Tweens.Number(0, 1, MoveDuration, share =>
        {
            Owner.Position = Vector2.Lerp(from, pointEnd.Position, share);
            Alpha = Math.Min(1, Math.Min(share / FadeIn, (1 - share) / FadeOut));
        }).Eased(Ease.Linear);
    }
}

public class MoveCloud : MoveImage
{
    protected override float MoveDuration => 60;

    protected override float FadeIn => 0.05f;

    protected override float FadeOut => 0.2f;
}

public sealed class MoveCloud2 : MoveCloud
{
    protected override float MoveDuration => 65;
}
