using HttpResponse = Microsoft.AspNetCore.Http.HttpResponse;

namespace Pivran.Server;

/// <summary>The frame around every answer of the back end.</summary>
static class Envelope
{
    public static Task Succeed(HttpResponse response, object data) =>
        Write(response, new { status = "success", message = "", code = StatusCodes.Status200OK, data });

    public static Task Fail(HttpResponse response, int code, string message)
    {
        response.StatusCode = code;
        return Write(response, new { status = "fail", message, code });
    }

    static Task Write(HttpResponse response, object envelope) => Write(response, "application/json", Json.Bytes(envelope));

    public static Task Write(HttpResponse response, string type, byte[] body)
    {
        response.ContentType = $"{type}; charset=utf-8";
        response.ContentLength = body.Length;
        return response.Body.WriteAsync(body).AsTask();
    }
}

/// <summary>Ends a call with an error answer.</summary>
sealed class Refusal(int code, string message) : Exception(message)
{
    public int Code => code;
}
