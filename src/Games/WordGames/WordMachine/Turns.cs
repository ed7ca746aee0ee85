namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>One turn.</summary>
/// <param name="Gap">The index of the sentence's word that is left out.</param>
/// <param name="GapWord">What fills the gap.</param>
/// <param name="GapMarks">The punctuation that follows it.</param>
public sealed record BERS02Data(
    TimedSentence Sentence, int Gap, string GapWord, string GapMarks, Sprite? ImageQuestion, List<GapAnswer> ListDataAnswer);

/// <param name="NameObject">The answer, the sentence or the picture that was tapped.</param>
public sealed record BERS02WordMachineClickStateEventData(string NameObject);

public sealed record BERS02WordMachineDragStateEventData(string NameObject);

public sealed record BERS02WordMachineDragDoneStateEventData(string NameObject);

public sealed record BERS02WordMachineInitStateData(BERS02Data Turn, int TurnNumber);

/// <param name="CurrentScale">That at which the answers fit the screen.</param>
public sealed record BERS02WordMachineIntroStateData(int TurnNumber, float CurrentScale);

public sealed record BERS02WordMachineClickStateData(BERS02WordMachineClickStateEventData EventData, BERS02Data Turn);

public sealed record BERS02WordMachineDragStateData(BERS02WordMachineDragStateEventData EventData);

/// <param name="DragWrongNumbers">The wrong drops before this one, since the hand last came because of them.</param>
public sealed record BERS02WordMachineDragDoneStateData(
    int CurrentTurn, int MaxTurn, int DragWrongNumbers, BERS02WordMachineDragDoneStateEventData EventData);

/// <param name="ClickNumbers">The taps in a row, on anything but the sentence and an answer that was not heard before.</param>
/// <param name="DragWrongNumbers">The wrong drops since the hand last came because of them.</param>
public sealed record BERS02WordMachineGuidingStateData(int ClickNumbers, int DragWrongNumbers);
