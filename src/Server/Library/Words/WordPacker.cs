using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Writes a word's bundle, and its entries in the two word lists of an activity.</summary>
sealed class WordPacker(ContentStore store)
{
    const int PictureId = 1, VideoId = 1;

    readonly ConcurrentDictionary<int, string> bundles = [];

    public object ListEntry(LibraryWord word) =>
        new { word.Id, PathBundle = bundles.GetOrAdd(word.Id, _ => Pack(word)), Type = (int)word.Kind, Version = 1 };

    public static object Detail(LibraryWord word) => new
    {
        word.Id,
        word.Text,
        Images = PicturesOf(word).Select(_ => PictureId),
        Videos = VideosOf(word).Select(_ => VideoId),
        Audios = Enumerable.Range(1, word.Readings.Length),
    };

    static OutputFile[] PicturesOf(LibraryWord word) => word.Picture is { } picture ? [picture] : [];

    static OutputFile[] VideosOf(LibraryWord word) => word.Video is { } video ? [video] : [];

    string Pack(LibraryWord word)
    {
        var description = OutputFile.Json($"{word.Id}.json", new
        {
            text_id = word.TextId,
            image = PicturesOf(word).Select(file => new { id = PictureId, images_categories_id = 0, file_path = file.Name }),
            video = VideosOf(word).Select(file => new { id = VideoId, file_path = file.Name }),
            audio = word.Readings.Select((reading, index) => new
            {
                id = index + 1,
                duration = reading.Voice.Milliseconds,
                voices_id = reading.VoiceId,
                file_path = reading.Voice.FileName,
                sync_data = reading.Voice.TimesIn(word.Text),
            }),
        });
        return store.PutBundle(MediaLayout.Words, $"{word.Name}.bundle",
            [description, .. word.Readings.Select(reading => reading.Voice.Output), .. PicturesOf(word), .. VideosOf(word)]);
    }
}
