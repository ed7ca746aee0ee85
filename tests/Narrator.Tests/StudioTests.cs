namespace Pivran.Narrator.Tests;

public sealed class StudioTests : IDisposable
{
    static readonly Clip Beep =
        new([.. Enumerable.Range(0, 6420).Select(at => MathF.Sin(at / 4f) / 4)], [("“Oh,", 40, 120), ("Café!", 130, 200)]);

    readonly string folder = Directory.CreateTempSubdirectory("pivran-studio-").FullName;

    public StudioTests()
    {
        Files.Write(At("scripts/narrator.txt"), "af_sarah\n");
        Files.Write(At("story/story.txt"), "title: Cat\npage:\n  say: A cat.\n  say: Mine.\n");
    }

    public void Dispose() => Files.Delete(folder);

    /// <summary>Nothing is left to speak here: for that, the voice would be fetched.</summary>
    [FilmFact]
    public async Task What_is_unchanged_or_recorded_stays_as_it_is_and_what_no_line_needs_is_removed()
    {
        foreach (var line in new LineReader("af_sarah").Read([folder]))
            ClipFile.Write(line, Beep);
        ClipFile.Write(new("", At("story/voice/old.ogg"), "Old.", Delivery.Parse("af_sarah", [])), Beep);
        File.WriteAllText(At("story/voice/mine.ogg"), "recorded by an author");
        File.WriteAllText(At("story/voice/unused.ogg"), "recorded too");

        Assert.Empty(await new Studio(folder).Speak([folder], again: false));

        Assert.Equal(["a-cat.ogg", "cat.ogg", "mine.ogg", "unused.ogg"],
            Directory.GetFiles(At("story/voice")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.Equal("recorded by an author", File.ReadAllText(At("story/voice/mine.ogg")));
    }

    [FilmFact]
    public async Task Speaking_one_list_of_a_story_keeps_what_its_other_lists_say()
    {
        Files.Write(At("story/quiz.txt"), "ask: Who?\n");
        foreach (var line in new LineReader("af_sarah").Read([folder]))
            ClipFile.Write(line, Beep);

        Assert.Empty(await new Studio(folder).Speak([At("story/quiz.txt")], again: false));

        Assert.Equal(["a-cat.ogg", "cat.ogg", "mine.ogg", "who.ogg"],
            Directory.GetFiles(At("story/voice")).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    [FilmTheory]
    [InlineData("SOURCE=Microphone")]
    [InlineData("DATASOURCE=Microphone")]
    public void A_recording_is_known_whatever_its_program_has_written_into_it(string comment)
    {
        var file = At("mine.ogg");
        using (var encoder = Ffmpeg.Start(
            ["-f", "lavfi", "-i", "sine=duration=0.1", "-c:a", "libvorbis", "-metadata", comment, Ffmpeg.FileAddress(file)]))
            encoder.Finish();

        Assert.Equal("", ClipFile.SourceOf(file));
    }

    [FilmFact]
    public void A_clip_keeps_its_length_tells_its_words_and_always_has_the_same_bytes()
    {
        var line = new Line("", At("clip.ogg"), "“Oh, Café!”", Delivery.Parse("af_sarah", ["speed=0.5"]));

        ClipFile.Write(line, Beep);
        var first = File.ReadAllBytes(line.File);
        ClipFile.Write(line, Beep);

        Assert.Equal(first, File.ReadAllBytes(line.File));
        Assert.Equal("“Oh, Café!” | voice=af_sarah speed=0.5", ClipFile.SourceOf(line.File));
        Assert.Equal("""[["“Oh,",40,120],["Café!",130,200]]""", ClipFile.TimesIn(line.File));
        Assert.Equal(Beep.Words, Recording.Of(first).Words);
        Assert.Equal(Beep.Samples.Length, AudioClip.Decode(first, "clip").Frames);
    }

    string At(string path) => Path.Combine(folder, path);
}
