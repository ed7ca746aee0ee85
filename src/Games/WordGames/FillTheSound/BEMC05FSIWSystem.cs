/*
 * Registers the state objects under their enum names. ClickCorrect needs none, because the
 * navigator turns it into EndTurnGame.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BEMC05FSIWState.InitData, new BEMC05FSIWInitState());
        Add(BEMC05FSIWState.IntroGame, new BEMC05FSIWIntroState());
        Add(BEMC05FSIWState.PlayGame, new BEMC05FSIWPlayState());
        Add(BEMC05FSIWState.NextTurnGame, new BEMC05FSIWNextTurnState());
        Add(BEMC05FSIWState.ClickObject, new BEMC05FSIWClickState());
        Add(BEMC05FSIWState.EndTurnGame, new BEMC05FSIWEndTurnState());
    }
}
