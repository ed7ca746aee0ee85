using System.Text;
using Pivran.Config;
using Pivran.Manager.Story.VideoStory;

namespace Pivran.Manager.Story.Tests;

/// <summary>
/// The video reader with a film whose pictures carry their numbers. Page p owns the frames 30p to 30p + 29: it plays from the
/// third to the eighteenth, and repeats from there to the last. Its preview has the colour that <c>PageSeenAt</c> reads as p.
/// </summary>
public abstract class VideoReaderTest : ReaderTest
{
    protected const int PageFrames = 30, First = 2, Last = 17;

    protected static string FilmPath => Path.Combine(StaticStorage.StoryDownload.Videos, $"story_{StoryId}.mp4");

    protected override string ScreenName => "VideoStoryScreenCanvas";

    protected VideoStoryBookController VideoBook => reader.Owner.GetInChildren<VideoStoryBookController>()!;
    protected VideoPlayer Player => VideoBook.GetActiveMediaPlayer();

    /// <summary>The number on the picture of the open page; none while its preview shows.</summary>
    protected int? SeenFrame =>
        VideoBook.ViewOf(VideoBook.CurrentPaper)!.IsCovered ? null : NumberedFilm.NumberOn(Player.Texture!);

    /// <summary>Writes the film, and a story with that many text blocks on each page.</summary>
    protected void WriteFilm(params int[] blocksOfPages)
    {
        Files.CreateFolder(StaticStorage.StoryDownload.Videos);
        NumberedFilm.Make(FilmPath, seconds: blocksOfPages.Length);
        WriteBundle(blocksOfPages);
    }

    protected void WriteBundle(params int[] blocksOfPages)
    {
        WriteSlices([.. blocksOfPages.Select((_, page) => new VideoPageSlice(
            page * PageFrames + First, page * PageFrames + Last, page * PageFrames + Last, (page + 1) * PageFrames - 1))]);
        foreach (var (page, blocks) in blocksOfPages.Index())
        {
            var ids = Enumerable.Range(100 + 10 * page, blocks).ToList();
            AddJson($"story/{StoryId}_page_{page + 1}.json", new { text = ids.Select(id => new { word_id = id }) });
            foreach (var id in ids) AddJson($"story/word/{id}.json", new { word_id = id, text = $"Sentence {id}" });
            AddJson($"story/word/{page + 1}.json", new { image = new[] { new { link = $"{page}.svg" } } });
            files[$"story/word/{page}.svg"] = Encoding.UTF8.GetBytes($"""
                <svg xmlns="http://www.w3.org/2000/svg" width="16" height="9">
                  <rect width="16" height="9" fill="rgb(0,{page * 25},255)"/>
                </svg>
                """);
        }
    }

    protected void WriteSlices(params VideoPageSlice[] slices)
    {
        AddJson("activity.json", new[] { new { page = 0, file = "film.zip" } });
        AddJson("activity/film/config.json", new
        {
            data = slices.Select((slice, page) => new
            {
                start_time_frame = slice.StartTimeFrame,
                end_time_frame = slice.EndTimeFrame,
                ending_loop_start_frame = slice.EndingLoopStartFrame,
                ending_loop_end_frame = slice.EndingLoopEndFrame,
                start_frame = page + 1,
            }),
            option = new { video_url = "http://127.0.0.1:1/film.mp4" },
        });
    }

    /// <summary>The frames that the open page shows in that time, each once for as long as it stays.</summary>
    protected List<int> Watch(double seconds)
    {
        List<int> seen = [];
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end; stage.Step())
        {
            if (SeenFrame is { } frame && frame != seen.LastOrDefault(-1)) seen.Add(frame);
        }

        return seen;
    }

    protected static IEnumerable<int> Frames(int first, int last) => Enumerable.Range(first, last - first + 1);
}
