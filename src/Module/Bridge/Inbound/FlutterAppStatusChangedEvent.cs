namespace Pivran.Support.NativeBridge.Models;

public enum FlutterAppStatus
{
    Focus,
    Unfocus,
}

/// <summary>The host has gained or lost the focus.</summary>
public readonly record struct FlutterAppStatusChangedEvent(FlutterAppStatus status);
