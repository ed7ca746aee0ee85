using SkiaSharp;

namespace Pivran.Server;

// A story with questions: an activity on some of its pages, and Zur's greeting and farewell on its detail screen.
sealed partial class StoryBundle
{
    const int ReadAloudGame = 1000308, TapGame = 1000309, ChoiceGame = 1000310, GreetingGame = 1000312, FarewellGame = 1000313;
    const int MascotId = 100_000;
    const string WordFolder = "story/word/", MascotFolder = "mascot/";

    static readonly Vector2 ReadAloudPicture = new(640, 440);

    /// <summary>What Zur hides when he asks for a thing.</summary>
    static SKRect MascotPlace => new(0, 425, 400, PageSize.Y);

    /// <summary>The player knows each by its place here, counted from 1.</summary>
    static readonly string[] AnswerLooks = ["words", "sounds", "pictures"];

    readonly List<object> activities = [];

    bool HasQuestions => Kind == StoryInfo.AI;

    static object Once(string movement) => new { playback = movement };

    static object Loop(string movement, string? ending = null) =>
        new { type = "loop", playback = movement, loop_end_behavior = ending is null ? null : Once(ending) };

    void AddQuestions(Outline story)
    {
        foreach (var (index, page) in story.All("page").Index())
            AddActivityOf(page, index + 1);

        var mascot = pictures.FilesOfCharacter("zur").Select(file => Add(file with { Name = MascotFolder + file.Name })).ToList();
        Add(OutputFile.Json($"{MascotFolder}{MascotId}.json", new { spine = new[] { new { link_asset = mascot[0] } } }));
        AddMascotScene(GreetingGame, story["greeting"], idle: "idle");
        AddMascotScene(FarewellGame, story["farewell"], idle: "celebrate");
        Add(OutputFile.Json("activity.json", activities));
        Add(OutputFile.Json("story/word.json", new { words = wordIds.Values }));
    }

    void AddActivityOf(Outline page, int number)
    {
        switch (page.Optional("choose"), page.Optional("find"), page.Optional("read"))
        {
            case (null, null, null):
                break;
            case ({ } choice, null, null):
                AddActivity(ChoiceGame, choice, number, Choice);
                break;
            case (null, { } search, null):
                AddActivity(TapGame, search, number, line => Search(line, page, number));
                break;
            case (null, null, { } sentence):
                AddActivity(ReadAloudGame, sentence, number, line => ReadAloud(line, number));
                break;
            default:
                page.Report(page.Mistake("A page has one activity at most."));
                break;
        }
    }

    void AddActivity(int game, Outline line, int page, Func<Outline, object> read)
    {
        if (line.Try(read) is not { } config)
            return;

        var id = activities.Count + 1;
        activities.Add(new { id, game_id = game, page, file = $"{id}-{line.Key}.zip" });
        Add(OutputFile.Json($"activity/{id}-{line.Key}/config.json", config));
    }

    void AddMascotScene(int game, Outline line, string idle) => AddActivity(game, line, page: 0, _ => new
    {
        data = new[] { new { question_data = MascotLine(line, id: game) } },
        anim = new
        {
            animations = new[] { new { asset_id = MascotId } },
            states = new
            {
                intro = new { animation = Once("jumpIn") },
                idle = new { animation = Loop(idle) },
                play = new { animation = Loop("talk", ending: "end") },
            },
        },
    });

    /// <summary>The detail screen reads a plainer file than a word's, without the times.</summary>
    int MascotLine(Outline line, int id)
    {
        var voice = voices.Of(line.Value, line).Output;
        var link = Add(voice with { Name = MascotFolder + voice.Name });
        Add(OutputFile.Json($"{MascotFolder}{id}.json", new { audio = new[] { new { id, link } } }));
        return id;
    }

    object Choice(Outline question)
    {
        var look = question.Optional("as")?.Among(AnswerLooks, name => name) ?? "pictures";
        int Answer(Outline answer) => answer.Try(line => WordFile(line.Value, line, look != "pictures" ? null
            : Artwork.Unpainted(pictures.Find(line.Optional("picture")?.Value ?? Files.Slug(line.Value), line))));

        var content = new
        {
            question_data = Spoken(question),
            answer_right = new[] { Answer(question["answer"]) },
            answer_wrong = new[] { Answer(question["other"]) },
            feedback_on_correct = Spoken(question["right"]),
            feedback_on_incorrect = Spoken(question["wrong"]),
        };
        question.EnsureRight();
        if (content.answer_right[0] == content.answer_wrong[0])
            throw question["other"].Mistake("The right answer cannot be the wrong one too.");

        var option = new
        {
            type_answer_right = Array.IndexOf(AnswerLooks, look) + 1,
            wrong_first = question["other"].StandsBefore(question["answer"]),
        };
        return new { data = new[] { content }, option };
    }

    /// <summary>The scene is the page with the question's pictures added; the one to find is a picture of its own.</summary>
    object Search(Outline question, Outline page, int number)
    {
        var camera = Camera.Read(page, PageSize);
        var praise = question["right"];
        var added = question.All("picture").Zip(Painting.Read(question, PageSize, pictures, camera).Pictures).ToList();
        question.EnsureRight();
        if (added.FindAll(each => each.First.Optional("touch") != null) is not [var (line, thing)])
            throw question.Mistake("Exactly one picture here needs a \"touch\": the one that the child is to find.");

        InView(thing.Box, line["touch"]);
        if (MascotPlace.Contains(thing.Centre.X, thing.Centre.Y))
            throw line.Mistake($"Zur stands there when he asks: left of {MascotPlace.Right} and below {MascotPlace.Top}.");

        var painting = Painting.Read(page, PageSize, pictures) with { PixelsPerUnit = PagePixelsPerUnit };
        var scene = painting with { Pictures = [.. painting.Pictures, .. added.Select(each => each.Second).Except([thing])] };
        var size = new Vector2(thing.Size);
        var cutOut = new Painting(size, null, 0, [thing with { Centre = size / 2 }]) { PixelsPerUnit = PagePixelsPerUnit };
        var content = new
        {
            question_data = WordFile(question.Value, question, scene.ToFile($"scene-{number}")),
            answer_right = new[] { WordFile(line["touch"].Value, line["touch"], cutOut.ToFile($"thing-{number}")) },
            feedback_on_correct = Spoken(praise),
        };
        var places = new
        {
            answer_right_pos = Point(thing.Centre.X, thing.Centre.Y),
            question_data_pos = Point(PageSize.X / 2, PageSize.Y / 2),
        };
        return new { data = new[] { content }, option = new[] { places } };
    }

    object ReadAloud(Outline sentence, int number)
    {
        var words = Placing.Tokens(sentence).Select(word => word.Trim('.', ',', '!', '?', ';', ':', '“', '”')).ToList();
        sentence.AtLeastOne("picture");
        var picture = Painting.Read(sentence, ReadAloudPicture, pictures) with { PixelsPerUnit = PagePixelsPerUnit };
        var id = WordFile(sentence.Value, sentence, picture.ToFile($"reading-{number}"));
        var content = new
        {
            question_data = id,
            answer_right = new[] { id },
            answer_item = words.ConvertAll(word => WordFile(word, sentence)),
            answer_critical = sentence.TryAll("practise", line => WordFile(line.Among(words, word => word), line)),
        };
        return new { data = new[] { content } };
    }

    int Spoken(Outline line) => WordFile(line.Value, line);
}
