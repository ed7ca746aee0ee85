using System.Text.RegularExpressions;
using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>Every message of either side, one a line, with nothing private in it.</summary>
public sealed class MessageLog : IDisposable
{
    public const int LongestMessage = 2000;

    readonly LogFile file = new("messages.log");

    public void Write(string sender, string message)
    {
        var masked = PrivateData.Mask(message);

        // The module hides only the name of the active child.
        foreach (var name in Family.Children.Select(child => child.Name).Where(name => name != ""))
            masked = Regex.Replace(masked, $"(?<![A-Za-z]){Regex.Escape(name)}(?![A-Za-z])", PrivateData.Hidden);
        var shown = masked.Length > LongestMessage ? masked[..LongestMessage] + "…" : masked;
        file.Write($"{sender,-6} {shown}");
    }

    public void Dispose() => file.Dispose();
}
