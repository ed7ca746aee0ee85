namespace Pivran.UI.Lesson;

/// <summary>The magic gate that opens over a lesson.</summary>
public sealed class EffectOpenGate : Component
{
    [Scene] SkeletonGraphic spineGate;
    [Scene] AnimationReference openGate;

    Action? actEvent;

    /// <param name="onLight">Runs when light begins to pour out of the gate.</param>
    public void SetAnimOpenGate(Action? onLight)
    {
        actEvent = onLight;
        spineGate.Play(openGate);
    }

    protected override void OnStart() => spineGate.State.Event += (_, happening) =>
    {
        if (happening.Name == "light start")
            actEvent?.Invoke();
    };
}
