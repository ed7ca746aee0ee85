using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <summary>Tells what has been published: courses, games and activities.</summary>
sealed class ContentApi(MediaFiles media)
{
    PackedGame[] AllGames => media.Read<PackedGame[]>(GameList) ?? [];

    IEnumerable<object> Bundles =>
        AllGames.Select(game => new { game_id = game.Id, subversion = game.Version, path = game.File });

    public object Resources(ApiCall call)
    {
        var courses = new Dictionary<int, object>();
        foreach (var id in (int[])[CourseContent.Main, CourseContent.ReadingChallenge])
        {
            if (media.Read<PublishedCourse>(CourseState(id)) is { } course)
                courses[id] = new { p_b = course.File, v = course.Version };
        }

        var thumbs = call.Media(Thumbs);
        return new
        {
            p_i = new { c = courses, p_c_b = call.Media(Courses) },
            d = new
            {
                w_b = call.Media(Words),
                s = call.Media(Stories),
                ac = call.Media(MediaLayout.Activities),
                au = call.Media(Audio),
                g_b = call.Media(Games),
                // The player joins a video's path to the media address itself, so that path holds its folder.
                v = call.Media(),
                s_t = thumbs,
                l_t = thumbs,
                g_t = thumbs,
                au_t = thumbs,
                v_t = thumbs,
                c_t = thumbs,
            },
            g_b = Bundles,
        };
    }

    public object GameBundles(ApiCall call) => new { game_bundle = Bundles, path_download = call.Media(Games).TrimEnd('/') };

    public object ActiveGames(ApiCall call) => AllGames.Select(game => game.Id);

    public object GamesInGroup(ApiCall call)
    {
        var games = AllGames;
        var id = call.Number("game_id");
        var group = games.FirstOrDefault(game => game.Id == id)?.Group;
        return games.Where(game => game.Group == group)
            .Select(game => new Dictionary<string, object> { ["ID"] = game.Id, ["Description"] = game.Name });
    }

    public object Activities(ApiCall call)
    {
        var gameIds = call.Request.Query["game_ids"].ToString().Split(',');
        return (media.Read<ActivityEntry[]>(ActivityList(call.Number("course_id"))) ?? [])
            .Where(activity => gameIds.Contains($"{activity.GameMainId}"))
            .Select(activity => new
            {
                i = activity.ActivityId,
                l_i = activity.LessonId,
                s_i = activity.StoryId,
                g_i = activity.GameMainId,
                o_b = activity.OrderBy,
                f = MediaLayout.Activities + activity.UrlDownload,
                v = activity.Version,
                p = 0,
                n = activity.Name,
            });
    }
}
