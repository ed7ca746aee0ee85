using Pivran.Narrator;

const string Help = """
    Speaks text into small Ogg files. Needs the .NET SDK and ffmpeg; the voice (100 MB) is fetched at the first use.

      scripts/voice FOLDER/voices.txt ...   a line "name: text" makes FOLDER/name.ogg
      scripts/voice FOLDER ...              every voices.txt, story.txt and quiz.txt below the folder
      scripts/voice --again FOLDER ...      also the lines that have not changed
      scripts/voice --times FILE.ogg        prints the words with their start and end in milliseconds
      scripts/voice --voices                prints the names of the voices

    On Windows, write "dotnet run -c Release --project src/Narrator --" in place of "scripts/voice".
    """;

try
{
    switch (args)
    {
        case ["-h" or "--help", ..]:
            Console.WriteLine(Help);
            return 0;
        case ["--voices"]:
            Console.WriteLine(string.Join('\n', VoiceFiles.Voices.Keys));
            return 0;
        case ["--times", var file]:
            Console.WriteLine(ClipFile.TimesIn(file));
            return 0;
        case ["--again", _, ..]:
            return new Studio().Speak(args[1..], again: true) ? 0 : 1;
        case [['-', ..], ..] or []:
            Console.Error.WriteLine(Help);
            return 2;
        default:
            return new Studio().Speak(args, again: false) ? 0 : 1;
    }
}
catch (Mistake mistake)
{
    Console.Error.WriteLine(mistake.Message);
    return 1;
}
