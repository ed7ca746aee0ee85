namespace Pivran.Engine;

/// <summary>
/// What an object asks of a layout along one axis. <paramref name="Flexible"/> is its weight in the spare room.
/// </summary>
public readonly record struct SizeWish(float Min, float Preferred, float Flexible = 0);

/// <summary>
/// Content that knows how large it would like to be. It calls <see cref="Layout.MarkDirty"/> when that changes.
/// </summary>
public interface IMeasurable
{
    SizeWish Measure(Axis axis);
}
