using System.IO.Compression;

namespace Pivran.Engine.Tests;

public sealed class CheckedZipTests
{
    const string Name = "words/list.json", Content = """["cat", "hat", "cat", "hat"]""";

    [Theory]
    [InlineData(CompressionLevel.NoCompression)]
    [InlineData(CompressionLevel.Optimal)]
    public void Whichever_byte_is_changed_an_archive_fails_and_writes_nothing_or_gives_its_true_content(CompressionLevel level)
    {
        using var stage = new Stage();
        var (path, folder) = (Path.Combine(stage.DataFolder, "a.zip"), Path.Combine(stage.DataFolder, "unpacked"));
        using (var zip = ZipFile.Open(path, ZipArchiveMode.Create))
        using (var entry = new StreamWriter(zip.CreateEntry(Name, level).Open()))
            entry.Write(Content);
        var sound = File.ReadAllBytes(path);
        Assert.True(AssetContainer.IsIntact(path));

        for (var place = 0; place < sound.Length; place++)
        {
            File.WriteAllBytes(path, [.. sound[..place], (byte)(sound[place] ^ 4), .. sound[(place + 1)..]]);
            Files.Delete(folder);

            var failure = Record.Exception(() => CheckedZip.Extract(path, folder));

            if (failure is null)
                Assert.Equal(Content, File.ReadAllText(Path.Combine(folder, Name)));
            else
                Assert.False(AssetContainer.IsIntact(path) || Directory.Exists(folder));
        }
    }

    [Fact]
    public void An_archive_that_would_unpack_to_a_flood_is_refused_by_its_sum_before_anything_is_written()
    {
        using var stage = new Stage();
        var (path, folder) = (Path.Combine(stage.DataFolder, "a.zip"), Path.Combine(stage.DataFolder, "unpacked"));
        var zeros = new byte[CheckedZip.MostBytes / 4];
        using (var zip = ZipFile.Open(path, ZipArchiveMode.Create))
            for (var number = 0; number < 5; number++)
                using (var entry = zip.CreateEntry($"{number}.wav", CompressionLevel.Fastest).Open())
                    entry.Write(zeros);

        Assert.Throws<InvalidDataException>(() => CheckedZip.Extract(path, folder));
        Assert.False(Directory.Exists(folder));
    }
}
