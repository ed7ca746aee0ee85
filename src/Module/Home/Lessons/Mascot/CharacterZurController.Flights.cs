using PivranBase.Observer;

namespace Pivran.UI.Lesson;

// Through the magic gate into a lesson, and out again.
public sealed partial class CharacterZurController
{
    const string GateTemplate = "SpineOpenGate";

    /// <summary>The opacity of the dark mask over the land while Zur flies.</summary>
    const float Dusk = 0.5f;

    /// <summary>From the lesson's node.</summary>
    static readonly Vector2 GateOffset = new(0, -77.5f), FirstStopOffset = new(0, -286);

    [Scene] Image maskBlack, maskWhite;
    [Scene] SceneObject effectGateParent;

    EffectOpenGate? effectOpenGateCtrl;
    CancellationTokenSource? flight;

    public bool IsFlying { get; private set; }

    static Tween Fade(Image mask, float from, float to, float seconds)
    {
        mask.Owner.SetActive(true);
        mask.Alpha = from;
        return mask.FadeTo(to, seconds).Eased(Ease.Linear);
    }

    void FlyInLevel(int lessonIndex)
    {
        if (IsFlying)
            return;

        EndFlight();
        IsFlying = true;
        scrollMap.Area.StopMovement();
        StopZurMove();
        flight = new();
        OpenGate(map.PositionOf(lessonIndex), flight.Token).Forget();
    }

    async Task OpenGate(Vector2 lesson, CancellationToken cancel)
    {
        effectOpenGateCtrl = await MapTemplate.Create<EffectOpenGate>(GateTemplate, effectGateParent, cancel);
        Face(right: lesson.X >= Zur.AnchoredPosition.X);
        animZurCtrl.SetAnimFlyInLesson(() => FlyThroughGate(lesson));
        Fade(maskBlack, 0, Dusk, 0.1f);

        // The lesson starts without its gate too.
        if (effectOpenGateCtrl is null)
        {
            FadeToWhite();
            return;
        }

        effectOpenGateCtrl.Owner.AnchoredPosition = lesson + GateOffset;
        effectOpenGateCtrl.SetAnimOpenGate(FadeToWhite);
    }

    void FlyThroughGate(Vector2 lesson) =>
        Zur.MoveAnchoredTo(lesson + FirstStopOffset, 0.3f).Eased(Ease.Linear).OnComplete(() =>
        {
            animZurCtrl.SetAnimRotation();
            Zur.ScaleTo(0, 0.4f).Eased(Ease.Linear);
            Zur.MoveAnchoredTo(lesson + GateOffset, 0.4f).Eased(Ease.Linear);
        });

    void FadeToWhite() => Fade(maskWhite, 0, 1, 1.5f).OnComplete(() =>
    {
        IsFlying = false;
        ObserverManager.TriggerEvent(new AnimZurChannel(eAnimZurStatus.FlyInComplete));
    });

    void FlyOutLevel(int lessonIndex)
    {
        EndFlight();
        IsFlying = true;
        var block = lessonIndex / MapLessonController.PlacesPerBlock;
        if (scrollMap.ViewOf(block) is null)
            scrollMap.JumpTo(block);

        StandAt(StandPointsOf(lessonIndex).PosCenter, map.PositionOf(lessonIndex).X);
        Fade(maskBlack, Dusk, 0, 0.7f).OnComplete(() => maskBlack.Owner.SetActive(false));
        animZurCtrl.SetAnimFlyOutLesson(() =>
        {
            IsFlying = false;
            animZurCtrl.SetAnimIdle();
        });
    }

    void ReturnToIdle()
    {
        EndFlight();
        Face(right: true);
        animZurCtrl.SetAnimIdle();
    }

    /// <summary>The tab can be left at any moment of a flight, and nothing of it may be there on the return.</summary>
    void EndFlight()
    {
        flight?.Cancel();
        IsFlying = isScrolling = false;
        effectOpenGateCtrl?.Owner.DestroyNow();
        effectOpenGateCtrl = null;
        foreach (var mask in new[] { maskBlack, maskWhite })
        {
            mask.KillTweens();
            mask.Owner.SetActive(false);
        }

        Zur.KillTweens();
        if (Zur.Scale != Vector2.One && road.IsWalkable)
            Zur.AnchoredPosition = road.PointAt(Zur.AnchoredPosition.X);
        Zur.Scale = Vector2.One;
    }
}
