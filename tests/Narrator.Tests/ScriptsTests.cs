using System.Diagnostics;

namespace Pivran.Narrator.Tests;

public sealed class ScriptsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pivran-scripts-").FullName;

    public void Dispose() => Files.Delete(folder);

    /// <summary>On a computer that has a "dotnet", which accepts all, and little else.</summary>
    [Fact]
    public void A_new_narrator_changes_nothing_until_all_that_it_needs_is_there()
    {
        if (OperatingSystem.IsWindows()) return;
        foreach (var name in (string[])["narrator", "needs", "voice", "narrator.txt"])
            Files.Copy(Path.Combine(TestServer.Repository, "scripts", name), At($"scripts/{name}"));
        Files.Write(At("bin/dotnet"), "#!/bin/sh\necho af_heart\n");
        foreach (var name in (string[])["dirname", "grep", "mktemp", "rm"])
            File.CreateSymbolicLink(At($"bin/{name}"), $"/usr/bin/{name}");
        foreach (var name in (string[])["bin/dotnet", "scripts/needs", "scripts/voice"])
            File.SetUnixFileMode(At(name), UnixFileMode.UserRead | UnixFileMode.UserExecute);
        var before = File.ReadAllText(At("scripts/narrator.txt"));

        using var narrator = Process.Start(new ProcessStartInfo("/bin/sh", [At("scripts/narrator"), "af_heart"])
        {
            Environment = { ["PATH"] = At("bin") },
            RedirectStandardError = true,
        })!;
        var said = narrator.StandardError.ReadToEnd();
        narrator.WaitForExit();

        Assert.All((string[])["python3", "fluidsynth", "sox", "vorbis-tools", "ffmpeg"], package => Assert.Contains($"package {package}", said));
        Assert.DoesNotContain("dotnet", said);
        Assert.Equal(before, File.ReadAllText(At("scripts/narrator.txt")));
    }

    string At(string path) => Path.Combine(folder, path);
}
