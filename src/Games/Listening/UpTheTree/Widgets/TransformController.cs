namespace Pivran.Game.ZezaDeVovo;

/// <summary>The game's words as they are arranged on the boughs, and the points between which the scene scrolls.</summary>
public sealed class TransformController : Component
{
    public const int COUNT_TURN_WORD = 3;

    public List<AudioClip?> ListAudioQuestion { get; set; } = [];

    /// <summary>The nests of each bough, from left to right.</summary>
    public List<List<DataAnswer>> ListMiniTurn { get; } = [];

    public Camera? UiCamera { get; set; }

    /// <summary>Five points from above the screen to below it, half a screen apart.</summary>
    public List<Vector2> PointListScroll { get; private set; } = [];

    public Vector2 PointTopZurIntro { get; private set; }

    public Vector2 PointTopNextIntro { get; private set; }

    public Vector2 Above => PointListScroll[0];

    public Vector2 TopEdge => PointListScroll[1];

    public Vector2 Centre => PointListScroll[2];

    public Vector2 BottomEdge => PointListScroll[3];

    public Vector2 Below => PointListScroll[4];

    public void CalculateScreenPoints()
    {
        PointTopZurIntro = ScreensUp(2);
        PointTopNextIntro = ScreensUp(1.5f);
        PointListScroll = [ScreensUp(1), ScreensUp(0.5f), ScreensUp(0), ScreensUp(-0.5f), ScreensUp(-1)];

        Vector2 ScreensUp(float count) => Screen.ToWorld(Screen.Size * new Vector2(0.5f, 0.5f + count), UiCamera);
    }

    /// <summary>The right nest never keeps its place from one bough to the next.</summary>
    public void GenerateRounds(List<ButtonAnswer> words)
    {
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
}
