using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using System.Threading.Channels;
using Pivran.Server;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

/// <summary>
/// Another program as the host. It reads the module's messages from its input and writes its own to its output, one a line,
/// and finds the account in PIVRAN_SERVER, PIVRAN_USER and PIVRAN_TOKEN. When it ends, the window closes.
/// </summary>
public sealed class PipedHost(string program) : IDesktopHost
{
    /// <summary>In characters: many times the longest that a host has to say.</summary>
    public const int LongestMessage = 1 << 20;

    static readonly TaggedLog log = new("[Host]");

    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(1);

    readonly Channel<string> outbox = Channel.CreateUnbounded<string>();
    Process? process;
    Task feeding = Task.CompletedTask;

    public string? Failure { get; private set; }

    public void Receive(string message) => outbox.Writer.TryWrite(message);

    public void SignIn(ServerWelcome account)
    {
        if (process is null)
            Converse(account).Forget();
    }

    /// <summary>Closes the program's input, which asks it to end. It still gets the module's last messages.</summary>
    public void Dispose()
    {
        outbox.Writer.TryComplete();
        feeding.Wait(PatienceAtEnd);
    }

    /// <summary>One from each line. A line that is too long for a message is passed over, and never held in memory.</summary>
    static async IAsyncEnumerable<string> ReadMessages(StreamReader output)
    {
        var chunk = new char[4096];
        var line = new StringBuilder();
        var isTooLong = false;
        while (await output.ReadAsync(chunk) is > 0 and var count)
        {
            for (int start = 0, end; start < count; start = end + 1)
            {
                end = Array.IndexOf(chunk, '\n', start, count - start);
                var rest = (end < 0 ? count : end) - start;
                if (line.Length + rest > LongestMessage && !isTooLong)
                    log.Error($"A line of more than {LongestMessage} characters is no message, and is refused.");
                isTooLong |= line.Length + rest > LongestMessage;
                if (!isTooLong)
                    line.Append(chunk, start, rest);
                if (end < 0)
                    break;

                if (!isTooLong)
                    yield return $"{line}";
                line.Clear();
                isTooLong = false;
            }
        }
    }

    async Task Converse(ServerWelcome account)
    {
        try
        {
            process = Process.Start(new ProcessStartInfo(program)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                CreateNoWindow = true,
                StandardInputEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false),
                StandardOutputEncoding = Encoding.UTF8,
                Environment =
                {
                    ["PIVRAN_SERVER"] = account.Address,
                    ["PIVRAN_USER"] = $"{account.UserId}",
                    ["PIVRAN_TOKEN"] = account.Token,
                },
            })!;
            feeding = Task.Run(() => Feed(process.StandardInput));
            await foreach (var message in ReadMessages(process.StandardOutput))
                NativeAPI.SendToTarnel(message);

            await process.WaitForExitAsync();
            if (process.ExitCode != 0)
                Failure = $"The host program {program} ended with code {process.ExitCode}.";
        }
        catch (Win32Exception failure)
        {
            Failure = $"The host program {program} cannot be started: {new Win32Exception(failure.NativeErrorCode).Message}.";
        }

        if (Failure is not null)
            log.Error(Failure);
        Window.Close();
    }

    async Task Feed(StreamWriter input)
    {
        try
        {
            await using (input)
            {
                await foreach (var message in outbox.Reader.ReadAllAsync())
                    await input.WriteLineAsync(message);
            }
        }
        catch (IOException)
        {
            // The program reads no more, most likely because it has ended: its exit code says why.
        }
    }
}
