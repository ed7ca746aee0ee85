namespace Pivran.Game.HowMany;

/// <param name="Question">The name of the kind that is counted.</param>
/// <param name="AudioAnswer">The right number, spoken.</param>
/// <param name="Answers">The four numbers that are offered.</param>
public sealed record Turn(
    string Question, AudioClip? AudioQuestion, int AnswerCorrect, AudioClip AudioAnswer, List<Fruit> ListFruit,
    List<int> Answers);

/// <summary>One kind of thing on the cloth.</summary>
public sealed record Fruit(Sprite? ImageFruit, int Quantity, AudioClip? AudioFruit, int WordId);

public sealed record InitStateData(Turn DataTurn);
