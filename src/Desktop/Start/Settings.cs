using Pivran.Server;

namespace Pivran.Desktop;

/// <summary>What the module is surrounded with. With nothing set, the program plays server and host itself.</summary>
public sealed record Settings
{
    /// <summary>Another server, and the account to use on it.</summary>
    public ServerWelcome? Server { get; init; }

    public string ApiKey { get; init; } = "";

    /// <summary>Another host: see <see cref="PipedHost"/>.</summary>
    public string? HostProgram { get; init; }

    /// <summary>The grown-ups' page then shows what only testers need.</summary>
    public bool ForTesters { get; init; }

    /// <summary>What the program's own server serves.</summary>
    public string MediaFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "Media");

    /// <summary>
    /// Hands a web address or a folder to the system. False when nothing there takes it. Windows finds no folder by an address
    /// that writes letters as numbers, such as those of a Vietnamese user's name, so it gets the plain path.
    /// </summary>
    public Func<Uri, bool> OpenOutside { get; init; } = address =>
        SDL.SDL3.SDL_OpenURL(address.IsFile && OperatingSystem.IsWindows() ? address.LocalPath : address.AbsoluteUri);

    /// <exception cref="FormatException">A value makes no sense.</exception>
    public static Settings Read(Func<string, string?> variable)
    {
        string? Value(string name) => variable(name) is { Length: > 0 } value ? value : null;

        var settings = new Settings
        {
            ApiKey = Value("PIVRAN_API_KEY") ?? "",
            HostProgram = Value("PIVRAN_HOST"),
            ForTesters = Value("PIVRAN_TESTERS") is not null,
        };
        if (Value("PIVRAN_SERVER") is not { } address)
            return settings;

        if (!HttpCall.TryParseUrl(address, out var url, out _))
            throw new FormatException("PIVRAN_SERVER must be an http or https address.");
        if (!int.TryParse(Value("PIVRAN_USER") ?? "1", out var userId))
            throw new FormatException("PIVRAN_USER must be a whole number.");
        return settings with { Server = new(url.GetLeftPart(UriPartial.Authority), userId, Value("PIVRAN_TOKEN") ?? "") };
    }
}
