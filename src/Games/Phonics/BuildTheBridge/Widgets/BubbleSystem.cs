namespace Pivran.Game.BuildTheBridge;

public sealed class BubbleSystem : Component
{
    const int MillisecondsApart = 200;

    /// <summary>In the order of the word.</summary>
    readonly List<BubbleManager> listCurrentBubble = [];

    [Scene] List<BubblePositions> listPositions;
    [Scene] BubbleManager bubbleTemplate;

    /// <summary>Null for a word with too few or too many phonics.</summary>
    public BubblePositions? GetListPosition(int phonics) => listPositions.Find(layout => layout.Rectangles.Count == phonics);

    /// <summary>Makes the word's bubbles, hidden, at shuffled places.</summary>
    public void Init(List<Phonic> listBall)
    {
        listCurrentBubble.DestroyAll();
        foreach (var (ball, place) in listBall.Zip(Chance.Shuffled(GetListPosition(listBall.Count)!.Rectangles)))
        {
            var bubble = bubbleTemplate.Copy(Owner);
            bubble.Text = ball.Text;
            bubble.Owner.Position = place.Position;
            listCurrentBubble.Add(bubble);
        }
    }

    public async Task Appear(CancellationToken cancel)
    {
        foreach (var bubble in listCurrentBubble)
        {
            bubble.Appear();
            await Wait.Milliseconds(MillisecondsApart, cancel);
        }
    }

    public void SetEnableBubbleClick(bool isEnabled) => listCurrentBubble.SetOpen(isEnabled);

    public BubbleManager ChoseBubble(int phonic) => listCurrentBubble[phonic];

    /// <summary>Marks the right bubbles. Two with the same letters cannot be told apart, so either will do.</summary>
    public void Expect(int phonic) =>
        listCurrentBubble.ForEach(bubble => bubble.IsCorrect = bubble.Text == ChoseBubble(phonic).Text);

    /// <summary>Uses the bubble up as that phonic. If it was its twin, the twin's place in the word goes to the other.</summary>
    public void Pop(BubbleManager tapped, int phonic)
    {
        var expected = ChoseBubble(phonic);
        expected.ScaleTo(1, 0);
        listCurrentBubble[listCurrentBubble.IndexOf(tapped)] = expected;
        listCurrentBubble[phonic] = tapped;
        tapped.Owner.SetActive(false);
    }
}
