using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>
/// The mascot's layer, which scrolls exactly with the map: when the map comes to rest, Zur runs to the middle of the view.
/// All places are those of the map list's content.
/// </summary>
public sealed partial class CharacterZurController : Component, EventListener<AnimZurChannel>
{
    const float STOP_THREHOLD = 70, DISTANCE_CHAR_MOVE = 70;
    const float RunningSpeed = 750;

    [Scene] MapLessonController map;
    [Scene] RecycledList scrollMap;

    /// <summary>Holds Zur and the gate. A drag that begins on him moves the road.</summary>
    [Scene] SceneObject layer;

    /// <summary>As wide as one period of the road.</summary>
    [Scene] SceneObject blockRoad;
    [Scene] SceneObject[] listPostMove;
    [Scene] PostionZurInLesson[] postionZurInLessons;
    [Scene] AnimZurController animZurCtrl;

    MapRoad road;
    bool isScrolling;

    SceneObject Zur => animZurCtrl.Owner;

    public void OnMMEvent(AnimZurChannel request)
    {
        if (request is { Status: eAnimZurStatus.FlyIn, Data: int entered })
            FlyInLevel(entered);
        else if (request is { Status: eAnimZurStatus.FlyOut, Data: int left })
            FlyOutLevel(left);
        else if (request.Status == eAnimZurStatus.Idle)
            ReturnToIdle();
    }

    public void ActiveCharacter(bool isActive) => animZurCtrl.SetActiveCharacter(isActive);

    public void OnScrollValueChange(Vector2 position) =>
        layer.AnchoredPosition = new(position.X * (Owner.Width - layer.Width), 0);

    public void SetSizeContent(float size) => layer.Width = size;

    public void SetPosLeftZurCurrentLesson(int lessonIndex, float x)
    {
        StandAt(StandPointsOf(lessonIndex).PosLeft, x);
        animZurCtrl.SetAnimIdle();
    }

    public void StopZurMove()
    {
        Zur.KillTweens();
        animZurCtrl.SetAnimStop();
    }

    /// <summary>Sends Zur to the middle of the view, as after a scroll by hand: the next frame finds the map at rest.</summary>
    public void ScrollToPosDisplay() => isScrolling = true;

    protected override void OnWake() =>
        road = new([.. listPostMove.Select(waypoint => waypoint.AnchoredPosition)], blockRoad.Width);

    protected override void OnStart() => this.ObserverStartListening();

    protected override void OnFrame()
    {
        var isMoving = scrollMap.Area.Velocity.Length() >= STOP_THREHOLD;
        if (IsFlying || isMoving == isScrolling)
            return;

        isScrolling = isMoving;
        StopZurMove();
        if (!isMoving)
            MoveToPosDisplay();
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening();
        flight?.Cancel();
    }

    /// <summary>The x under the middle of the view.</summary>
    float GetPosZurDisplay() => scrollMap.ScrollPosition + Owner.Width / 2;

    PostionZurInLesson StandPointsOf(int lessonIndex) => postionZurInLessons[lessonIndex % MapLessonController.PlacesPerBlock];

    void StandAt(SceneObject standPoint, float lessonX) =>
        Zur.AnchoredPosition = standPoint.AnchoredPosition + new Vector2(road.StartOfPeriod(lessonX), 0);

    void Face(bool right) => animZurCtrl.SpineZur.Owner.Yaw = right ? 0 : 180;

    void MoveToPosDisplay()
    {
        var goal = GetPosZurDisplay();
        if (!road.IsWalkable || Math.Abs(goal - Zur.AnchoredPosition.X) < DISTANCE_CHAR_MOVE)
            return;

        SetPosZurBeforeMove();
        var start = Zur.AnchoredPosition;
        var path = road.Path(start.X, goal);
        var seconds = new SmoothPath([start, .. path]).Length / RunningSpeed;
        Face(right: goal >= start.X);
        animZurCtrl.SetAnimRun(() =>
            Zur.MoveAlong(path, seconds, Space.Anchored).Eased(Ease.Linear).OnComplete(animZurCtrl.SetAnimStop));
    }

    /// <summary>However far he was left behind, he runs in from just outside the view.</summary>
    void SetPosZurBeforeMove()
    {
        var left = scrollMap.ScrollPosition - Zur.Width;
        var right = scrollMap.ScrollPosition + Owner.Width + Zur.Width;
        var x = Zur.AnchoredPosition.X;
        if (x <= left || x >= right)
            Zur.AnchoredPosition = road.PointAt(Math.Clamp(x, left, right));
    }
}
