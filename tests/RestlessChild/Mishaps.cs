using Pivran.Desktop;
using Pivran.Server;

namespace Pivran.Restless;

/// <summary>What befalls the program from outside while the child plays.</summary>
sealed class Mishaps(WholeProgram program, Witness witness, Random whim)
{
    static readonly Fault[] Faults =
    [
        new("") { DelayMilliseconds = 150, Times = 12 }, new("") { Status = 500 }, new("") { HangUp = true, Times = 5 },
        new("/media/") { CutAfterBytes = 300 }, new("/api/") { Status = 503 },
    ];

    /// <summary>What another host than the built-in one may say at any moment, some of it wrong.</summary>
    static readonly (string Type, object? Payload)[] Messages =
    [
        ("open_story", new { storyId = 1519597 }), ("open_story", new { shareStoryId = 7 }),
        ("open_story_ai", new { id = "public-ellise-makes-rain", title = "Ellise Makes Rain" }),
        ("open_story_ai", new { id = "nowhere" }),
        ("update_story_progress", new { userId = "7", storyId = "s", status = "processing", progress = 40 }),
        ("update_story_progress", new { userId = "7", storyId = "s", status = "completed", progress = 100 }),
        ("update_story_progress", new { userId = "7", storyId = "s", status = "failed", error = new { code = "E1" } }),
        ("downloaded_screen", null), ("deleted_data", null), ("verify_story", new { id = 7 }),
        ("deep_link", new { deepLinkType = "elsewhere" }), ("open_tarnel", new { destination = "nowhere" }),
        ("update_profile", new { id = 1, name = "" }), ("update_language", new { languageId = "ms" }),
        ("change_config_content", new { buttonTutoring = new { button = new { en = "" } } }),
        ("get_config_content_popup", "{}"), ("change_bg_music", new { visible = true }),
        ("update_audio_state", new { status = "resume" }), ("app_status", new { status = "FOCUS" }),
        ("orientation", null), ("tarnel_visible", new { visible = "perhaps" }),
    ];

    static readonly string[] Destinations = ["home_story", "home_lesson", "home_video", "home_audiobook", "ai_gen_story_home"];

    bool isServerGone;

    public void LetOneHappen()
    {
        (string What, Action Happen)[] mishaps =
        [
            ("another child", () => program.Host.Choose(Any(Family.Children))),
            ("another language", () => program.Host.ChooseLanguage(Any(Family.LanguageCodes))),
            ("a switch", TurnASwitch),
            ("the host navigates", () => program.Host.GoTo(Any(Destinations)).Forget()),
            ("the focus is lost", LeaveTheWindow),
            ("the host speaks", Speak),
            ("the server fails", () => program.Server.Faults.Add(Any(Faults))),
            ("the server is gone", StopServer),
            ("the program is killed", Kill),
            ("a day passes", () => program.Stage.UtcNow += TimeSpan.FromDays(1)),
            ("the microphone is unplugged", program.Stage.UnplugMicrophone),
            ("a microphone hears a hum", () => program.Stage.Speak(Stage.Clip("hum", seconds: 2))),
        ];
        if (whim.Next(2) == 0)
            return;

        var (what, happen) = Any(mishaps);
        witness.Note(what);
        happen();
    }

    public void MendServer()
    {
        if (isServerGone)
            program.Server.Start();
        isServerGone = false;
        program.Server.Faults.Clear();
    }

    /// <summary>
    /// Between two frames, without leave-taking. scripts/kill-test kills a real process in the middle of its writes.
    /// </summary>
    public void Kill() => program.Start();

    T Any<T>(IReadOnlyList<T> choices) => choices[whim.Next(choices.Count)];

    void TurnASwitch()
    {
        var feature = Any([.. FamilySwitch.All.Where(each => each != FamilySwitch.Qa)]);
        program.Host.Turn(feature, !feature.IsOn);
    }

    void Speak()
    {
        for (var times = whim.Next(1, 4); times > 0; times--)
        {
            var (type, payload) = Any(Messages);
            witness.Note(type);
            program.Host.Line.Send(type, payload);
            program.Stage.Step(1 << whim.Next(8));
        }
    }

    void StopServer()
    {
        if (!isServerGone)
            program.Server.Stop();
        isServerGone = true;
    }

    void LeaveTheWindow()
    {
        Runtime.SetFocused(false);
        program.Stage.Advance(whim.Next(1, 40));
        Runtime.SetFocused(true);
    }
}
