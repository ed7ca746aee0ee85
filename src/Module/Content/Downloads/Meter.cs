namespace Pivran.Course;

/// <summary>A receiver of progress that is called at once, where <see cref="Progress{T}"/> would post the value.</summary>
sealed class Meter(Action<float> report) : IProgress<float>
{
    /// <summary>
    /// Shows the percent of one step as a stretch of the whole: 0 as the start, 100 as the start plus the length.
    /// </summary>
    public static Meter Stretch(float start, float length, Action<float> report) =>
        new(percent => report(start + percent / 100 * length));

    public void Report(float value) => report(value);
}
