namespace Pivran.Server;

/// <summary>The reading-streak challenge. At home it starts anew with every year.</summary>
sealed class ReadingStreakApi(ServerMemory memory)
{
    public const string DashboardPath = "cash-back-dash";
    const int DaysInARow = 7, StoriesPerDay = 1;

    /// <summary>Reading to the end is all that it takes, so that the flame keeps the promise of its name.</summary>
    const int ReadingPercent = 100, GamePercent = 0;

    public static object Rules(ApiCall call) => new
    {
        rules = new
        {
            streak_required = DaysInARow,
            end_date = EndOfYear(call.Now).ToUnixTimeSeconds(),
            number_of_stories_completed_per_day = StoriesPerDay,
            percentage_of_reading_completed = ReadingPercent,
            percentage_of_game_completed = GamePercent,

            // The module appends the page's name as it is.
            domain_dashboard = $"{call.Origin}/",
        },
    };

    public static object Dashboard(ApiCall call)
    {
        // Who begins in the last days of a year can only win in the next one.
        var end = EndOfYear(call.Now.AddDays(DaysInARow - 1));
        return WebPage.Card("en", "Reading streak", $"""
            <p>Read {StoriesPerDay} story a day, {DaysInARow} days in a row, by {end:d MMMM yyyy}, to win a medal.</p>
            <p>A story counts when it is read to its end. A day without one starts the count anew; days change at midnight UTC.</p>
            <div lang="vi">
            <h1>Ngọn lửa đọc truyện</h1>
            <p>Đọc mỗi ngày {StoriesPerDay} truyện, {DaysInARow} ngày liên tiếp, muộn nhất đến ngày {end:d/M/yyyy}, để giành huy chương.</p>
            <p>Truyện được tính khi bé đọc đến hết. Bỏ một ngày thì phải đếm lại từ đầu; ngày mới bắt đầu lúc 7 giờ sáng (0 giờ UTC).</p>
            </div>
            <div lang="th">
            <h1>เปลวไฟนักอ่าน</h1>
            <p>อ่านนิทานวันละ {StoriesPerDay} เรื่อง ติดต่อกัน {DaysInARow} วัน ภายในวันที่ {end:d/M/yyyy} เพื่อรับเหรียญรางวัล</p>
            <p>นิทานจะนับเมื่ออ่านจนจบ ถ้าขาดไปหนึ่งวันต้องเริ่มนับใหม่ วันใหม่เริ่มเวลา 7 โมงเช้า (0.00 น. UTC)</p>
            </div>
            """);
    }

    public object Streak(ApiCall call)
    {
        var profileId = call.Number("profile_id");
        var date = long.TryParse(call.Request.Query["date"], out var seconds) && seconds is >= 0 and <= uint.MaxValue
            ? seconds
            : throw ApiCall.Bad("\"date\" must be a time in Unix seconds.");
        var day = DateOnly.FromDateTime(DateTime.UnixEpoch.AddSeconds(date));
        var (kept, version) = memory.Streak(call.UserId, profileId);
        var streak = kept == null ? new(day, 0, 0, 0) : SeenOn(day, kept);
        return new
        {
            profile_id = $"{profileId}",
            course_id = call.Number("course_id"),
            date,
            num_stories = streak.Stories.Count(story => story.Read),
            stories = streak.Stories.Select(story => new Dictionary<int, object> { [story.Id] = Describe(story) }),
            current_learn_streak = streak.Current,
            previous_learn_streak = streak.Previous,
            max_learn_streak = streak.Max,
            version,
        };
    }

    /// <summary>A new day starts without stories, and a day that was left out breaks the streak.</summary>
    static LearnStreak SeenOn(DateOnly day, LearnStreak streak) => (day.DayNumber - streak.Day.DayNumber) switch
    {
        0 => streak,
        <= 1 => streak with { Stories = [] },
        _ => new(day, 0, streak.Current, streak.Max),
    };

    static object Describe(StreakStory story) => new
    {
        read = story.Read,
        play = new { completed_act_ids = story.CompletedActivities.Select(id => $"{id}"), total = story.TotalActivities },
    };

    static DateTimeOffset EndOfYear(DateTimeOffset day) => new(day.Year, 12, 31, 23, 59, 59, TimeSpan.Zero);
}
