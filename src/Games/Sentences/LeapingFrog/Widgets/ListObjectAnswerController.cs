namespace Pivran.Game.LeapingFrog;

/// <summary>The strip of islands and lily pads, which grows by one sentence at a time.</summary>
public sealed class ListObjectAnswerController : Component
{
    const float SizeLeapX = 520, Space = 50, PadDrop = 50, LargestFont = 120, LeastFont = 112;

    [Scene] SpaceLandController spaceStart, prefabSpace1, prefabSpace2, prefabSpaceEnd;
    [Scene] SceneObject pointMinX, pointMaxX, parentObjectMain;
    [Scene] LeapController prefabLeap;

    public SpaceLandController SpaceStartCurrent { get; set; }

    public SpaceLandController SpaceEndCurrent { get; private set; }

    /// <summary>The pads of the current sentence.</summary>
    public List<LeapController> ListAnswer { get; private set; } = [];

    public int CountAnswer => ListAnswer.Count;

    public void InitMap()
    {
        spaceStart.Owner.Position = pointMinX.Position;
        SpaceStartCurrent = spaceStart;
    }

    public void InstanceLeapAnswer(List<ButtonAnswer> listAnswer, bool miniturnEnd, int miniTurn)
    {
        var shore = SpaceStartCurrent.Owner.AnchoredPosition + new Vector2(SpaceStartCurrent.SizeX / 2 + Space, 0);
        ListAnswer.ForEach(pad => pad.FadeWord());
        ListAnswer = [];
        foreach (var answer in listAnswer)
        {
            var pad = prefabLeap.Copy(parentObjectMain);
            pad.Owner.AnchoredPosition = shore + new Vector2(SizeLeapX / 2, -PadDrop);
            pad.InitLeap(answer);
            ListAnswer.Add(pad);
            shore.X += SizeLeapX + Space;
        }

        ListAnswer.ConvertAll(pad => pad.TextAnswer).ShareSmallestSize(LargestFont, LeastFont);
        InstanceObject(miniturnEnd ? prefabSpaceEnd : miniTurn % 2 == 1 ? prefabSpace1 : prefabSpace2, shore);
    }

    public void HightLightTextAnswer(int index, bool isLit)
    {
        if (isLit) ListAnswer[index].HightLightText();
        else ListAnswer[index].SetOriginalText();
    }

    public Tween MoveNext(float x, float time) =>
        parentObjectMain.MoveAnchoredXTo(parentObjectMain.AnchoredPosition.X + x, time).Eased(Ease.Linear);

    /// <summary>How far the left island stands to the right of the left mark.</summary>
    public float GetOffsetStart() => pointMinX.ToLocal(SpaceStartCurrent.Owner.Position).X;

    /// <summary>How far the right island stands to the right of the right mark.</summary>
    public float GetOffsetEnd() => pointMaxX.ToLocal(SpaceEndCurrent.Owner.Position).X;

    /// <summary>How far the pad reaches beyond the right edge of the screen.</summary>
    public float OverhangOf(LeapController pad) => SizeLeapX / 2 + Space - pad.Owner.ToLocal(Screen.WorldRect.Max).X;

    void InstanceObject(SpaceLandController objectSpace, Vector2 shore)
    {
        SpaceEndCurrent = objectSpace.Copy(parentObjectMain);
        SpaceEndCurrent.Owner.AnchoredPosition = shore + new Vector2(SpaceEndCurrent.SizeX / 2, 0);
    }
}
