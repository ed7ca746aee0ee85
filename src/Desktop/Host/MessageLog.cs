using System.Text.RegularExpressions;
using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>Every message of either side, one a line, with nothing private in it.</summary>
public sealed class MessageLog : IDisposable
{
    public const int LongestMessage = 2000;

    readonly LogFile file = new("messages.log");

    /// <summary>Read anew each time, since a parent may change one. The module hides only that of the active child.</summary>
    static string ChildrensNames =>
        $@"(?<![A-Za-z])({string.Join('|', Family.Children.Select(child => Regex.Escape(child.Name)))})(?![A-Za-z])";

    public void Write(string sender, string message)
    {
        var masked = Regex.Replace(PrivateData.Mask(message), ChildrensNames, PrivateData.Hidden);
        var shown = masked.Length > LongestMessage ? masked[..LongestMessage] + "…" : masked;
        file.Write($"{sender,-6} {shown}");
    }

    public void Dispose() => file.Dispose();
}
