using System.Net.WebSockets;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>Accepts the connections to the scoring, and limits their number.</summary>
sealed partial class ScoringSocket(ServerMemory memory)
{
    const string Root = "/ws/v3";
    const int MostCallers = 64;

    readonly List<Hearing> callers = [];

    public void ServeIn(WebApplication app) => app.Map(Root, branch => branch.UseWebSockets().Run(Answer));

    Task Answer(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest || !DeviceAndSuffix().IsMatch(context.Request.Path.Value ?? ""))
            return Envelope.Fail(context.Response, StatusCodes.Status400BadRequest, "This is a web socket for DEVICE_SUFFIX.");

        // The protocol has no token. But every browser names the page that calls, and no page has business here.
        return context.Request.Headers.ContainsKey("Origin")
            ? Envelope.Fail(context.Response, StatusCodes.Status403Forbidden, "Web pages are not served.")
            : Listen(context);
    }

    async Task Listen(HttpContext context)
    {
        // The model loads while the child has yet to speak, and the server starts no later for it.
        _ = Scorer.Shared;

        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var hearing = new Hearing(socket, memory, context.RequestAborted);
        Admit(hearing)?.Drop();
        try
        {
            await hearing.Run();
        }
        catch (Exception failure) when (failure is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The caller has gone, or was dropped.
        }
        catch (Exception failure)
        {
            await Console.Error.WriteLineAsync($"[Server] {context.Request.PathBase}: {failure}");
        }
        finally
        {
            lock (callers)
                callers.Remove(hearing);
        }
    }

    /// <summary>A new caller always gets in.</summary>
    /// <returns>The one that has been idle for longest, if it has to make room.</returns>
    Hearing? Admit(Hearing newcomer)
    {
        lock (callers)
        {
            var idlest = callers.Count < MostCallers ? null : callers.MinBy(caller => caller.LastHeard);
            if (idlest is not null)
                callers.Remove(idlest);
            callers.Add(newcomer);
            return idlest;
        }
    }

    [GeneratedRegex(@"^/[^/]{0,128}_[A-Za-z0-9]{6}\z")]
    private static partial Regex DeviceAndSuffix();
}
