using System.Net;
using System.Text.RegularExpressions;
using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

public sealed class ApiTests : IDisposable
{
    const string Sync = "api/v7/sync/sync-profile?profile_id=3", Stories = "/platformgo/api/v1/stories_ai";
    static readonly DateTimeOffset Noon = new(2030, 3, 10, 12, 0, 0, TimeSpan.Zero);

    readonly TestServer server = TestServer.Empty(new StoppedClock(Noon));

    Visitor Family => new(server);

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("/user/" + Sync), InlineData("/app/" + Sync), InlineData("/" + Sync), InlineData("/user/api/v1/cashback/rules")]
    [InlineData(Manifest), InlineData("/platformgo/api/v3/course-install/get-resources"), InlineData(Stories + "/public")]
    [InlineData("/repost/learn_streak/get_learn_stories_streak?profile_id=3&course_id=205&date=0")]
    [InlineData("/report/learn_streak/get_learn_stories_streak?profile_id=3&course_id=205&date=0")]
    public async Task Every_environment_is_answered_but_only_with_a_known_token(string path)
    {
        await Family.Data(path);

        foreach (var token in (string?[])[null, "guessed"])
        {
            var (status, envelope) = await new Visitor(server, token).Send("GET", path);
            Assert.Equal((HttpStatusCode.Unauthorized, "fail", 401),
                (status, (string?)envelope["status"], (int?)envelope["code"]));
        }
    }

    [Theory]
    [InlineData(403, "GET", "/user/" + Sync + "&users_id=8", null)]
    [InlineData(403, "GET", Stories + "?user_id=8&profile_id=3", null)]
    [InlineData(403, "GET", Stories + "/creation-status?user_id=8", null)]
    [InlineData(403, "DELETE", Stories + "/batch", """{"user_id":"8","story_ids":[]}""")]
    [InlineData(400, "DELETE", Stories + "/batch", "{}")]
    [InlineData(400, "POST", Stories, """{"profile_id":3,"profile_name":"Mai"}""")]
    [InlineData(404, "POST", Stories, """{"profile_id":3,"profile_name":"Mai","hero":"zur","place":"../moon"}""")]
    [InlineData(400, "GET", Stories + "?profile_id=3&limit=0", null)]
    [InlineData(400, "GET", "/user/api/v7/sync/sync-profile?profile_id=three", null)]
    [InlineData(400, "POST", "/user/api/v1/account/update-info", """{"email":"nobody"}""")]
    [InlineData(400, "POST", "/user/api/v1/account/update-info", "{")]
    [InlineData(400, "POST", "/control/faults", """{"path":"x","times":0}""")]
    [InlineData(400, "POST", "/control/faults", """{"path":"x","statuss":500}""")]
    [InlineData(404, "GET", "/platform_go/" + Sync, null)]
    public async Task A_wrong_request_is_refused_in_the_envelope(int code, string method, string path, string? body)
    {
        var (status, envelope) = await Family.Send(method, path, body);

        Assert.Equal((code, "fail", code), ((int)status, (string?)envelope["status"], (int?)envelope["code"]));
    }

    [Fact]
    public async Task A_web_page_whose_name_leads_here_reads_nothing()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, server.Address) { Headers = { Host = "page.example" } };
        using var response = await Http.SendAsync(request);

        Assert.Equal(HttpStatusCode.BadRequest, response.StatusCode);
    }

    [Theory]
    [InlineData(300, 400), InlineData(1 << 20, 413)]
    public async Task An_oversized_address_is_refused_even_when_no_length_is_announced(int letters, int code)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + "/app/api/v1/account/update-info")
        {
            Content = new StringContent($$"""{"email":"{{new string('a', letters)}}@example.test"}"""),
            Headers = { { "token", TestServer.Token }, { "Transfer-Encoding", "chunked" } },
        };

        using var response = await Http.SendAsync(request);

        Assert.Equal(code, (int?)Parse(await response.Content.ReadAsStringAsync())["code"]);
        Assert.Null(server.Memory.Email(TestServer.UserId));
    }

    [Fact]
    public async Task Progress_starts_empty_and_belongs_to_one_child_of_one_family()
    {
        const string Empty = """{"current_model":"story","version":0,"model":{}}""", Model = """{"story":{"current_level":5}}""";
        Same(Empty, await Family.Data("/user/" + Sync));

        server.Memory.SetProgress(TestServer.UserId, 3, "{}");
        server.Memory.SetProgress(TestServer.UserId, 3, Model);

        Same($$"""{"current_model":"story","version":2,"model":{{Model}}}""", await Family.Data("/user/" + Sync));
        Same(Empty, await Family.Data("/user/" + Sync + "1"));
        Same(Empty, await new Visitor(server, server.Memory.SignIn(8)).Data("/user/" + Sync));
    }

    [Fact]
    public async Task An_email_address_is_kept()
    {
        await Family.Data("/app/api/v1/account/update-info", "POST", """{"email":"o'neil@example.test"}""");

        Assert.Equal("o'neil@example.test", server.Memory.Email(TestServer.UserId));
    }

    [Fact]
    public async Task The_rules_end_with_the_year_and_lead_to_a_page_for_parents()
    {
        var rules = (await Family.Data("/user/api/v1/cashback/rules"))["rules"]!;

        Same($$"""
            {"streak_required":7,"end_date":1924991999,"number_of_stories_completed_per_day":1,
             "percentage_of_reading_completed":100,"percentage_of_game_completed":0,"domain_dashboard":"{{server.Address}}/"}
            """, rules);
        Assert.Contains("7 days in a row", await Http.GetStringAsync($"{rules["domain_dashboard"]}cash-back-dash?profile=3"));
    }

    [Theory]
    [InlineData(25, 2030)]
    [InlineData(26, 2031)]
    public async Task The_page_names_in_each_language_an_end_that_a_child_who_begins_today_can_reach(int dayOfDecember, int year)
    {
        using var server = TestServer.Empty(new StoppedClock(new(2030, 12, dayOfDecember, 12, 0, 0, TimeSpan.Zero)));

        var page = await Http.GetStringAsync(server.Address + "/cash-back-dash");
        Assert.Equal(3, Regex.Count(page, $"31( December |/12/){year}"));
        Assert.Equal(1924991999, (int?)(await new Visitor(server).Data("/user/api/v1/cashback/rules"))["rules"]!["end_date"]);
    }

    [Theory]
    [InlineData(0, 3, 2, 1, """
        [{"11":{"read":true,"play":{"completed_act_ids":["501"],"total":2}}},
            {"12":{"read":false,"play":{"completed_act_ids":[],"total":2}}}]
        """)]
    [InlineData(1, 3, 2, 0, "[]")]
    [InlineData(2, 0, 3, 0, "[]")]
    public async Task A_streak_lasts_overnight_and_breaks_on_a_day_left_out(
        int daysLater, int current, int previous, int counted, string stories)
    {
        server.Memory.SetStreak(TestServer.UserId, 3, new(new(2030, 3, 10), Current: 3, Previous: 2, Max: 5)
        {
            Stories = [new(11, Read: true, [501], 2), new(12, Read: false, [], 2)],
        });
        var date = Noon.AddDays(daysLater).ToUnixTimeSeconds();

        Same($$"""
            {"profile_id":"3","course_id":205,"date":{{date}},"num_stories":{{counted}},"stories":{{stories}},
             "current_learn_streak":{{current}},"previous_learn_streak":{{previous}},"max_learn_streak":5,"version":1}
            """, await Family.Data($"/repost/learn_streak/get_learn_stories_streak?profile_id=3&course_id=205&date={date}"));
    }

    [Fact]
    public async Task A_childs_own_stories_come_newest_first_in_pages()
    {
        for (var age = 0; age < 3; age++)
            AddStory($"mine-{age}", Noon.AddDays(-age));
        server.Memory.Add(new() { Id = "sister's", UserId = TestServer.UserId, ProfileId = 4, IsPublic = true });

        Same($$$"""
            {"stories":[{"id":"mine-2","user_id":"7","title":"Moon","thumbnail_url":"","audio_url":"",
                "story_url":"{{{server.Url("ai/mine-2.zip")}}}","video_url":"","status":"completed",
                    "created_at":"2030-03-08T12:00:00Z",
                "updated_at":"2030-03-08T12:00:00Z","completed_at":"2030-03-08T12:00:00Z","profile_name":"","profile_id":3}],
             "pagination":{"current_page":2,"total_pages":2,"total_items":3,"items_per_page":2}}
            """, await Family.Data(Stories + "?user_id=7&profile_id=3&page=2&limit=2"));
        Assert.Equal("sister's", (string?)(await Family.Data(Stories + "/public"))["stories"]!.Single()["id"]);
    }

    [Fact]
    public async Task Deleting_reaches_no_strangers_story_and_gives_no_quota_back()
    {
        AddStory("yesterday", Noon.AddDays(-1));
        AddStory("a", Noon);
        AddStory("b", Noon);
        server.Memory.Add(new() { Id = "stranger's", UserId = 8, CreatedAt = Noon });
        Assert.Equal(1, (int)(await Family.Data(Stories + "/creation-status"))["quota"]!["remaining"]!);
        Assert.Equal(3, (int)(await Family.Data(Stories + "/creation-status?profile_id=4"))["quota"]!["remaining"]!);
        AddStory("c", Noon);

        Same("""
            {"deleted_count":1,"failed_count":1,"deleted_ids":["a"],"failed_ids":["stranger's"],
             "deleted_at":"2030-03-10T12:00:00Z"}
            """, await Family.Data(Stories + "/batch", "DELETE", """{"user_id":"7","story_ids":["a","a","stranger's"]}"""));

        Assert.Equal(3, (await Family.Data(Stories + "?profile_id=3"))["stories"]!.Count());
        Same("""
            {"can_create":false,"wait_time_seconds":43200,"next_available_at":"2030-03-11T00:00:00Z",
             "quota":{"user_id":"7","mode":"daily","daily_limit":3,"remaining":0,"reset_at":"2030-03-11T00:00:00Z"}}
            """, await Family.Data(Stories + "/creation-status?user_id=7&profile_id=3"));
    }

    [Fact]
    public async Task Stories_made_while_the_clock_ran_ahead_use_up_no_other_day()
    {
        foreach (var id in new[] { "a", "b", "c" })
            AddStory(id, Noon.AddYears(4));

        Assert.Equal(3, (int)(await Family.Data(Stories + "/creation-status?profile_id=3"))["quota"]!["remaining"]!);
    }

    [Fact]
    public async Task Of_many_orders_at_once_only_three_get_a_story()
    {
        server.Put(".my-stories.json", """[{"name":"n","title":"Waves","hero":"zur","place":"sea"}]"""u8.ToArray());
        const string wish = """{"profile_id":3,"profile_name":"Mai","hero":"zur","place":"sea"}""";

        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Family.Send("POST", Stories, wish)));

        Assert.Equal(5, answers.Count(answer => answer.Status == HttpStatusCode.TooManyRequests));
        var stories = (await Family.Data(Stories + "?profile_id=3"))["stories"]!;
        Assert.Equal(["Waves", "Waves", "Waves"], stories.Select(story => (string?)story["title"]));
    }

    [Fact]
    public async Task Games_are_listed_for_both_clients_and_by_group()
    {
        server.Put("games/1_a.zip", [42]);
        server.Put(".games.json", """
            [{"id":1,"name":"Shark","group":"Tap","version":"a","file":"1_a.zip"},
             {"id":2,"name":"Count","group":"Listen","version":"b","file":"2_b.zip"},
             {"id":3,"name":"Bees","group":"Tap","version":"c","file":"3_c.zip"}]
            """u8.ToArray());

        var (manifest, legacy) = (await Family.Data(Manifest),
            await new Visitor(server, token: null).Data("/platform_go/api/v1/get_game_bundle?os=&"));

        Same("""{"game_id":1,"subversion":"a","path":"1_a.zip"}""", manifest["g_b"]![0]);
        Same($"{manifest["g_b"]}", legacy["game_bundle"]);
        Assert.Equal([42], await Http.GetByteArrayAsync($"{manifest["d"]!["g_b"]}1_a.zip"));
        Assert.Equal([42], await Http.GetByteArrayAsync($"{legacy["path_download"]}/android/1_a.zip"));
        Same("[1,2,3]", await Family.Data("/platform_go/api/v1/list_game_active"));
        Same("""[{"ID":1,"Description":"Shark"},{"ID":3,"Description":"Bees"}]""",
            await Family.Data("/platform_go/api/v1/game_in_group?game_id=3"));
    }

    void AddStory(string id, DateTimeOffset made) => server.Memory.Add(
        new()
        {
            Id = id, UserId = TestServer.UserId, ProfileId = 3,
            Title = "Moon", StoryPath = $"ai/{id}.zip", CreatedAt = made
        });

    sealed class StoppedClock(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
