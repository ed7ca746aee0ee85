using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;

namespace Pivran.XQ5.BERV09PlugInBulds;

public enum BERV09PIBTypeRope { Blue, Pink, Purple, Red }

/// <summary>A card's cable. Its tail follows the finger, and the plug hangs on its end.</summary>
public sealed class BERV09PIBRopeController : ChannelListener<BERV09PIBInputChanner>
{
    const float shrinkSpeed = 45, PlugPace = 40, PluggedHeight = 0.95f;
    const int SettlingSteps = 50;

    [Scene] Line lineRenderer;

    Rope rope;
    BERV09PIBPowerPlug? powerPlug;
    Phase phase;
    bool isSendEventShrinked;

    enum Phase { Resting, Roping, Plugging, Shrinking }

    [Scene] public BERV09PIBTypeRope TypeRope { get; set; }

    SceneObject UiPlug => powerPlug!.Owner;
    Vector2 Target => phase == Phase.Plugging ? UiPlug.Position * new Vector2(1, PluggedHeight) : powerPlug!.Finger;
    bool IsFingerInTopThird => Screen.FromWorld(powerPlug!.Finger).Y >= 2 * (int)Screen.Size.Y / 3;

    public void InitData(SceneObject pointFixed, BERV09PIBPowerPlug plug)
    {
        powerPlug = plug;
        phase = Phase.Resting;
        rope = new(pointFixed.Position);
        UiPlug.Position = rope.GetStableRopeEndPosition();
        DrawRope();
    }

    public void FollowFinger()
    {
        phase = Phase.Roping;
        Owner.MoveToFront();
    }

    public override void OnMMEvent(BERV09PIBInputChanner eventType)
    {
        if (powerPlug is null || eventType.Plug != powerPlug) return;
        switch (eventType.UserInput)
        {
            case BERV09PIBInput.ShrinkingRope:
                DebugPivran.Log(() => $"{UiPlug.Name} {Owner.Name}");
                isSendEventShrinked = eventType.IsFailedDrop;
                phase = Phase.Shrinking;
                break;
            case BERV09PIBInput.RopeCorrect:
                phase = Phase.Plugging;
                break;
            case BERV09PIBInput.RopeCorrectDone:
                Settle();
                break;
        }
    }

    protected override void OnFixedStep()
    {
        if (phase is Phase.Roping or Phase.Plugging) Simulate();
    }

    protected override void OnFrame()
    {
        if (phase == Phase.Resting) return;
        if (phase == Phase.Shrinking) ShrinkingRope();
        else rope.AdjustRopeLength(Target);
        if (phase == Phase.Roping) UpdateUIPosition();
        DrawRope();
    }

    void Simulate() => rope.Simulate(Target, IsFingerInTopThird, isPlugged: phase == Phase.Plugging);

    /// <summary>Draws the plug towards the rope's end.</summary>
    void UpdateUIPosition() =>
        UiPlug.Position = Vector2.Lerp(UiPlug.Position, rope.GetStableRopeEndPosition(), Math.Min(Clock.Delta * PlugPace, 1));

    void DrawRope()
    {
        lineRenderer.Points.Clear();
        lineRenderer.Points.AddRange(rope.Points);
    }

    /// <summary>It keeps this shape until the next turn.</summary>
    void Settle()
    {
        for (var step = 0; step < SettlingSteps; step++)
        {
            Simulate();
            rope.AdjustRopeLength(Target);
        }

        DrawRope();
        phase = Phase.Resting;
    }

    void ShrinkingRope()
    {
        UpdateUIPosition();
        rope.Shorten((int)MathF.Ceiling(shrinkSpeed * Clock.Delta));
        if (rope.Count > Rope.minSegments) return;
        UiPlug.Position = rope.GetStableRopeEndPosition();
        if (!rope.Straighten()) return;

        phase = Phase.Resting;
        powerPlug!.IsPlaying = false;
        if (!isSendEventShrinked) return;
        powerPlug.IsOpen = true;
        CurrentIndexWrong++;
        TriggerFinishState(BERV09PIBState.PlayGame);
    }
}
