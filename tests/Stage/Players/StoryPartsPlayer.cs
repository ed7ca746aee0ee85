using Pivran.Game.StoryElement;

namespace Pivran.Testing;

/// <summary>Looks at one picture again at the end, and then lets the game finish, which it does only when left alone.</summary>
[PlayerOf("StoryElement")]
public sealed class StoryPartsPlayer : GamePlayer
{
    bool hasLookedAgain;

    protected override void Move()
    {
        if (GameFSMSystem.Of(Game)?.CurrentStateName != "EndGame" || Game.GetInChildren<ShadowController>() is not null)
        {
            base.Move();
        }
        else if (!hasLookedAgain)
        {
            hasLookedAgain = true;
            base.Move();
        }
    }
}
