namespace Pivran.Server;

/// <summary>Makes all that the scorer knows: every word that the library speaks anywhere, in each of its voices.</summary>
static class VoicePacker
{
    const string Narrator = "narrator";

    /// <summary>The voices under library/listening are men's.</summary>
    const float MansStretch = 0.87f;

    public static void Pack(string library, Shelf shelf)
    {
        var recordings = new[] { "words", "stories", "listening" }
            .SelectMany(folder => Sources.Find(Path.Combine(library, folder), "*.ogg"))
            .Select(path => Path.GetRelativePath(library, path));

        var yardstick = Yardstick();
        recordings.GroupBy(Path.GetDirectoryName).InParallel(folder => shelf.Put(MediaLayout.Voices, new(
            ".takes.bin",
            [yardstick, .. folder.Select(Json.Bytes), .. folder.Select(path => File.ReadAllBytes(Path.Combine(library, path)))],
            () => Take.Write(folder.SelectMany(path => Cut(library, path))))));
    }

    /// <summary>Takes must be measured as the speech will be. When the measuring changes, so does this take.</summary>
    static byte[] Yardstick()
    {
        var glide = new AudioClip("glide", [.. Enumerable.Range(0, 1600).Select(at => MathF.Sin(at * at / 1500f))], rate: 16000);
        return Take.Write(Take.CutFrom(glide, [(glide.Name, 0, 100)], Narrator, MansStretch));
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
