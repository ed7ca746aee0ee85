using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>Every message of either side, one a line, with nothing private in it.</summary>
public sealed class MessageLog : IDisposable
{
    public const int LongestMessage = 2000;

    readonly LogFile file = new("messages.log");

    public void Write(string sender, string message)
    {
        var masked = Family.HideNames(PrivateData.Mask(message));
        var shown = masked.Length > LongestMessage ? masked[..LongestMessage] + "…" : masked;
        file.Write($"{sender,-6} {shown}");
    }

    public void Dispose() => file.Dispose();
}
