using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>One row of the wall, with a sentence on its bricks and a gap in it.</summary>
public sealed class BERS01Layer : Component
{
    const float DEFAULT_BRICK_WIDTH = 144, TextShare = 0.9f, LargestFont = 48;

    /// <summary>Among the wall's parts: in front of the row beneath it, and behind Zur.</summary>
    const int LandedIndex = 2;

    [Scene] List<BERS01Brick> bricks;
    [Scene] Text text;
    [Scene] SceneObject brickGroundTransform, answerPosTransform, upPos, downPos, beginPos;
    [Scene] DropTarget gap;
    [Scene] BERS01LayerSyncText syncText;
    [Scene] BrickLayerMoveText moveText;
    [Scene] BERS01LayerClickHandler clickHandler;
    [Scene] AudioClip brickAppear;

    readonly List<Text> listTextSpawn = [];
    Text gapText;

    public int IndexPlaceLearnBrick { get; private set; }

    /// <summary>The largest at which all its texts fit.</summary>
    public float FontSize => listTextSpawn.Select(label => label.FittedSize).Append(LargestFont).Min();

    /// <summary>How far it rises.</summary>
    public float DentaY => downPos.Position.Y - beginPos.Position.Y;

    bool IsGapOnLeft => (bricks.Count - 1) * 0.5f > IndexPlaceLearnBrick;

    /// <summary>Writes the sentence on the bricks and opens the gap. The layer waits under the ground.</summary>
    public void CalculateAndSpawn(BERS01PrepareStateData turn)
    {
        ClearText();
        ResetPos();

        var words = turn.SentenceWords;
        DebugPivran.Log(() => words.Count > bricks.Count ? "length lon hon" : "length nho hon bang");
        var runs = WallPlan.Of(words, turn.IndexWordLearnInSentence, bricks.Count);
        listTextSpawn.AddRange(runs.Select(Spawn));
        gapText = listTextSpawn[runs.FindIndex(run => run.IsGap)];
        IndexPlaceLearnBrick = runs.First(run => run.IsGap).FirstBrick;
        gap.Owner.Position = GetAnswerBrickPos();
        syncText.InitTextMesh(turn.Sentense, turn.CorrectAns, runs, listTextSpawn);
        SetStateLearnBrickAndText(false);
        SetBrickLeftAndRightImage(isGapOpen: true);
    }

    public void SetFontSize(float size)
    {
        foreach (var label in listTextSpawn)
        {
            label.AutoSize = false;
            label.FontSize = size;
        }
    }

    public void SetStateLearnBrickAndText(bool isShown)
    {
        gapText.Owner.SetActive(isShown);
        bricks[IndexPlaceLearnBrick].Owner.SetActive(isShown);
        gap.Owner.SetActive(!isShown);
    }

    /// <summary>A brick is rounded wherever it has no neighbour.</summary>
    public void SetBrickLeftAndRightImage(bool isGapOpen)
    {
        foreach (var (index, brick) in bricks.Index())
            brick.SetShape(roundedLeft: !IsLaid(index - 1), roundedRight: !IsLaid(index + 1));

        bool IsLaid(int index) => index >= 0 && index < bricks.Count && !(isGapOpen && index == IndexPlaceLearnBrick);
    }

    /// <summary>Rises behind the row at that height, flies up, lands on it, and is read.</summary>
    /// <param name="picksUpPivran">Zur stands on that row, instead of rising with this one from the start.</param>
    public async Task Appear(float previousHeight, bool picksUpPivran)
    {
        Owner.MoveToBack();
        await Owner.MoveYTo(previousHeight, 0.5f).Eased(Ease.Flash).Await(DestroyToken);
        if (picksUpPivran) BERS01Event.Command(PivranCommand.Follow);
        BERS01Event.Command(PivranCommand.Wow);
        await Owner.MoveYTo(upPos.Position.Y, 0.7f).Await(DestroyToken);
        if (!picksUpPivran) BERS01Event.Command(PivranCommand.ChangeLayer);
        Owner.SiblingIndex = LandedIndex;
        await Owner.MoveYTo(downPos.Position.Y, 0.5f).Eased(Ease.Flash).Await(DestroyToken);
        await PlayAudioHelper.PlayAudio(brickAppear, DestroyToken);
        SyncText(BERS01Status.begin);
        BERS01Event.Command(PivranCommand.NotFollow);
    }

    public void BackOriginalPos() => Owner.MoveYTo(beginPos.Position.Y, 0.5f).Eased(Ease.Flash);

    /// <summary>The point on top of that brick.</summary>
    public Vector2 GetMovingPosition(int brick) => new(bricks[brick].Owner.Position.X, brickGroundTransform.Position.Y);

    public Vector2 GetAnswerBrickPos() => bricks[IndexPlaceLearnBrick].Owner.Position;

    public Vector2 GetAnswerPos() => GetAnswerBrickPos() with { Y = answerPosTransform.Position.Y };

    public Vector2 GetAnswerFlyPos() => GetMovingPosition(IndexPlaceLearnBrick);

    public DropTarget GetAnswerFly() => gap;

    /// <summary>The end of the wall that is further from the gap.</summary>
    public int GetBrickPivran() => IsGapOnLeft ? bricks.Count - 1 : 0;

    /// <summary>The brick beside the gap, on the side of that end.</summary>
    public int GetIndexBrickPivranSmash() => IndexPlaceLearnBrick + (IsGapOnLeft ? 1 : -1);

    public void SyncText(BERS01Status status) => syncText.Sync(status);

    public void StopSyncText() => syncText.StopSync();

    public void SetSyncTextCanClick(bool canClick) => clickHandler.IsOpen = canClick;

    public void MoveText(float seconds) => moveText.Gather(listTextSpawn, LargestFont, seconds);

    public void FadeText(float seconds)
    {
        foreach (var label in listTextSpawn) label.FadeTo(0, seconds);
        moveText.Withdraw();
    }

    void ClearText()
    {
        foreach (var old in listTextSpawn) old.Owner.Destroy();
        listTextSpawn.Clear();
    }

    void ResetPos()
    {
        Owner.Position = Owner.Position with { Y = beginPos.Position.Y };
        foreach (var brick in bricks) brick.Owner.SetActive(true);
    }

    Text Spawn(BrickRun run)
    {
        var label = text.Copy(Owner);
        label.Value = string.Join(' ', run.Words);
        label.Owner.Width = TextShare * DEFAULT_BRICK_WIDTH * run.BrickCount;
        label.Owner.Position =
            (bricks[run.FirstBrick].Owner.Position + bricks[run.FirstBrick + run.BrickCount - 1].Owner.Position) / 2;
        return label;
    }
}
