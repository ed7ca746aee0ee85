/*
 * Guides the child with tap, drag and hold hints played on a skeleton. Each hint passes its steps
 * to StartHint, which cancels the previous hint, creates a token and runs the steps only on a
 * visible hand. The steps hand that token to their waits and ask IsValid before they loop, leave
 * or hide. Disabling or destroying the object cancels the current hint.
 */
namespace PivranBase.Guiding;

using Pivran.Game.Helper;

/// <summary>The guiding hand as a skeleton; its template is GuidingHand.</summary>
public sealed class GuidingSpineController : GuidingController
{
    const string Tag = "[GuidingSpineController]";

    static readonly TaggedLog log = new(Tag);

    [Scene] AnimationReference? tapIn, tap, tapOut, dragStart, dragFinish;
    [Scene] SkeletonGraphic? skeletonGraphic;
    [Scene] AudioClip? audioClip;

    CancellationTokenSource? animationTokenSource;

    SkeletonGraphic Hand => skeletonGraphic.OrNull() ?? throw Missing(nameof(skeletonGraphic));

    public override void Scale(Vector2 scale) => Owner.Scale = scale;

    public override void SetActive(bool isActive) => Owner.SetActive(isActive);

    public override void SetParent(SceneObject parent) => Owner.SetParent(parent);

    public override void Tap(Vector2 position, Action? onStart = null, Action? onFinish = null) =>
        StartHint("Tap animation", async hint =>
        {
            Owner.Position = position;
            await PlayAnimation(tapIn, hint);
            PlayAudioHelper.PlayAudio(audioClip);
            onStart?.Invoke();
            // onStart is the caller's code and may have begun another hint or hidden the hand.
            // Without this check the old tap loop would replace the newer animation.
            if (!IsValid(hint) || Hand.Play(tap ?? throw Missing(nameof(tap)), loop: true) is not { } tapping) return;

            void Finish(TrackEntry _) => onFinish?.Invoke();
            tapping.Completed += Finish;
            // Ties the callback to the hint: three finished loops give three onFinish calls, and
            // cancelling stops them. If the token has already fired, Register removes the handler
            // at once.
            hint.Register(() => tapping.Completed -= Finish);
        });

    public override void HideTap(Action? onFinish = null) => StartHint("HideTap", hint => Leave(tapOut, onFinish, hint));

    public override void Drag(Vector2 startPositon, Vector2 finishPosition, float duration,
        Action? onStart = null, Action<Vector2>? onProgress = null, Action? onFinish = null) =>
        StartHint("Drag", async hint =>
        {
            Owner.Position = startPositon;
            PlayAudioHelper.PlayAudio(audioClip);
            await PlayAnimation(dragStart, hint);
            onStart?.Invoke();
            await MoveObject(finishPosition, duration, onProgress, hint);
            // A cancelled move returns instead of throwing, so the check is needed here. Otherwise
            // a replaced drag would play its ending over the new hint and still call onFinish.
            if (IsValid(hint)) await Leave(dragFinish, onFinish, hint);
        });

    public override void Hold(Vector2 position, Action? onStart = null) => StartHint("Hold", async hint =>
    {
        Owner.Position = position;
        PlayAudioHelper.PlayAudio(audioClip);
        await PlayAnimation(dragStart, hint);
        // No step follows, so the hand is neither moved nor hidden until something else does it.
        onStart?.Invoke();
    });

    /// <summary>Logs each reference that the hand cannot do without.</summary>
    public void ValidateFields()
    {
        (string Name, object? Value)[] fields =
        [
            (nameof(tap), tap), (nameof(dragStart), dragStart), (nameof(dragFinish), dragFinish),
            (nameof(skeletonGraphic), skeletonGraphic.OrNull()),
        ];
        // A missing tapIn or tapOut is not reported here. PlayAnimation logs it when the hint
        // runs, and the remaining steps go on without that animation.
        foreach (var (name, _) in fields.Where(field => field.Value is null))
            DebugPivran.LogError(() => Missing(name).Message);
    }

    /// <summary>
    /// The cancelled source stays in the field; the next hint replaces it.
    /// </summary>
    protected override void OnDisable() => animationTokenSource?.Cancel();

    protected override void OnDestroy()
    {
        animationTokenSource?.Cancel();
        animationTokenSource?.Dispose();
        animationTokenSource = null;
    }

    static InvalidOperationException Missing(string field) => new($"{Tag} Missing reference: {field}");

    /// <summary>
    /// IsDestroyed comes first, so Owner is not touched once the hand is destroyed.
    /// </summary>
    bool IsValid(CancellationToken hint) => !IsDestroyed && !hint.IsCancellationRequested && Owner.ActiveInHierarchy;

    void StartHint(string name, Func<CancellationToken, Task> steps)
    {
        if (IsDestroyed) return;
        // Happens even when the hand is hidden, so a new request ends the old hint although its
        // own steps will not run.
        animationTokenSource?.Cancel();
        var hint = (animationTokenSource = new()).Token;
        // The steps run inside this call up to their first real wait, so the hand is already in
        // place when Tap, Drag or Hold returns.
        if (IsValid(hint)) Run().Forget();

        async Task Run()
        {
            try
            {
                await steps(hint);
            }
            catch (OperationCanceledException)
            {
                log.Info($"{name} was canceled.");
            }
        }
    }

    async Task Leave(AnimationReference? animation, Action? onFinish, CancellationToken hint)
    {
        await PlayAnimation(animation, hint);
        onFinish?.Invoke();
        // onFinish may have started a new hint, as in HideTap(() => Tap(p)). That cancels this
        // token, and the hand stays visible for the tap.
        if (IsValid(hint)) Owner.SetActive(false);
    }

    async Task PlayAnimation(AnimationReference? animation, CancellationToken token)
    {
        if (animation is null)
        {
            log.Error("Animation is null!");
            return;
        }

        Hand.Reinitialize();
        // Without an entry there is nothing to await: the problem is logged and the hint continues
        // at once.
        if (Hand.Play(animation) is { } entry) await entry.UntilCompleted(token);
        else log.Error($"Failed to play animation: {animation}");
    }

    async Task MoveObject(Vector2 targetPosition, float duration, Action<Vector2>? onProgress, CancellationToken token)
    {
        // Drag calls onStart just before this, and that code may have replaced the hint.
        if (!IsValid(token)) return;
        // Ends earlier tweens first, so that two moves do not pull the hand to different places.
        Owner.KillTweens();
        await Owner.MoveTo(targetPosition, duration)
            .OnUpdate(() => onProgress?.Invoke(Owner.Position))
            .Await(token, OnCancel.KillAndReturn);
    }
}
