namespace Pivran.Support.NativeBridge;

public enum ScreenOrientation
{
    LandscapeLeft,
    LandscapeRight,

    /// <summary>Begins on the left and follows the device between the two.</summary>
    EitherLandscape,
    Portrait,
}

/// <summary>How the host wants the screen turned. A desktop window does not turn, so the wish is only kept.</summary>
public static class RequestedOrientation
{
    public static ScreenOrientation Value { get; set; }

    static RequestedOrientation() => Runtime.OnReset(() => Value = default);
}
