namespace Pivran.Game.LeapingFrog;

/// <summary>The see-through word that travels with the hand.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] Text textGuiding;

    public void SetTextGuiding(Text word)
    {
        textGuiding.Value = word.Value;
        textGuiding.FontSize = word.FittedSize;
    }
}
