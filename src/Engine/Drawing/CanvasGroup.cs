namespace Pivran.Engine;

/// <summary>
/// Fades everything on and below its object, and says whether it takes touches. The switches are independent.
/// </summary>
public sealed class CanvasGroup : Component
{
    [Scene] public float Alpha { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>How far the colours are washed out, from 0 to 1: the look of what takes no touch just now.</summary>
    [Scene] public float Paleness { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>Acts on controls only: switched off, they do nothing but still stop the touch.</summary>
    [Scene] public bool Interactable { get; set; } = true;

    /// <summary>Switched off, touches go through to what lies beneath.</summary>
    [Scene] public bool BlocksTouches { get; set; } = true;

    /// <summary>The next group upwards, as of the last <see cref="Scenery"/> pass.</summary>
    internal CanvasGroup? Outer { get; set; }

    internal float TotalAlpha => Alpha * (Outer?.TotalAlpha ?? 1);

    internal float TotalPaleness => Math.Max(Paleness, Outer?.TotalPaleness ?? 0);

    internal bool AllBlockTouches => BlocksTouches && (Outer?.AllBlockTouches ?? true);

    /// <summary>Whether no group on or above the object switches its controls off.</summary>
    public static bool AllowsInteraction(SceneObject? target) =>
        target is null
            || (target.Get<CanvasGroup>() is not { Enabled: true, Interactable: false } && AllowsInteraction(target.Parent));
}
