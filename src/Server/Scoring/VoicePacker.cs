namespace Pivran.Server;

/// <summary>Makes all that the scorer knows: every word that the library speaks anywhere, in each of its voices.</summary>
static class VoicePacker
{
    const string Narrator = "narrator";
    const int MostTakes = 4;

    /// <summary>The voices under library/listening are men's.</summary>
    const float MansStretch = 0.87f;

    public static void Pack(string library, Shelf shelf)
    {
        var files = new[] { "words", "stories", "listening" }
            .SelectMany(folder => Sources.Find(Path.Combine(library, folder), "*.ogg"))
            .Select(path => (Path: Path.GetRelativePath(library, path), Bytes: File.ReadAllBytes(path)))
            .ToList();

        // Takes must have been measured as the speech will be, so they go with this build of the server.
        byte[][] recipe =
        [
            typeof(Take).Module.ModuleVersionId.ToByteArray(),
            .. files.SelectMany(file => new[] { Json.Bytes(file.Path), file.Bytes }),
        ];
        shelf.Put(MediaLayout.Voices, new(".takes.bin", recipe, () => Take.Write(files
            .InParallel(file => Cut(library, file.Path).ToList())
            .SelectMany(takes => takes)
            .GroupBy(take => (take.Word, take.Voice))
            .SelectMany(same => same.OrderByDescending(take => take.Frames.Length).Take(MostTakes)))));
    }

    static IEnumerable<Take> Cut(string library, string path)
    {
        var voice = Voice.Read(Path.Combine(library, path));
        var clip = AudioClip.Decode(voice.Bytes, path);
        return path.Split(Path.DirectorySeparatorChar) switch
        {
            ["listening", var speaker, _] => Take.CutFrom(clip, voice.Words, speaker, MansStretch),

            // These are shown, and so asked for, by the name of their file.
            ["words", "letters" or "phonics", var file] => Take.CutFrom(
                clip, [(Path.GetFileNameWithoutExtension(file), 0, voice.Milliseconds)], Narrator, stretch: 1),
            _ => Take.CutFrom(clip, voice.Words, Narrator, stretch: 1),
        };
    }
}
