using System.Text;

namespace Pivran.Server;

/// <summary>Every endpoint of the three services, under the path prefixes of all three environments.</summary>
sealed class BackEnd
{
    public const string FaultsPath = "/control/faults";
    public const int LargestBody = 1 << 20;

    static readonly string[] App = ["/user/", "/app/", "/"];
    static readonly string[] PlatformGo = ["/platform_go/", "/platformgo/"];
    static readonly string[] Report = ["/repost/", "/report/"];

    readonly Dictionary<string, Endpoint> endpoints = [];
    readonly ServerMemory memory;
    readonly TimeProvider time;

    public BackEnd(ServerMemory memory, MediaFiles media, FaultList faults, TimeProvider time)
    {
        this.memory = memory;
        this.time = time;
        var family = new FamilyApi(memory);
        var challenge = new ReadingStreakApi(memory);
        var content = new ContentApi(media);
        var aiStories = new AiStoryApi(memory, media);

        Map(App, "GET", "api/v7/sync/sync-profile", family.SyncProfile);
        Map(App, "POST", "api/v1/account/update-info", family.UpdateInfo);
        Map(App, "GET", "api/v1/cashback/rules", ReadingStreakApi.Rules);
        Map(Report, "GET", "learn_streak/get_learn_stories_streak", challenge.Streak);

        Map(PlatformGo, "GET", "api/v3/course-install/get-resources", content.Resources);
        Map(PlatformGo, "GET", "api/v1/list_game_active", content.ActiveGames);
        Map(PlatformGo, "GET", "api/v1/game_in_group", content.GamesInGroup);
        Map(PlatformGo, "GET", "api/v1/activity", content.Activities);
        // The older client sends no header with a GET, and this lists only what the media host gives to anyone.
        Map(PlatformGo, "GET", "api/v1/get_game_bundle", content.GameBundles, needsToken: false);

        Map(PlatformGo, "GET", "api/v1/stories_ai", aiStories.Own);
        Map(PlatformGo, "POST", "api/v1/stories_ai", aiStories.Create);
        Map(PlatformGo, "GET", "api/v1/stories_ai/public", aiStories.Public);
        Map(PlatformGo, "GET", "api/v1/stories_ai/creation-status", aiStories.CreationStatus);
        Map(PlatformGo, "DELETE", "api/v1/stories_ai/batch", aiStories.Delete);

        Map(["/"], "GET", "", _ => new { name = "Pivran content server" }, needsToken: false);
        Map(["/"], "GET", ReadingStreakApi.DashboardPath, ReadingStreakApi.Dashboard, needsToken: false);
        Map([""], "GET", TutoringSample.BannerPath, TutoringSample.Banner, needsToken: false);
        Map(["/"], "GET", "pivrantutoring_appxq_2", TutoringSample.VietnamesePage, needsToken: false);
        Map(["/"], "GET", "pivrantutoring_appxq_th", TutoringSample.ThaiPage, needsToken: false);
        Map([""], "POST", FaultsPath, call => Arm(faults, call.Read<Fault>()));
        Map([""], "DELETE", FaultsPath, _ =>
        {
            faults.Clear();
            return new { };
        });
    }

    public async Task Answer(HttpContext context)
    {
        try
        {
            var data = await Call(context.Request);
            await (data is WebPage page
                ? Envelope.Write(context.Response, page.ContentType, Encoding.UTF8.GetBytes(page.Text))
                : Envelope.Succeed(context.Response, data));
        }
        catch (Refusal refusal)
        {
            await Envelope.Fail(context.Response, refusal.Code, refusal.Message);
        }
        catch (BadHttpRequestException unreadable)
        {
            await Envelope.Fail(context.Response, unreadable.StatusCode, unreadable.Message);
        }
        catch (Exception error) when (!context.RequestAborted.IsCancellationRequested && !context.Response.HasStarted)
        {
            await Console.Error.WriteLineAsync($"[Server] {context.Request.Path}: {error}");
            await Envelope.Fail(context.Response, StatusCodes.Status500InternalServerError, "The server failed.");
        }
    }

    async Task<object> Call(HttpRequest request)
    {
        var method = HttpMethods.IsHead(request.Method) ? HttpMethods.Get : request.Method;
        if (!endpoints.TryGetValue($"{method} {request.Path.Value}", out var endpoint))
            throw new Refusal(StatusCodes.Status404NotFound, "There is nothing at this address.");

        var userId = !endpoint.NeedsToken ? 0 : memory.UserOf(request.Headers["token"].ToString())
            ?? throw new Refusal(StatusCodes.Status401Unauthorized, "The token is missing or unknown.");

        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body);
        return endpoint.Answer(new(request, body.ToArray(), userId, time.GetUtcNow()));
    }

    void Map(string[] prefixes, string method, string path, Func<ApiCall, object> answer, bool needsToken = true)
    {
        foreach (var prefix in prefixes)
            endpoints.Add($"{method} {prefix}{path}", new(answer, needsToken));
    }

    static Fault Arm(FaultList faults, Fault fault)
    {
        try
        {
            faults.Add(fault);
            return fault;
        }
        catch (ArgumentException error)
        {
            throw ApiCall.Bad(error.Message);
        }
    }

    sealed record Endpoint(Func<ApiCall, object> Answer, bool NeedsToken);
}

/// <summary>An answer for a browser, which goes without the envelope.</summary>
sealed record WebPage(string Text, string ContentType = "text/html")
{
    public static WebPage Card(string language, string title, string html) => new($"""
        <!doctype html><html lang="{language}"><meta charset="utf-8"><title>{title}</title>
        <body style="background:#8FD8F7;color:#3B3358;font:1.4rem/1.6 Andika,sans-serif">
        <main style="max-width:32rem;margin:4rem auto;padding:1.5rem 3rem;border-radius:2rem;background:#FFF7E3">
        <h1>{title}</h1>
        {html}
        </main></body></html>
        """);
}
