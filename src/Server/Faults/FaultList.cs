namespace Pivran.Server;

/// <summary>The faults that wait for their requests. A request meets the oldest one that fits it.</summary>
public sealed class FaultList
{
    const int SlicesPerSecond = 20;

    readonly List<Fault> waiting = [];

    public void Add(Fault fault)
    {
        if (fault is { Path: null } or { Times: < 1 } or { DelayMilliseconds: < 0 } or { Status: < 400 or > 599 }
            or { CutAfterBytes: < 0 } or { BytesPerSecond: < 1 })
            throw new ArgumentException($"This fault cannot be played: {fault}");

        lock (waiting)
            waiting.Add(fault);
    }

    public void Clear()
    {
        lock (waiting)
            waiting.Clear();
    }

    internal async Task Strike(HttpContext context, RequestDelegate answer)
    {
        if (Take(context.Request) is not { } fault)
        {
            await answer(context);
            return;
        }

        await Task.Delay(fault.DelayMilliseconds, context.RequestAborted);
        if (fault.HangUp)
            context.Abort();
        else if (fault.Status is { } status)
            await Envelope.Fail(context.Response, status, "The server was told to fail.");
        else if (fault is { CutAfterBytes: null, BytesPerSecond: null })
            await answer(context);
        else
            await Trickle(context, await Buffer(context, answer), fault);
    }

    Fault? Take(HttpRequest request)
    {
        var path = request.Path.Value ?? "";
        if (path == BackEnd.FaultsPath)
            return null;

        lock (waiting)
        {
            var index = waiting.FindIndex(each => path.Contains(each.Path) && (each.Method ?? request.Method) == request.Method);
            if (index < 0)
                return null;

            var fault = waiting[index];
            if (fault.Times == 1)
                waiting.RemoveAt(index);
            else
                waiting[index] = fault with { Times = fault.Times - 1 };
            return fault;
        }
    }

    static async Task<byte[]> Buffer(HttpContext context, RequestDelegate answer)
    {
        var wire = context.Response.Body;
        using var buffer = new MemoryStream();
        context.Response.Body = buffer;
        await answer(context);
        context.Response.Body = wire;
        return buffer.ToArray();
    }

    // Kestrel closes the connection by itself when less was written than the length promised.
    static async Task Trickle(HttpContext context, byte[] body, Fault fault)
    {
        await context.Response.Body.FlushAsync(context.RequestAborted);
        var sliceSize = Math.Max(1, fault.BytesPerSecond / SlicesPerSecond ?? body.Length);
        foreach (var slice in body.Take(fault.CutAfterBytes ?? body.Length).Chunk(sliceSize))
        {
            if (fault.BytesPerSecond is { } speed)
                await Task.Delay(TimeSpan.FromSeconds((double)slice.Length / speed), context.RequestAborted);
            await context.Response.Body.WriteAsync(slice, context.RequestAborted);
        }
    }
}
