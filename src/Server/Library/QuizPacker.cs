namespace Pivran.Server;

/// <summary>Stores the clips, voices and pictures of an interactive video, and the configuration that names them.</summary>
sealed class QuizPacker(Outline quiz, PictureLibrary pictures, VoiceLibrary voices, ContentStore store)
{
    /// <summary>The name of the game that plays it.</summary>
    public const string GameName = "Video quiz";

    /// <summary>As many as the game has buttons.</summary>
    const int MostTurnAnswers = 3, MostInlineAnswers = 2;

    static readonly Vector2 AnswerPicture = new(320, 320);

    /// <returns>The configuration's path in the media folder.</returns>
    public string Pack()
    {
        var music = quiz.Optional("music");
        return Put(OutputFile.Json("config.json", new
        {
            first_intro_video = Clip(quiz["opening"]),
            play_background_music = music != null,
            background_music = music?.Try(AddressOf),
            turns = quiz.AtLeastOne("turn").Select((turn, index) => new
            {
                question_order = index + 1,
                question = Question(turn["ask"], MostTurnAnswers, "question_timestamp", turn["ask"].Optional("at")),
                correct_video = Clip(turn["if right"]),
                wrong_video = Clip(turn["if wrong"]),
                end_video = Clip(turn["then"]),
            }),
        }));
    }

    static float Seconds(Outline time) => time.Try(line => float.TryParse(line.Value, out var seconds) && seconds >= 0
        ? seconds
        : throw line.Mistake($"\"{line.Key}\" takes a time in seconds, such as 6.5."));

    object Clip(Outline clip) => new
    {
        path = clip.Try(AddressOf),
        inline_questions = clip.All("ask").ConvertAll(ask => Question(ask, MostInlineAnswers, "timestamp", ask["at"])),
    };

    Dictionary<string, object?>? Question(Outline question, int mostAnswers, string timeKey, Outline? time) => question.Try(ask =>
    {
        var answers = ask.All("answer");
        if (answers.Count < 2 || answers.Count > mostAnswers)
            throw ask.Mistake($"This question takes at least 2 answers, and at most {mostAnswers}.");

        var right = ask["right"].Try(line => line.Among(answers, answer => answer.Value));
        var hasPictures = answers.Exists(answer => answer.All("picture") is not []);
        return new Dictionary<string, object?>
        {
            [timeKey] = time == null ? null : Seconds(time),
            ["text"] = ask.Value,
            ["audio"] = Spoken(ask),
            ["answer_type"] = hasPictures ? "image" : "text",
            ["answers"] = answers.ConvertAll(answer => new
            {
                text = answer.Value,
                audio = Spoken(answer),
                image = hasPictures ? Painted(answer) : null,
                is_correct = answer == right,
            }),
        };
    });

    string Painted(Outline answer)
    {
        answer.AtLeastOne("picture");
        return AddressOf(Painting.Read(answer, AnswerPicture, pictures).ToFile("answer"));
    }

    string Spoken(Outline line) => AddressOf(voices.Of(line.Value, line).Output);

    string AddressOf(Outline file) =>
        AddressOf(OutputFile.Of(Path.GetFileName(file.NamedFile), File.ReadAllBytes(file.NamedFile)));

    /// <summary>The game reads a path from the server's root.</summary>
    string AddressOf(OutputFile file) => MediaLayout.Root + Put(file);

    string Put(OutputFile file) =>
        MediaLayout.Videos + store.Put(MediaLayout.Videos, file with { Name = $"quiz-{quiz["id"].Number}-{file.Name}" });
}
