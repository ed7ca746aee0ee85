using System.Text;
using Newtonsoft.Json.Linq;
using SkiaSharp;
using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

/// <summary>Packs a library of one tiny story, with voices borrowed from the real one.</summary>
public sealed partial class PackerTests : IDisposable
{
    const string Shelving = "category: Animals\npublished: 2026-01-02\ncover:\n  picture: red\n";
    const string Story = "id: 12\ntitle: cat\nlevel: A\nwritten by: Us\ndrawn by: Us\n" + Shelving + """
        page:
          backdrop: white
          picture: red at 400 600 size 200
            touch: cat
          say: Why is the crow thirsty?
        activity: Shark
          game: 3
          config: {"data": [{"question_data": ["@cat", "@cat"], "answer_w": ["@phonics/s"]}]}
        """;

    /// <summary>"Why is the crow thirsty?" after a second of silence, in stereo and without comments.</summary>
    const string OwnVoice = "tests/Server.Tests/own-voice.ogg";

    readonly TestServer server = TestServer.Empty();
    readonly string repository = Directory.CreateTempSubdirectory("pivran-sources-").FullName;

    public PackerTests()
    {
        Write("course.txt", """
            category: Animals
              id: 1
              picture: red
            author: Us
              id: 1
            story levels: First
              level: A
                id: 4
            lesson levels: Learning
              level: Stage 1
                id: 40
            audio book levels: Listening
              level: Preschool
                id: 46
            """);
        Write("pictures/red.svg", Square("red"));
        Write("backdrops/white.svg", Square("white"));
        Write("../src/Shared/Blob/blob.svg", Square("red"));
        Write("../src/Shared/Blob/blob.skeleton", "animation lean 1\n  body y linear 0 10");
        Write("../src/Games/Sea/Shark/game.json", """{ "id": 3, "name": "Shark", "code": "S", "address": "Shark" }""");
        Write("../src/Games/Sea/Shark/Shark.scene", "<Object/>");
        Write("stories/one/story.txt", Story);
        Borrow("animals/cat", "stories/one/voice/cat", "words/animals/cat");
        Borrow("phonics/s", "words/phonics/s", "words/letters/s");
        Borrow("games/choose-the-answer/why-is-the-crow-thirsty", "stories/one/voice/why-is-the-crow-thirsty", "audiobooks/one/sound");
    }

    public void Dispose()
    {
        server.Dispose();
        Files.Delete(repository);
    }

    [Fact]
    public async Task A_touch_area_lies_where_its_picture_was_painted()
    {
        Pack();
        var bundle = await StoryBundle();
        var page = bundle.Json("12_page_1.json");

        Same("""[{"boundingbox":"{{300, 68}, {200, 200}}","star_position":"{420, 116}","vertices":[]}]""",
            page["image"]![0]!["touch"]);
        using var painting = SKBitmap.Decode(bundle[$"{page["bg_img"]!["path"]}"]);
        bool IsRed(int x, int y) => painting.GetPixel(x * painting.Height / 768, (768 - y) * painting.Height / 768).Green < 60;
        Assert.Equal([true, true, false, false], [IsRed(305, 73), IsRed(495, 263), IsRed(295, 73), IsRed(495, 273)]);
    }

    [Fact]
    public async Task What_stands_behind_a_larger_thing_is_touched_only_where_it_is_seen()
    {
        Write("stories/one/story.txt", Story.Replace("  picture: red at 400 600 size 200",
            "  picture: red at 400 440 size 208\n    touch: cat\n  picture: red at 400 600 size 224"));
        Pack();

        var things = (await StoryBundle()).Json("12_page_1.json")["image"]!;

        Assert.Equal("{{296, 280}, {208, 152}}", $"{things[0]!["touch"]![0]!["boundingbox"]}");
    }

    [Theory]
    [InlineData("camera: 450 576 850", "{{550, 136}, {400, 400}}", 560, 146, 940, 526)]
    [InlineData("camera: 850 768 3400", "{{575, 418}, {100, 100}}", 580, 423, 670, 513)]
    public async Task Where_the_camera_sees_a_picture_it_is_painted_and_touched(
        string camera, string area, int left, int bottom, int right, int top)
    {
        Write("stories/one/story.txt", Story.Replace("  backdrop: white", $"  {camera}\n  backdrop: white"));
        Pack();
        var bundle = await StoryBundle();

        Assert.Equal(area, $"{bundle.Json("12_page_1.json")["image"]![0]!["touch"]![0]!["boundingbox"]}");
        using var painting = SKBitmap.Decode(bundle["painting-1.jpg"]);
        bool IsRed(int x, int y) => painting.GetPixel(x * painting.Height / 768, (768 - y) * painting.Height / 768).Green < 60;
        Assert.Equal([true, true, false, false],
            [IsRed(left, bottom), IsRed(right, top), IsRed(left - 20, bottom), IsRed(right, top + 20)]);
    }

    [Theory]
    [InlineData("", 420)]
    [InlineData("turn 180", 500)]
    public async Task A_shadow_lies_at_the_feet_wherever_they_are_in_the_drawing(string turn, int feet)
    {
        Write("pictures/crab.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path d="M0 0h100v60H0z"/></svg>""");
        Write("stories/one/story.txt", Story.Replace("red at 400 600 size 200", $"crab at 400 400 size 200 {turn} shadow"));
        Pack();

        using var painting = SKBitmap.Decode((await StoryBundle())["painting-1.jpg"]);
        int Brightness(int y) => painting.GetPixel(400 * painting.Height / 768, y * painting.Height / 768).Green;
        Assert.InRange(Brightness(feet + 5), 190, 235);
        Assert.InRange(Brightness(feet + 25), 250, 255);
    }

    [Fact]
    public async Task A_character_is_painted_in_its_pose_and_again_when_its_base_changes()
    {
        Write("../src/Shared/Friends/kin.skeleton", "base blob");
        Write("stories/one/story.txt", Story.Replace("red at 400 600", "kin/lean moment 100 at 400 600"));
        async Task<bool[]> RedAtHeights(params int[] heights)
        {
            Pack();
            using var painting = SKBitmap.Decode((await StoryBundle())["painting-1.jpg"]);
            return [.. heights.Select(y => painting.GetPixel(400 * painting.Height / 768, y * painting.Height / 768).Green < 60)];
        }

        var red = await RedAtHeights(280, 320, 480, 520);
        Assert.Equal([false, true, true, false], red);

        Write("../src/Shared/Blob/blob.svg", Square("yellow"));
        Assert.False((await RedAtHeights(400))[0]);
    }

    [Fact]
    public async Task A_picture_in_a_sentence_makes_an_icon_story_and_counts_which_word_it_replaces()
    {
        Borrow("games/choose-the-answer/why-is-the-crow-thirsty", "stories/one/voice/cat-cat-s-cats-cat-cat");
        Write("stories/one/story.txt", Story.Replace("Why is the crow thirsty?", "Cat, cat's cats - {cat|red}! cat"));

        Assert.Equal(3, Pack().Main.Stories[0].StoryInfo.Type);

        var bundle = await StoryBundle();
        var block = bundle.Json("12_page_1.json")["text"]![0]!;
        var icon = bundle.Json($"{block["config_image"]![0]!["word_id"]}.json");
        Assert.Equal("Cat, cat's cats - cat! cat", $"{bundle.Json($"{block["word_id"]}.json")["text"]}");
        Same("[2]", block["config_image"]![0]!["position_num"]);
        Assert.Equal("cat", $"{icon["text"]}");
        Assert.Contains($"{icon["image"]![0]!["link"]}", bundle.Keys);
    }

    [Fact]
    public void Only_what_changed_is_made_again_and_the_old_file_goes()
    {
        var first = Pack().Main.Stories[0];
        Assert.Equal(0, Pack().FilesMade);

        Write("backdrops/white.svg", Square("yellow"));
        var second = Pack();

        Assert.Equal(1, second.FilesMade);
        Assert.NotEqual(first.Version, second.Main.Stories[0].Version);
        Assert.Equal([second.Main.Stories[0].FileBundle],
            Directory.GetFiles(Path.Combine(server.MediaFolder, "stories")).Select(Path.GetFileName));
    }

    [Fact]
    public async Task A_changed_word_reaches_a_device_that_has_the_old_one()
    {
        async Task<(int Id, int Type)[]> Words() =>
        [
            .. (await Archive.Fetch(server.Url("activities/" + Pack().Main.Stories[0].Activity[0].UrlDownload)))
                .Json("list_word.json").Select(word => ((int)word["id"]!, (int)word["type"]!)),
        ];
        var before = await Words();

        Write("words/animals/cat.svg", Square("orange"));
        var after = await Words();

        Assert.Equal([1, 5], after.Select(word => word.Type));
        Assert.Equal([false, true], before.Zip(after, (old, now) => old.Id == now.Id));
    }

    [Fact]
    public async Task A_slow_reading_follows_the_normal_one()
    {
        Borrow("animals/cat.slow", "words/animals/cat.slow");

        var (detail, word, bundle) = await PackedCat();

        Same("[1,2]", detail["audios"]);
        Assert.Equal(["65", "60"], word["audio"]!.Select(audio => $"{audio["voices_id"]}"));
        Assert.True((int)word["audio"]![1]!["duration"]! > (int)word["audio"]![0]!["duration"]!);
        Assert.Contains($"{word["audio"]![1]!["file_path"]}", bundle.Keys);
    }

    [Fact]
    public async Task A_capital_is_another_word_with_the_voice_of_its_small_letter()
    {
        Write("stories/one/story.txt", Story.Replace("\"@phonics/s\"", "\"@letters/s\", \"@letters/S\""));

        var activity = await Archive.Fetch(server.Url("activities/" + Pack().Main.Stories[0].Activity[0].UrlDownload));
        var bundles = await Task.WhenAll(activity.Json("list_word.json").Skip(1)
            .Select(entry => Archive.Fetch(server.Url($"words/{entry["path_bundle"]}"))));

        Assert.Equal(["s", "S"], activity.Json("word.json")["word"]!.Skip(1).Select(word => $"{word["text"]}"));
        byte[] VoiceIn(Archive bundle) => bundle.Single(file => file.Key.EndsWith(".ogg")).Value;
        Assert.Equal(VoiceIn(bundles[0]), VoiceIn(bundles[1]));
    }

    [Theory]
    [InlineData("picture: red at 100 100 size 50", 600, 600, 100, 100)]
    [InlineData("frame: 800 400\n  backdrop: white\n  picture: red size 50", 800, 400, 400, 200)]
    [InlineData("page: one 1", 1020, 576, 172, 450)]
    public async Task A_words_picture_is_composed_or_taken_from_a_page(string source, int width, int height, int x, int y)
    {
        Write("words/animals/pictures.txt", $"word: cat\n  {source}");

        var (_, word, bundle) = await PackedCat();

        using var picture = SKBitmap.Decode(bundle[$"{word["image"]![0]!["file_path"]}"]);
        bool IsRed(int left, int top) => picture.GetPixel(left, top) is { Red: > 200, Green: < 60 };
        Assert.Equal((width, height, true, false), (picture.Width, picture.Height, IsRed(x, y), IsRed(x + 90, y)));
    }

    [Fact]
    public void An_activity_keeps_its_id_when_another_comes_before_it()
    {
        Write("../src/Games/Sea/Crab/game.json", """{ "id": 4, "name": "Red crab", "code": "C", "address": "Crab" }""");
        Write("../src/Games/Sea/Crab/Crab.scene", "<Object/>");
        const string Head = "id: 12\ntitle: One\nlevel: Stage 1\norder: 1\n" + Shelving;
        const string Activities = "activity: Story time\n  story: cat\nactivity: Shark";
        Write("lessons/one/lesson.txt", Head + Activities);
        Write("lessons/one/shark.json", "{}");
        var before = Pack().Main.Lessons.Single().Activity;

        Write("lessons/one/lesson.txt", Head + "activity: Red crab\n" + Activities);
        Write("lessons/one/red-crab.json", "{}");
        var after = Pack().Main.Lessons.Single().Activity;

        Assert.Equal([(1, 4), (2, 0), (3, 3)], after.Select(activity => (activity.OrderBy, activity.GameMainId)));
        Assert.Equal(before.Select(activity => activity.ActivityId), after[1..].Select(activity => activity.ActivityId));
        Assert.DoesNotContain(before, activity => activity.ActivityId == after[0].ActivityId);
    }

    [Fact]
    public void A_key_stands_in_one_string_table_only()
    {
        Write("../src/Home/Texts.strings", "hello\n  en: Hello");
        Write("../src/Map/Texts.strings", "bye\n  en: Bye\nhello\n  en: Hi");

        var mistake = Assert.Throws<SourceException>(Pack);

        Assert.All(["Map/Texts.strings", "'hello'", "Home/Texts.strings"], part => Assert.Contains(part, mistake.Message));
    }

    [Fact]
    public async Task A_library_picture_travels_with_the_game_that_names_it_and_with_nothing_else()
    {
        Write("../src/Games/Sea/Shark/Shark.scene", """<Object><Image sprite="library/backdrops/white" name="red"/></Object>""");
        Pack();

        var zip = Directory.GetFiles(Path.Combine(server.MediaFolder, "games")).Single();
        var game = await Archive.Fetch(server.Url($"games/{Path.GetFileName(zip)}"));
        var catalogue = $"{game.Json(game.Keys.Single(name => name.StartsWith("catalog_")))}";
        Assert.Contains("library/backdrops/white.svg", catalogue);
        Assert.DoesNotContain("red.svg", catalogue);
        Assert.DoesNotContain("library/", File.ReadAllText(Path.Combine(repository, "packaged", Catalogue.MainFile)));
    }

    [Fact]
    public async Task Packers_that_run_at_once_take_turns()
    {
        var runs = await Task.WhenAll(Enumerable.Range(0, 3).Select(_ => Task.Run(Pack)));

        Assert.Single(runs, run => run.FilesMade > 0);
    }

    [Fact]
    public async Task A_video_and_an_audio_book_are_served_with_their_lengths()
    {
        // An MP4 file with nothing but a header: 61,000 ticks, of which 1,000 make a second.
        byte[] film = [0, 0, 0, 8, .. "free"u8, 0, 0, 0, 48, .. "moov"u8, 0, 0, 0, 40, .. "mvhd"u8,
            .. new byte[12], 0, 0, 3, 232, 0, 0, 238, 72, .. new byte[12]];
        Files.Write(Path.Combine(repository, "library/videos/one/film.mp4"), film);
        Write("videos/one/video.txt", "id: 5\ntitle: Film\nfilm: film.mp4\n" + Shelving);
        Write("videos/one/vi.srt", "Con mèo");
        Write("audiobooks/one/audiobook.txt", "id: 6\ntitle: Book\nlevel: Preschool\nsound: sound.ogg\n" + Shelving);
        Pack();

        var (course, bases) = (await new Visitor(server).Course(205), (await new Visitor(server).Data(Manifest))["d"]!);
        var (video, book) = (course.List("video_stories.json").Single(), course.List("audio_books.json").Single());
        Assert.Equal((61, "vi", 1767312000),
            ((int)video["duration"]!, $"{video["subtitles"]![0]!["lang"]}", (int)video["date_publish"]!));
        Assert.Equal(film, await Http.GetByteArrayAsync(server.Url($"{video["path"]}")));
        Assert.Equal("Con mèo", await Http.GetStringAsync(server.Url($"{video["subtitles"]![0]!["path"]}")));
        Assert.Equal((6, 46, "Why is the crow thirsty?"),
            ((int)book["audio_book_id"]!, (int)book["levels"]![0]!, $"{book["content"]}"));
        Assert.InRange((int)book["duration"]!, 1000, 3000);
        Assert.Equal((int)book["size"]!, (await Http.GetByteArrayAsync($"{bases["au"]}{book["file"]}")).Length);
        Assert.NotNull(SKCodec.Create(SKData.CreateCopy(await Http.GetByteArrayAsync($"{bases["au_t"]}{book["thumb_image"]}"))));
        Assert.NotNull(SKCodec.Create(SKData.CreateCopy(await Http.GetByteArrayAsync($"{bases["v_t"]}{video["thumb"]}"))));
    }

    [Theory]
    [InlineData("touch:", "tuch:", 13, "Did you mean 'touch'?")]
    [InlineData("red at", "rad at", 12, "Did you mean 'red'?")]
    [InlineData("red at", "blub/lean at", 12, "Did you mean 'blob'?")]
    [InlineData("red at", "blob/leen at", 12, "Did you mean 'lean'?")]
    [InlineData("red at", "blob at", 12, "\"blob/idle\"")]
    [InlineData("400 600", "400", 12, "\"at\" takes 2")]
    [InlineData("size", "sise", 12, "Did you mean 'size'?")]
    [InlineData("@phonics/s", "@s", 17, "letters/s or phonics/s")]
    [InlineData("]}]}", "]}", 17, "no JSON")]
    [InlineData("Shark\n  game: 3\n", "Shork\n", 15, "Did you mean 'Shark'?")]
    [InlineData("config:", "# config:", 15, "no file \"shark.json\"")]
    [InlineData("@phonics/s", "@food/cat", 17, "Did you mean 'animals/cat'?")]
    [InlineData("activity:", "activity: Shark\n  config: {}\nactivity:", 17, "\"id: 2\"")]
    [InlineData("level: A", "level: Z", 3, "no level \"Z\"")]
    [InlineData("written by: Us", "written by: You", 4, "no author \"You\"")]
    [InlineData("level: A", "level: A\nlevel: A", 4, "twice")]
    [InlineData("page:", "page", 10, "key: value")]
    [InlineData("title:", "titel:", 2, "Did you mean 'title'?")]
    [InlineData("    touch:", "  touch:", 13, "indented")]
    [InlineData("  say:", "    say:", 14, "indented")]
    [InlineData("id: 12", "# id: 12", 1, "\"id\" is missing")]
    [InlineData("size 200", "size -200", 12, "above 0")]
    [InlineData("crow thirsty", "{crow thirsty", 14, "brace")]
    [InlineData("backdrop: white", "camera: 850 384", 11, "3 number")]
    [InlineData("backdrop: white", "camera: 1400 384 600", 13, "cannot be touched")]
    [InlineData("    touch: cat", "    touch: cat\n  picture: red at 400 600 size 400\n    touch: cat", 13, "cannot be touched")]
    [InlineData("game: 3", "game: 33", 16, "no game \"33\"")]
    [InlineData("\"answer_w\": [\"@phonics/s\"]", "\"answer_right\": [\"@cat\"], \"answer_w\": [\"@phonics/s\", \"@cat\"]", 17,
        "\"@cat\" stands in \"answer_right\" and in \"answer_w\"")]
    [InlineData("\"answer_w\": [\"@phonics/s\"]", "\"blending\": \"@cat\", \"phonic\": [\"@phonics/s\"]", 17, "do not spell \"cat\"")]
    [InlineData("\"answer_w\": [\"@phonics/s\"]", "\"blending\": \"@cat\", \"phonic\": [5]", 17, "5 is no word")]
    public void A_mistake_is_told_with_its_line(string right, string wrong, int line, string advice)
    {
        Write("stories/one/story.txt", Story.Replace(right, wrong));

        var mistake = OnlyMistake();

        Assert.EndsWith($"story.txt({line})", mistake.Place);
        Assert.Contains(advice, mistake.Problem);
    }

    [Theory]
    [InlineData("choose: {0}\n    as: words\n    answer: cat\n    other: cat\n    right: cat\n    wrong: cat", 21, "wrong one")]
    [InlineData("find: {0}\n    right: cat\n    picture: red at 250 640 size 100\n      touch: cat", 20, "Zur stands there")]
    [InlineData("find: {0}\n    right: cat\n    picture: red at 2000 640 size 100\n      touch: cat", 21, "cannot be touched")]
    public void A_question_that_no_child_could_answer_is_told_with_its_line(string question, int line, string advice)
    {
        const string Spoken = "Why is the crow thirsty?";
        Write("../src/Shared/Zur/zur.skeleton", "base blob");
        Write("stories/one/story.txt", Story.Replace("level: A", "level: A\nkind: questions\ngreeting: cat\nfarewell: cat")
            .Replace($"say: {Spoken}", $"say: {Spoken}\n  {string.Format(question, Spoken)}"));

        var mistake = OnlyMistake();

        Assert.EndsWith($"story.txt({line})", mistake.Place);
        Assert.Contains(advice, mistake.Problem);
    }

    [Theory]
    [InlineData("course.txt", "author: Us\n  id: 1\nauthor: You\n  id: 1", "course.txt(4)", "taken by")]
    [InlineData("course.txt", "story levels: X\n  level: A\n    id: 4\n  level: B\n    id: 4", "course.txt(5)", "taken by")]
    [InlineData("course.txt", null, "course.txt", "missing")]
    [InlineData("stories/two/storie.txt", Story, "storie.txt", "story.txt")]
    [InlineData("stories/one/shork.json", "{}", "shork.json", "Did you mean 'shark.json'?")]
    [InlineData("words/animals/pictures.txt", "word: cot\n  picture: red", "pictures.txt(1)", "not spoken")]
    [InlineData("words/animals/pictures.txt", "word: cat\n  page: one 2", "pictures.txt(2)", "no page 2")]
    [InlineData("../src/Shared/Other/Blob.svg", "<svg/>", "Blob.svg", "Shared/Blob/blob.svg")]
    [InlineData("words/animals/cat.svg", "<svg", "cat.svg(1)", "")]
    [InlineData("../src/Games/Sea/Shark/game.json", """{ "id": 3 }""", "game.json", "A game needs")]
    public void A_mistake_beside_the_story_is_told_with_its_place(string file, string? text, string place, string advice)
    {
        Write(file, text ?? "");
        if (text == null)
            File.Delete(Path.Combine(repository, "library", file));

        var mistake = OnlyMistake();

        Assert.EndsWith(place, mistake.Place);
        Assert.Contains(advice, mistake.Problem);
    }

    [Theory]
    [InlineData("Shork", "{}", "story.txt(15)", "Did you mean 'Shark'?")]
    [InlineData("Shark", "{\n  \"data\": [}", "shark.json(2)", "no JSON")]
    [InlineData("Shark", "{\n  \"data\": \"@cot\" }", "shark.json(2)", "Did you mean 'cat'?")]
    [InlineData("Shark", "{\n  \"data\": 1,\n  \"data\": 2 }", "shark.json(3)", "\"data\" is given twice")]
    [InlineData("Shark", "[ {},\n  { \"right\": \"é\", \"wrong\": \"é\" } ]", "shark.json(2)", "stands in")]
    public void A_mistake_in_a_game_with_a_file_of_its_own_is_told_where_it_was_made(
        string game, string config, string place, string advice)
    {
        Write("stories/one/story.txt", $"{Story[..Story.IndexOf("activity:")]}activity: {game}");
        Write("stories/one/shark.json", config);

        var mistake = OnlyMistake();

        Assert.EndsWith(place, mistake.Place);
        Assert.Contains(advice, mistake.Problem);
    }

    [Fact]
    public void A_story_that_was_saved_in_an_old_encoding_is_told()
    {
        var text = Story.Replace("title: cat", "title: café");
        Files.Write(Path.Combine(repository, "library/stories/one/story.txt"), Encoding.Latin1.GetBytes(text));

        Assert.Contains("UTF-8", Assert.Throws<SourceException>(Pack).Problem);
    }

    [Fact]
    public void All_mistakes_are_told_at_once_by_file_and_line()
    {
        Write("stories/one/story.txt", Story.Replace("level: A", "level: Z").Replace("red at", "rad at").Replace("touch:", "tuch:")
            .Replace("say:", "say").Replace("@cat\", \"@cat", "@cot\", \"@cut"));
        Write("lessons/one/lesson.txt", $"id: 7\ntitle: One\nlevel: Stage 1\norder: x\n{Shelving}activity: Story time\n  story: cat");
        Write("my-stories/one/story.txt", "id: 1\ntitle: cat\ncover:\n  picture: rad\npage:\n  backdrop: whyte");
        Write("../src/Module/Gift.scene", """<Image group="popups"/>""");

        var first = Assert.Throws<SourceException>(Pack);

        Assert.Equal(
        [
            "lessons/one/lesson.txt(4)", "my-stories/one/story.txt(4)", "my-stories/one/story.txt(6)",
            "stories/one/story.txt(3)", "stories/one/story.txt(12)", "stories/one/story.txt(13)", "stories/one/story.txt(14)",
            "stories/one/story.txt(17)", "stories/one/story.txt(17)", "../src/Module/Gift.scene",
        ], first.Others.Prepend(first).Select(mistake => Path.GetRelativePath(Path.Combine(repository, "library"), mistake.Place)));
    }

    [Fact]
    public void A_quiz_cannot_have_the_id_of_a_video_which_would_be_marked_with_it()
    {
        Write("../src/Games/Sea/Shark/game.json", """{ "id": 3, "name": "Video quiz", "code": "S", "address": "Shark" }""");
        Write("videos/one/video.txt", "id: 5\ntitle: Film\nfilm: film.mp4\n" + Shelving);
        Write("quizzes/one/quiz.txt", "id: 5");
        File.Copy(Path.Combine(TestServer.Repository, "library/quizzes/help-zur-find-pip/listen.mp4"),
            Path.Combine(repository, "library/videos/one/film.mp4"));

        Assert.Contains("taken by", Assert.Throws<SourceException>(Pack).Problem);
    }

    [Theory]
    [InlineData(8, 1, "id"), InlineData(7, 2, "order")]
    public void Two_lessons_share_neither_an_id_nor_a_place_in_their_level(int id, int order, string told)
    {
        foreach (var (folder, number, place) in (ReadOnlySpan<(string, int, int)>)[("one", 8, 2), ("two", id, order)])
            Write($"lessons/{folder}/lesson.txt", $"""
                id: {number}
                title: {folder}
                level: Stage 1
                order: {place}
                {Shelving}
                activity: Story time
                  story: cat
                """);

        var mistake = OnlyMistake();

        Assert.StartsWith($"\"{told}: ", mistake.Problem);
    }

    [Theory]
    [InlineData("id: 12\nchallenge: 2"), InlineData("id: 13\nchallenge: 1")]
    public void Two_stories_share_neither_an_id_nor_a_place_in_the_challenge(string head)
    {
        Write("stories/one/story.txt", Story.Replace("id: 12", "id: 12\nchallenge: 1"));
        Write("stories/two/story.txt", Story.Replace("id: 12", head));
        Borrow("animals/cat", "stories/two/voice/cat");
        Borrow("games/choose-the-answer/why-is-the-crow-thirsty", "stories/two/voice/why-is-the-crow-thirsty");

        // The files were written in the same moment, and it was the first story that came later.
        File.SetLastWriteTimeUtc(Path.Combine(repository, "library/stories/one/story.txt"), DateTime.UtcNow.AddHours(1));

        var mistake = Assert.Throws<SourceException>(Pack);

        Assert.Contains(Path.Combine("one", "story.txt"), mistake.Place);
        Assert.Contains(Path.Combine("two", "story.txt"), mistake.Problem);
    }

    [Fact]
    public void What_has_not_been_spoken_is_left_out_until_it_is()
    {
        Write("stories/two/story.txt", Story.Replace("id: 12", "id: 13").Replace("title: cat", "title: New"));
        Write("my-stories/three/story.txt", "id: 1\ntitle: Newer\ncover:\n  picture: red\npage:\n  backdrop: white\n  say: Hi!");
        foreach (var (folder, id, story) in (ReadOnlySpan<(string, int, string)>)[("one", 7, "cat"), ("two", 8, "New")])
            Write($"lessons/{folder}/lesson.txt", $"""
                id: {id}
                title: {folder}
                level: Stage 1
                order: {id}
                {Shelving}
                activity: Story time
                  story: {story}
                """);

        var packed = Pack();

        Assert.Equal([12, 7], [packed.Main.Stories.Single().StoryId, packed.Main.Lessons.Single().Id]);
        Assert.Equal(["lesson.txt(11)", "story.txt(2)", "story.txt(2)"], packed.Warnings.Select(gap => Path.GetFileName(gap.Place)));
        Assert.Equal(["The story \"New\"", "voice/newer.ogg, voice/hi.ogg", "voice/new.ogg, voice/why-is-the-crow-thirsty.ogg, voice/cat.ogg"],
            packed.Warnings.Select(gap => gap.Problem.Split(':')[0]));
    }

    [Fact]
    public void A_mistake_is_told_although_the_story_has_not_been_spoken()
    {
        File.Delete(Path.Combine(repository, "library/stories/one/voice/cat.ogg"));
        Write("stories/one/story.txt", Story.Replace("backdrop: white", "backdrop: whyte"));

        Assert.Contains("Did you mean 'white'?", Assert.Throws<SourceException>(Pack).Problem);
    }

    [Fact]
    public async Task The_words_of_an_authors_own_recording_are_found()
    {
        Record(OwnVoice, "Why is the crow thirsty?");

        Assert.Empty(Pack().Warnings);
        Assert.Equal(0, Pack().FilesMade);

        var bundle = await StoryBundle();
        var audio = bundle.Json($"{bundle.Json("12_page_1.json")["text"]![0]!["word_id"]}.json")["audio"]![0]!;
        Assert.Equal(["Why", "is", "the", "crow", "thirsty?"], audio["sync_data"]!.Select(word => (string)word["w"]!));
        foreach (var (word, start) in audio["sync_data"]!.Zip([1040, 1325, 1495, 1600, 1860]))
            Assert.InRange((int)word["s"]!, start - 60, start + 60);

        // The program knows speech by the words that a sound tells. Nothing else has changed in it.
        var served = AudioClip.Decode(bundle[$"{audio["link"]}"], "served");
        Assert.Equal(5, served.Speech?.Words.Length);
        Assert.Equal(AudioClip.Decode(File.ReadAllBytes(Path.Combine(TestServer.Repository, OwnVoice)), "own").Samples, served.Samples);
    }

    [Theory]
    [InlineData("src/Shared/Sounds/whoosh.ogg", "Why is the crow thirsty?", "cannot be heard")]
    [InlineData(OwnVoice, "Good night, little bird!", "Something else")]
    [InlineData(OwnVoice, "Zorbo is a crow.", "\"zorbo\" cannot be pronounced")]
    [InlineData("library/stories/kick-it-fin/voice/run-fin-run.ogg", "Run, Zorbo, run!", "\"zorbo\" cannot be pronounced")]
    public void A_recording_that_does_not_say_its_text_is_told(string file, string text, string problem)
    {
        Record(file, text);

        var gap = Assert.Single(Pack().Warnings);

        Assert.EndsWith("story.txt(14)", gap.Place);
        Assert.Contains(problem, gap.Problem);
    }

    [Fact]
    public void A_recording_that_only_seems_to_say_something_else_is_used_and_told_in_every_build()
    {
        Record(OwnVoice, "Where is the cow?");

        foreach (var packed in (PackResult[])[Pack(), Pack()])
        {
            Assert.Single(packed.Main.Stories);
            Assert.Contains("Something else seems to be said", Assert.Single(packed.Warnings).Problem);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1000)]
    public void A_recording_that_is_cut_short_is_told(int missing)
    {
        var path = Path.Combine(repository, "library/stories/one/voice/why-is-the-crow-thirsty.ogg");
        File.WriteAllBytes(path, File.ReadAllBytes(Path.Combine(TestServer.Repository, OwnVoice))[..^missing]);

        Assert.Contains("cut short", Assert.Single(Pack().Warnings).Problem);
    }

    /// <summary>Nothing may be told that only follows from it.</summary>
    SourceException OnlyMistake()
    {
        var mistake = Assert.Throws<SourceException>(Pack);
        Assert.Empty(mistake.Others.Select(other => other.Message));
        return mistake;
    }

    PackResult Pack() => Packer.Run(new(repository, server.MediaFolder, Path.Combine(repository, "packaged")));

    async Task<Archive> StoryBundle() =>
        await Archive.Fetch(
            server.Url($"stories/{(await new Visitor(server).Course(205)).List("stories.json")[0]!["file_bundle"]}"));

    async Task<(JToken Detail, JToken Word, Archive Bundle)> PackedCat()
    {
        var activity = await Archive.Fetch(server.Url("activities/" + Pack().Main.Stories[0].Activity[0].UrlDownload));
        var entry = activity.Json("list_word.json")[0]!;
        var bundle = await Archive.Fetch(server.Url($"words/{entry["path_bundle"]}"));
        return (activity.Json("word.json")["word"]![0]!, bundle.Json($"{entry["id"]}.json"), bundle);
    }

    void Write(string path, string text) => Files.Write(Path.Combine(repository, "library", path), text);

    void Borrow(string word, params string[] targets)
    {
        foreach (var target in targets)
            Files.Write(Path.Combine(repository, "library", $"{target}.ogg"),
                File.ReadAllBytes($"{TestServer.Repository}/library/words/{word}.ogg"));
    }

    /// <summary>Puts a recording beside the story for its only sentence.</summary>
    void Record(string file, string text)
    {
        Write("stories/one/story.txt", Story.Replace("Why is the crow thirsty?", text));
        var name = text.ToLowerInvariant().Replace(",", "").Replace(' ', '-').TrimEnd('?', '!', '.');
        File.Copy(Path.Combine(TestServer.Repository, file),
            Path.Combine(repository, $"library/stories/one/voice/{name}.ogg"), overwrite: true);
    }

    static string Square(string colour) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"><path d="M0 0h10v10H0z" fill="{colour}"/></svg>""";
}
