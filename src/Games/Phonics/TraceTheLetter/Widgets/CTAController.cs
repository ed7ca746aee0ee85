namespace Pivran.Game.DivozUdiVovedi;

/// <summary>Keeps the spoken task of the turn.</summary>
public sealed class CTAController : Component
{
    public AudioClip? CtaQuestion { get; set; }
}
