namespace Pivran.Testing;

/// <summary>Real time and the date as a test sees them: they move only with its frames.</summary>
sealed class StageClock : TimeProvider
{
    DateTimeOffset start = new(2026, 3, 10, 9, 0, 0, TimeSpan.Zero);
    double seconds;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override long GetTimestamp() => (long)(seconds * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => start.AddTicks(GetTimestamp());

    public void SetUtcNow(DateTimeOffset now) => start = now.AddTicks(-GetTimestamp());

    public void Advance(double elapsed) => seconds += elapsed;
}
