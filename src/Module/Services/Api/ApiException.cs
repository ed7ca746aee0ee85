namespace Pivran.Support.API;

public sealed class ApiException(string? message, int statusCode, Exception? inner = null) : Exception(message ?? "", inner)
{
    /// <summary>The back end's code; 0 when the failure carried none, -1 when the answer could not be read.</summary>
    public int StatusCode => statusCode;
}
