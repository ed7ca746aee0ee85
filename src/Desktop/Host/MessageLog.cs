using System.Text.RegularExpressions;
using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>Every message of either side, one a line, with nothing private in it.</summary>
public sealed class MessageLog : IDisposable
{
    public const int LongestMessage = 2000;

    /// <summary>The module knows the name of the active child only.</summary>
    static readonly Regex Names =
        new($@"(?<![A-Za-z])({string.Join('|', Family.Children.Select(child => Regex.Escape(child.Name)))})(?![A-Za-z])");

    readonly LogFile file = new("messages.log");

    public void Write(string sender, string message)
    {
        var masked = Names.Replace(PrivateData.Mask(message), PrivateData.Hidden);
        var shown = masked.Length > LongestMessage ? masked[..LongestMessage] + "…" : masked;
        file.Write($"{sender,-6} {shown}");
    }

    public void Dispose() => file.Dispose();
}
