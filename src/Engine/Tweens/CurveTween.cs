namespace Pivran.Engine;

/// <summary>Follows a curve that is planned when the tween begins: jumps, paths, shakes and punches.</summary>
sealed class CurveTween(object? target, float duration, Func<Action<float>> plan) : Tween(target, duration)
{
    Action<float> follow;

    private protected override void Begin() => follow = plan();

    private protected override void Show(float share, int addedWays) => follow(share);
}
