namespace Pivran.Game.DAVIdovizev;

/// <summary>The title, which begins unseen.</summary>
public sealed class GameNameController : Component
{
    public void Fade(float alpha, float seconds) => Owner.Require<TitleCard>().FadeTo(alpha, seconds);

    protected override void OnWake() => Owner.Require<CanvasGroup>().Alpha = 0;
}
