using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>The plug on a card's cable. It judges its own drop.</summary>
public sealed class BERV09PIBPowerPlug : DragPiece
{
    const float SnapSeconds = 0.1f;

    static readonly DropRule Rule = DropRule.AtLeast(8, ShareOf.Both);

    /// <summary>What of it comes to the middle of a socket.</summary>
    public static readonly Vector2 PluggedPivot = new(0.5f, 0.45f);

    [Scene] SceneObject pointFixedRope;
    [Scene] List<SceneObject> headPlugs;

    BERV09PIBRopeController rope;
    List<BERV09PIBPowerOutlet> powerOutlets;
    BERV09PIBDragConfig dragConfig;
    Vector2 currentPivot;

    /// <summary>The key of its pair.</summary>
    public int Index { get; private set; }

    /// <summary>From a press until a drop has been played out. The hand stays away meanwhile.</summary>
    public bool IsPlaying { get; set; }

    public bool Isplugged { get; set; }

    protected override bool FollowsFinger => false;

    public void InitData(BERV09PIBRopeController cable, List<BERV09PIBPowerOutlet> outlets, BERV09PIBDragConfig config, int key)
    {
        rope = cable;
        powerOutlets = outlets;
        dragConfig = config;
        Index = key;
        IsOpen = IsChosen = false;
        rope.InitData(pointFixedRope, this);
    }

    /// <summary>In a socket its prongs are hidden.</summary>
    public void ActiveHeadPlugs(bool isShown) => headPlugs.ForEach(head => head.SetActive(isShown));

    public void ResetPivotPlug() => Owner.SetPivot(currentPivot);

    /// <summary>Lets the rope pull the plug back under its card.</summary>
    public void OnShrinkingRope(bool isFailedDrop) => TriggerStateInput(BERV09PIBInput.ShrinkingRope, this, isFailedDrop);

    protected override void OnWake()
    {
        base.OnWake();
        currentPivot = Owner.Pivot;
    }

    protected override void OnPickUp()
    {
        IsPlaying = true;
        TriggerFinishState(BERV09PIBState.PlayGame, new(IsSkipGuiding: true, IsReplay: false));
        TriggerFinishState(BERV09PIBState.Playing);
        TriggerStateInput(BERV09PIBInput.Click, this);
    }

    protected override void OnCarry()
    {
        TriggerFinishState(BERV09PIBState.Playing);
        rope.FollowFinger();
        TriggerStateInput(BERV09PIBInput.Dragging);
    }

    protected override void OnDrop()
    {
        if (!WasCarried)
        {
            IsPlaying = false;
            TriggerFinishState(BERV09PIBState.PlayGame);
            return;
        }

        IsOpen = false;
        IsChosen = true;
        TriggerStateInput(BERV09PIBInput.UnDrag);

        var currentPowerOutlet = Rule.Best(this, powerOutlets);
        if (currentPowerOutlet is { IsUsed: false } && currentPowerOutlet.Index == Index)
        {
            OnCorrect(currentPowerOutlet, DestroyToken).Forget();
            return;
        }

        if (currentPowerOutlet is not null) PlayOver(dragConfig.sfxInCorrect);
        OnShrinkingRope(isFailedDrop: true);
        TriggerStateInput(BERV09PIBInput.DragUnMaching, this);
    }

    async Task OnCorrect(BERV09PIBPowerOutlet outlet, CancellationToken cancel)
    {
        outlet.IsUsed = true;
        TriggerStateInput(BERV09PIBInput.DragMaching, this);
        Owner.SetPivot(PluggedPivot);
        TriggerStateInput(BERV09PIBInput.RopeCorrect, this);
        await Owner.MoveTo(outlet.CenterGap.Position, SnapSeconds).Eased(Ease.InOutSine).Await(cancel);
        TriggerStateInput(BERV09PIBInput.RopeCorrectDone, this);

        Owner.MoveToFront();
        ActiveHeadPlugs(false);
        PlayOver(dragConfig.sfxCorrect);
        var spark = outlet.Spark(cancel);
        TriggerStateInput(BERV09PIBInput.StartBlinkLight, this);
        await Task.WhenAll(spark, Wait.Seconds(dragConfig.sfxCorrect.Length, cancel));

        IsPlaying = false;
        TriggerFinishState(++CurrentIndexCorrect < MaxDragCorrect ? BERV09PIBState.PlayGame : BERV09PIBState.NextTurnGame);
    }
}
