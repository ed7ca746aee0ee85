namespace Pivran.Game.ZerizOroRido;

/// <summary>The title.</summary>
public sealed class GameNameController : Component
{
    public void Fade(float alpha, float seconds) => Owner.Require<TitleCard>().FadeTo(alpha, seconds).Eased(Ease.Linear);
}
