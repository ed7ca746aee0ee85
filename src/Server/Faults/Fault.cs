using System.Text.Json.Serialization;

namespace Pivran.Server;

/// <summary>Something that the server shall do wrong, to try how the program bears it.</summary>
/// <param name="Path">It strikes every request whose path holds this text; the empty text is in all of them.</param>
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Disallow)]
public sealed record Fault(string Path)
{
    /// <summary>How many requests it strikes; all, until the faults are cleared, when not given.</summary>
    public int? Times { get; init; }

    /// <summary>Only requests of this method, so that a HEAD does not use up what was meant for the GET.</summary>
    public string? Method { get; init; }

    public int DelayMilliseconds { get; init; }

    /// <summary>The error to answer.</summary>
    public int? Status { get; init; }

    /// <summary>Closes the connection without any answer.</summary>
    public bool HangUp { get; init; }

    /// <summary>Promises the whole body and closes the connection after this much of it.</summary>
    public int? CutAfterBytes { get; init; }

    public int? BytesPerSecond { get; init; }
}
