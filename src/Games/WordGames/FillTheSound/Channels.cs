/*
 * Defines the game's states and inputs and the two events that carry them between the buttons, the
 * listener and the navigator.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

public enum BEMC05FSIWState
{
    InitData, IntroGame, PlayGame, ClickObject, ClickCorrect, SendEventCorrect, ClickWrong, NextTurnGame, EndTurnGame, FinishGame,
}

public enum BEMC05FSIWUserInput { ClickAnswer, ClickQuestion, Dragging, UnDrag, MatchDrag }

/// <summary>
/// The type of Data depends on EventName, and the navigator checks or casts it when it routes the
/// request.
/// </summary>
public readonly record struct BEMC05FSIWDataChanner(BEMC05FSIWState EventName, object? Data) : IStateRequest<BEMC05FSIWState>;

public readonly record struct BEMC05FSIWInputChanner(BEMC05FSIWUserInput UserInput, SceneObject Data);
