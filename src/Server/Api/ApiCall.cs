using System.Text.Json;

namespace Pivran.Server;

/// <summary>One request as an endpoint sees it.</summary>
/// <param name="UserId">Whom the token stands for; 0 at an endpoint that needs none.</param>
sealed record ApiCall(HttpRequest Request, byte[] Body, int UserId, DateTimeOffset Now)
{
    /// <summary>From the socket and not from the Host header, which is the caller's to choose.</summary>
    public string Origin => $"http://127.0.0.1:{Request.HttpContext.Connection.LocalPort}";

    public string Media(string path = "") => Origin + MediaLayout.Root + path;

    public int Number(string name, int? fallback = null) =>
        int.TryParse(Request.Query[name], out var number) ? number
        : !Request.Query.ContainsKey(name) && fallback is { } value ? value
        : throw Bad($"\"{name}\" must be a number.");

    public T Read<T>() where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(Body, Json.Options) ?? throw Bad("The body is empty.");
        }
        catch (JsonException)
        {
            throw Bad("The body is not the JSON that this endpoint takes.");
        }
    }

    /// <summary>A request may name its user, but no other than the token's.</summary>
    public void EnsureOwn(int namedUserId)
    {
        if (namedUserId != UserId)
            throw new Refusal(StatusCodes.Status403Forbidden, "The token belongs to another user.");
    }

    public static Refusal Bad(string message) => new(StatusCodes.Status400BadRequest, message);
}
