using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Game.Services.Internal;
using Pivran.Helper;
using Pivran.Manager.Home;
using Pivran.Server;
using Pivran.Support.ImageCache;
using Pivran.UI.Lesson;

namespace Pivran.Tests.Services;

public sealed class ImageCacheTests : ServiceTest
{
    public ImageCacheTests() => Start();

    string[] Cached => Directory.GetFiles(Path.Combine(stage.DataFolder, "images"), "*", SearchOption.AllDirectories);

    static byte[] Png(int width, int height) => Texture.Decode(Bytes(
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><circle r="9999" fill="red"/></svg>"""
    )).EncodePng();

    static Image NewImage() => new SceneObject("Thumbnail").Add<Image>();

    [Theory]
    [InlineData(1000, 500, 256, 128)]
    [InlineData(500, 1000, 128, 256)]
    [InlineData(200, 100, 200, 100)]
    [InlineData(512, 5, 256, 2)]
    [InlineData(2000, 1, 256, 1)]
    public void A_picture_is_fitted_into_the_size(int width, int height, int fittedWidth, int fittedHeight)
    {
        var texture = stage.Await(ImageHelper.GetImageAsync(server.Put("cover", Png(width, height))));

        Assert.Equal((fittedWidth, fittedHeight), (texture.Width, texture.Height));
        Assert.Equal(1, texture.GetPixel(0, 0).R, 0.01);
    }

    public static TheoryData<Fault, int> Bearable => new()
    {
        { new("cover") { DelayMilliseconds = 50, BytesPerSecond = 20_000 }, 1 },
        { new("cover") { Status = 502, Times = 1 }, 2 },
        { new("cover") { CutAfterBytes = 100, Times = 2 }, 3 },
    };

    [Theory]
    [MemberData(nameof(Bearable))]
    public void Requests_share_one_load_and_the_next_run_needs_no_server(Fault fault, int requests)
    {
        var url = server.Put("s/cover.png", Png(600, 300));
        server.Faults.Add(fault);
        CourseInstallConfig.StoryThumbBaseURL = server.Url("s/");
        var both = stage.Await(Task.WhenAll(
            ImageHelper.GetImageAsync("cover.png", imageType: ImageHelper.ImageType.Story),
            ImageHelper.GetImageAsync(url, imageType: ImageHelper.ImageType.Video)));

        Assert.Same(both[0], both[1]);
        Assert.True(ImageHelper.GetImageAsync(url).IsCompletedSuccessfully);
        Assert.Matches(@"Story.[0-9A-F]{32}_256x256\.png$", Assert.Single(Cached));
        Assert.Empty(Directory.GetFiles(Folders.Temporary));

        Start();
        Assert.Equal(128, stage.Await(ImageHelper.GetImageAsync(url, imageType: ImageHelper.ImageType.Story)).Height);
        Assert.Equal(requests, Asked("cover"));
    }

    [Fact]
    public void A_failure_is_not_cached_and_a_damaged_cache_file_is_replaced()
    {
        var url = server.Put("cover", Bytes("no picture"));
        Assert.All([url, server.Url("lost"), HandServer.Absent, ""], bad => Fails<IOException>(ImageHelper.GetImageAsync(bad)));
        Assert.Empty(Cached);

        server.Put("cover", Png(40, 40));
        stage.Await(ImageHelper.GetImageAsync(url));
        File.WriteAllBytes(Cached[0], File.ReadAllBytes(Cached[0])[..60]);
        Start();
        Assert.Equal(40, stage.Await(ImageHelper.GetImageAsync(url)).Width);
        Assert.Equal(40, Texture.Decode(File.ReadAllBytes(Cached[0])).Width);
    }

    [Fact]
    public void A_picture_that_another_screen_shows_smaller_stands_in_until_the_large_one_has_come()
    {
        var (url, image) = (server.Put("cover", Png(600, 300)), NewImage());
        stage.Await(ImageHelper.GetImageAsync(url));
        image.Owner.Size = new(512, 256);
        using var thumbnail = new Thumbnail(image, placeholder: null, ImageHelper.ImageType.Default, "[Test]");
        thumbnail.Show(url);

        Assert.Equal(256, image.Sprite?.Size.X);
        stage.Until(() => image.Sprite!.Size.X == 512);
    }

    [Fact]
    public void A_preload_skips_empty_entries_and_clearing_empties_the_disk()
    {
        var (images, progress) = (Running<ImageService>(), new Reports());
        string[] urls = [server.Put("a", Png(4, 4)), "", server.Put("b", Png(4, 4)), server.Put("c", Png(4, 4))];
        CallbackOf<bool>(done => images.PreloadImageList(
            new(urls, progress.Add, () => done(true), null, Category: InternalImageCategory.Game)));

        Assert.Equal([0.25f, 0.5f, 0.75f], progress);
        Assert.Equal(3, Cached.Length);
        images.ClearAllDiskCaches();
        Assert.Empty(Cached);
    }

    [Fact]
    public void Lesson_thumbnails_share_a_load_and_come_from_disk_in_the_next_run()
    {
        server.Put("l/abc", Png(30, 20));
        CourseInstallConfig.LessonThumbBaseURL = server.Url("l/");
        Image[] images = [NewImage(), NewImage(), NewImage()];
        var loads = Task.WhenAll(images.Select(image => ThumbLessonHelper.Instance.LoadImageFromURLAsync("abc", image)));
        images[2].Owner.DestroyNow();
        stage.Await(loads);
        stage.Until(() => !PendingWork.Any);

        Assert.Same(images[0].Sprite, images[1].Sprite);
        Assert.True(File.Exists(Path.Combine(stage.DataFolder, "LessonThumbnails", "kAFQmDzST7DWlj99KOF_cg.png")));

        Start();
        var later = NewImage();
        stage.Await(ThumbLessonHelper.Instance.LoadImageFromURLAsync("abc", later));
        Assert.Equal((new Vector2(30, 20), 1), (later.Sprite!.Size, Asked("abc")));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Old_lesson_thumbnails_are_released_unless_shown_and_come_back_from_disk()
    {
        var (lasting, recycled) = (NewImage(), NewImage());
        var shown = Show("shown", lasting);
        var covers = Enumerable.Range(0, ThumbLessonHelper.KeptInMemory + 3).Select(i => Show($"cover{i}", recycled)).ToList();

        Assert.False(shown.IsDestroyed);
        Assert.Equal(covers[..3], covers.Where(cover => cover.IsDestroyed));
        Assert.Equal((false, 1), (Show("cover0", recycled).IsDestroyed, Asked("cover0")));

        Texture Show(string name, Image image)
        {
            stage.Await(ThumbLessonHelper.Instance.LoadImageFromURLAsync(server.Put(name, Png(30, 20)), image));
            stage.Until(() => !PendingWork.Any);
            return image.Sprite!.Texture;
        }
    }

    [Fact]
    public void A_thumbnail_that_failed_or_was_cancelled_is_loaded_by_the_next_request()
    {
        var (url, image, thumbnails) = (server.Put("abc", Png(30, 20)), NewImage(), ThumbLessonHelper.Instance);
        server.Faults.Add(new("abc") { Status = 500, Times = 1 });
        stage.Await(thumbnails.LoadImageFromURLAsync(url, image));
        using var leave = new CancellationTokenSource();
        var cancelled = thumbnails.LoadImageFromURLAsync(url, image, leave.Token);
        leave.Cancel();

        // In the same frame, as a recycled cell asks: the cancelled load has not ended yet.
        var successor = NewImage();
        stage.Await(Task.WhenAll(cancelled, thumbnails.LoadImageFromURLAsync(url, successor)));
        Assert.Null(image.Sprite);
        Assert.NotNull(successor.Sprite);
    }

    [Fact]
    public void A_lesson_that_is_scrolled_away_does_not_take_the_picture_from_the_button_that_leads_back_to_it()
    {
        var url = server.Put("abc", Png(30, 20));
        var (node, button) = (Open("LessonNode"), Open("GotoLessonButton"));
        node.Show(url);
        button.Show(url);
        node.Cancel();

        stage.Until(() => button.Owner.Require<Image>().Sprite!.Size == new Vector2(30, 20));

        LessonThumbnail Open(string scene) => stage.Open(scene).GetAllInChildren<LessonThumbnail>().Single();
    }
}
