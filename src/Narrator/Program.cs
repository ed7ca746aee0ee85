using Pivran.Narrator;

try
{
    switch (args)
    {
        case ["-h" or "--help", ..]:
            Console.Write(Help());
            return 0;
        case ["--voices"]:
            Console.WriteLine(string.Join('\n', VoiceFiles.Voices.Keys));
            return 0;
        case ["--times", var file]:
            Console.WriteLine(ClipFile.TimesIn(file));
            return 0;
        case ["--again", not ['-', ..], ..]:
            return await Speak(args[1..], again: true);
        case [not ['-', ..], ..]:
            return await Speak(args, again: false);
        default:
            Console.Error.Write(Help());
            return 2;
    }
}
catch (Exception error) when (error is Mistake or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static async Task<int> Speak(string[] paths, bool again)
{
    // The folder of the repository, in which "dotnet run" has built this program.
    var repository = Path.GetDirectoryName(SourceFolder.OfRepository())!;
    var mistakes = await new Studio(repository).Speak(paths, again);
    foreach (var mistake in mistakes)
        Console.Error.WriteLine(mistake);
    return mistakes.Count == 0 ? 0 : 1;
}

static string Help()
{
    using var text = new StreamReader(typeof(Studio).Assembly.GetManifestResourceStream("Help.txt")!);
    return text.ReadToEnd();
}
