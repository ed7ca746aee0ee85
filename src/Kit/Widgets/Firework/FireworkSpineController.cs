namespace PivranBase.Firework;

/// <summary>Plays one of several bursts of the skeleton on its object; its template is Firework.</summary>
public sealed class FireworkSpineController : FireworkController
{
    [Scene] List<AnimationReference> animationReferenceAssets;

    public override void Scale(Vector2 scale) => Owner.Scale = scale;

    public override void SetActive(bool isActive) => Owner.SetActive(isActive);

    public override void SetPosition(Vector2 position) => Owner.Position = position;

    public override void SetParent(SceneObject parent) => Owner.SetParent(parent);

    public override void PlayAnimation(bool isLoop, Action? onStart, Action? onComplete)
    {
        var burst = Chance.Pick(animationReferenceAssets);
        onStart?.Invoke();

        // On the whole state, not on the entry: a burst that was cut short by the next one still gets its call.
        var state = Owner.Require<SkeletonGraphic>().State;
        state.SetAnimation(0, burst, isLoop);
        state.Completed += Finish;

        void Finish(TrackEntry _)
        {
            state.Completed -= Finish;
            onComplete?.Invoke();
        }
    }
}
