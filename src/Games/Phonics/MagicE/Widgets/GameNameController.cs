namespace Pivran.Game.MagicE;

public sealed class GameNameController : Component
{
    [Scene] TitleCard gameName;

    public void FadeGameName(float alpha) => gameName.FadeTo(alpha, 0.5f).Eased(Ease.Linear);
}
