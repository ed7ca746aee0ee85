using System.Net.WebSockets;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>The door to the scoring: who may come in, and how many.</summary>
sealed partial class ScoringSocket(ServerMemory memory, MediaFiles media)
{
    const string Root = "/ws/v3";
    const int MostCallers = 16;

    // Read at the first call, while the child has yet to speak, so the server starts no later for it.
    readonly Lazy<Scorer> scorer = new(
        () => new(media.ReadAllIn(MediaLayout.Voices).SelectMany(Take.Read)), LazyThreadSafetyMode.PublicationOnly);
    int callers;

    public void ServeIn(WebApplication app) => app.Map(Root, branch => branch.UseWebSockets().Run(Answer));

    async Task Answer(HttpContext context)
    {
        var company = Interlocked.Increment(ref callers);
        try
        {
            if (!context.WebSockets.IsWebSocketRequest || !DeviceAndSuffix().IsMatch(context.Request.Path.Value ?? ""))
                await Envelope.Fail(context.Response, StatusCodes.Status400BadRequest, "This is a web socket for DEVICE_SUFFIX.");
            // The protocol has no token. But every browser names the page that calls, and no page has business here.
            else if (context.Request.Headers.ContainsKey("Origin"))
                await Envelope.Fail(context.Response, StatusCodes.Status403Forbidden, "Web pages are not served.");
            else if (company > MostCallers)
                await Envelope.Fail(context.Response, StatusCodes.Status503ServiceUnavailable, "Too many are speaking at once.");
            else
                await Listen(context);
        }
        catch (Exception failure) when (failure is WebSocketException or OperationCanceledException)
        {
            // The caller has gone.
        }
        finally
        {
            Interlocked.Decrement(ref callers);
        }
    }

    async Task Listen(HttpContext context)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        await new Hearing(socket, scorer.Value, memory, context.RequestAborted).Run();
    }

    [GeneratedRegex(@"^/[^/]{0,128}_[A-Za-z0-9]{6}\z")]
    private static partial Regex DeviceAndSuffix();
}
