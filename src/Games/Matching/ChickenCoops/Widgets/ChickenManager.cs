namespace Pivran.Game.RurazirAzEdor;

/// <summary>Owns the hens: the five of the opening chase, and those of the turn, of which six at most are in the yard.</summary>
public sealed class ChickenManager : Component
{
    const int MAX_CHICKEN_IN_TYPE = 5;
    const int LaneMiddle = 2, ExtraChickens = 2;
    const int MillisecondsBetweenLanes = 350, MillisecondsBetweenExtras = 300;
    const float ChaseSeconds = 3.5f, LargestFont = 66, LeastFont = 54;

    [Scene] SceneObject chickensIntro;

    /// <summary>One for each lane, and a last one for the foreground.</summary>
    [Scene] List<ChickenController> listChickenIntro;

    [Scene] List<ChickenController> templates;

    /// <summary>The end and the start of the chase through the foreground.</summary>
    [Scene] List<SceneObject> listPointLaneFive;

    /// <summary>The parents of each lane's hens. Each covers the canvas, so a place means the same in all.</summary>
    [Scene] List<SceneObject> laneContainers;

    readonly List<ChickenController> listChickenInGame = [];
    List<LanePoints> lanes = [];
    int chickenIndexUsed;

    ChickenController ChickenMiddle => listChickenIntro[LaneMiddle];

    IEnumerable<ChickenController> Bystanders => listChickenIntro.Take(lanes.Count).Where(hen => hen != ChickenMiddle);

    /// <summary>Those who have been put on a lane in this turn; the others are the reserve.</summary>
    IEnumerable<ChickenController> ChickensActive => listChickenInGame.Take(chickenIndexUsed);

    /// <summary>The child may take any.</summary>
    public bool AreOpen { get; private set; }

    public void SetLanes(List<LanePoints> all) => lanes = all;

    public void InitTransformLane()
    {
        ChickenMiddle.InitPoint(lanes[LaneMiddle], fromRight: true);
        foreach (var (place, hen) in Bystanders.Index())
            hen.InitPoint(lanes[listChickenIntro.IndexOf(hen)], fromRight: place % 2 == 1);
    }

    /// <summary>Lets in the hens of the opening whom Zur does not chase.</summary>
    public async Task Move(CancellationToken cancel)
    {
        foreach (var hen in Chance.Shuffled(Bystanders))
        {
            hen.MoveLoop(secondsPerLeg: 2.5f);
            await Wait.Milliseconds(MillisecondsBetweenLanes, cancel);
        }
    }

    public Route GetTransformMiddle() => new(lanes[LaneMiddle].OutsideRight, lanes[LaneMiddle].OutsideLeft);

    public Route GetTransformLaneFive() => new(listPointLaneFive[1], listPointLaneFive[0]);

    public void MoveChickenMiddle() => ChickenMiddle.Move(GetTransformMiddle(), ChaseSeconds);

    public void MoveChickenLaneFive() => listChickenIntro[^1].Move(GetTransformLaneFive(), ChaseSeconds);

    public void MoveLoopChickenMiddle() => ChickenMiddle.MoveLoop(ChaseSeconds);

    public void SetActiveFalseChickenIntro()
    {
        Tweens.KillUnder(chickensIntro);
        chickensIntro.SetActive(false);
    }

    public void SpawnChickenInGame(ChickenType type, string? text, AudioClip? audio)
    {
        var template = templates.First(hen => hen.Type == type);
        for (var i = 0; i < MAX_CHICKEN_IN_TYPE; i++)
        {
            var hen = template.Copy(Owner);
            hen.InitData(text, audio);
            listChickenInGame.Add(hen);
        }
    }

    /// <summary>One hen for each lane, from alternate sides, and then two more on the free halves of two lanes.</summary>
    public void InitLaneChickenAndPointStart()
    {
        listChickenInGame.ConvertAll(hen => hen.Word).ShareSmallestSize(LargestFont, LeastFont);
        listChickenInGame.Shuffle();
        AreOpen = true;
        var firstFromRight = Chance.Value > 0.5f;
        LetIn(laneDirection: [.. lanes.Select((_, index) => firstFromRight == (index % 2 == 0))]).Forget();
    }

    /// <summary>The next of the reserve, if there is one, takes the place of a hen who has gone home.</summary>
    public void AddNewChickenActive(ChickenController used)
    {
        used.Owner.KillTweens();
        TakeFromReserve((int)used.Lane - 1, used.IsFromRight)?.MoveLoop();
    }

    public void SetInteractableChickensActive(ChickenController? except, bool isOpen)
    {
        AreOpen = isOpen;
        ChickensActive.Where(hen => hen != except).SetOpen(isOpen);
    }

    public void DestroyChickensInGame()
    {
        foreach (var hen in listChickenInGame) hen.Owner.Destroy();
        listChickenInGame.Clear();
        chickenIndexUsed = 0;
    }

    public ChickenController GetNearestToMiddle() =>
        ChickensActive.Where(hen => hen.Owner.ActiveSelf).MinBy(hen => Math.Abs(hen.Owner.Position.X))!;

    async Task LetIn(List<bool> laneDirection)
    {
        var first = laneDirection.Select((fromRight, lane) => TakeFromReserve(lane, fromRight)).ToList();
        foreach (var hen in first)
        {
            hen?.MoveLoop();
            await Wait.Milliseconds(MillisecondsBetweenLanes, DestroyToken);
        }

        foreach (var lane in Chance.Shuffled(Enumerable.Range(0, lanes.Count)).Take(ExtraChickens))
        {
            TakeFromReserve(lane, !laneDirection[lane])?.MoveLoop();
            await Wait.Milliseconds(MillisecondsBetweenExtras, DestroyToken);
        }
    }

    ChickenController? TakeFromReserve(int laneIndex, bool fromRight)
    {
        if (chickenIndexUsed == listChickenInGame.Count) return null;
        var hen = listChickenInGame[chickenIndexUsed++];
        hen.Lane = (Lane)(laneIndex + 1);
        hen.Owner.SetParent(laneContainers[laneIndex]);
        hen.Owner.SetActive(true);
        hen.IsOpen = AreOpen;
        hen.InitPoint(lanes[laneIndex], fromRight);
        return hen;
    }
}
