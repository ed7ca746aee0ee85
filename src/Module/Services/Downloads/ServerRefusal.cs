namespace Pivran.Support;

static class ServerRefusal
{
    /// <summary>The warning for a file that was answered with an error status.</summary>
    public static string Describe(HttpResponse answer) =>
        "Request finished Successfully, but the server sent an error. "
        + $"Status Code: {answer.Status}-{answer.Reason} Message: {answer.Text}";
}
