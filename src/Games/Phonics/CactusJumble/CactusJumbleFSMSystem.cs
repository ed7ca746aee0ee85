/*
 * Registers the game's states under the names by which CactusJumbleManager goes to them, so each
 * name it uses needs an entry.
 */
namespace Pivran.Game.CactusJumble;

public sealed class CactusJumbleFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new CactusJumbleInitState());
        Add(StateName.Intro, new CactusJumbleIntroState());
        Add(StateName.GamePlay, new CactusJumbleGamePlayState());
        Add(StateName.EndGame, new CactusJumbleEndGameState());
    }
}
