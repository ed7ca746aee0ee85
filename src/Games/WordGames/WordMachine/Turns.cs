namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>One turn.</summary>
/// <param name="Gap">The index of the sentence's word that is left out.</param>
/// <param name="GapWord">What fills the gap.</param>
/// <param name="GapMarks">The punctuation that follows it.</param>
public sealed record BERS02Data(
    TimedSentence Sentence, int Gap, string GapWord, string GapMarks, Sprite? ImageQuestion, List<GapAnswer> ListDataAnswer);

public sealed record BERS02WordMachineInitStateData(BERS02Data Turn, int TurnNumber);

/// <param name="CurrentScale">That at which the answers fit the screen.</param>
public sealed record BERS02WordMachineIntroStateData(BERS02Data Turn, int TurnNumber, float CurrentScale);

public sealed record BERS02WordMachineClickStateData(BERS02Data Turn, string NameObject);

public sealed record BERS02WordMachineDragDoneStateData(BERS02Data Turn, bool IsLastTurn, string NameObject);

/// <param name="IsHintDue">This was the third tap, or the third wrong drop.</param>
public sealed record BERS02WordMachineGuidingStateData(bool IsHintDue);
