namespace Pivran.Game.ZezaDeVovo;

/// <summary>The heights between which the scene moves, in half screens from the middle.</summary>
public enum ScrollPoint { TwoScreensBelow = -4, Below = -2, BottomEdge, Centre, TopEdge, Above, FarAbove, TwoScreensAbove }

/// <summary>The game's words as they are arranged on the boughs, and its heights on the screen.</summary>
public sealed class TransformController : Component
{
    public const int COUNT_TURN_WORD = 3;

    /// <summary>The seconds of one step up the tree.</summary>
    public const float TIME_MOVE = 1.5f;

    public List<AudioClip?> ListAudioQuestion { get; private set; } = [];

    /// <summary>The nests of each bough, from left to right.</summary>
    public List<List<DataAnswer>> ListMiniTurn { get; } = [];

    /// <summary>The right nest never keeps its place from one bough to the next.</summary>
    public void GenerateRounds(List<ButtonAnswer> words)
    {
        ListAudioQuestion = words.ConvertAll(word => word.AnswerAudio);
        ListMiniTurn.Clear();
        var previous = -1;
        foreach (var word in words.SelectMany(word => Enumerable.Repeat(word, COUNT_TURN_WORD)))
        {
            var nests = Chance.Shuffled(word.ListAnswerWrong.Select(text => new DataAnswer(text, IsCorrect: false)));
            previous = Chance.Pick([.. Enumerable.Range(0, nests.Count + 1).Where(place => place != previous)]);
            nests.Insert(previous, new DataAnswer(word.TextAnswer, IsCorrect: true));
            ListMiniTurn.Add(nests);
        }
    }

    public float HeightOf(ScrollPoint point) => Owner.WorldBounds.Center.Y + (int)point * Owner.WorldBounds.Height / 2;

    public void Place(SceneObject thing, ScrollPoint point) => thing.Position = thing.Position with { Y = HeightOf(point) };

    public Tween Step(SceneObject thing, ScrollPoint to, float seconds = TIME_MOVE, Ease ease = Ease.OutCubic) =>
        thing.MoveYTo(HeightOf(to), seconds).Eased(ease);

    public Tween Step(SceneObject thing, ScrollPoint from, ScrollPoint to, float seconds = TIME_MOVE, Ease ease = Ease.OutCubic)
    {
        Place(thing, from);
        return Step(thing, to, seconds, ease);
    }
}
