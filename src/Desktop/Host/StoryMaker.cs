using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Data.Models.DTO;
using Pivran.Server;
using Pivran.Support.NativeBridge.Models;
using StoryInfo = Pivran.Support.NativeBridge.Models.StoryInfo;

namespace Pivran.Desktop;

/// <summary>
/// Makes one of "My stories". The server hands out a finished one at once; the progress that the module is then told is
/// that of a real maker, which takes its time.
/// </summary>
sealed class StoryMaker(HostScreen screen, HostLine line, ServerWelcome account)
{
    const int PercentPerStep = 5;
    const float SecondsPerStep = 0.4f;

    static readonly TaggedLog log = new("[Host]");

    static readonly string[] ReasonIds = ["hard", "short", "pictures", "voice", "other"];

    /// <summary>In the present language: a change of language boots the module, which then asks again.</summary>
    public static string FeedbackReasons =>
        JsonConvert.SerializeObject(ReasonIds.Select(id => new { id, text = Languages.Read($"host.reason.{id}") }));

    public async Task Run()
    {
        if (screen.IsShowing<HostStoryPicker>())
            return;

        if ((await screen.Show<HostStoryPicker>(picker => picker.Begin())).Wish is not { } wish)
            return;

        if (await Order(wish) is not { } story)
        {
            await screen.Tell("not_made");
            return;
        }

        var finished = new StoryInfo(story.Id, story.UserId, story.ProfileName, story.Title, story.ThumbnailUrl, story.AudioUrl,
            story.StoryUrl, story.VideoUrl, story.Status, story.CreatedAt, story.UpdatedAt, story.CompletedAt, story.ProfileId);
        for (var percent = 0; percent < 100; percent += PercentPerStep)
        {
            Report(finished with { status = "processing", storyUrl = null, thumbnailUrl = null, completedAt = null }, percent);
            await Wait.UnscaledSeconds(SecondsPerStep);
        }

        Report(finished, 100);
    }

    async Task<AIGenStoryDto?> Order(StoryWish wish)
    {
        var order = new { profile_id = Family.Child.Id, profile_name = Family.Child.Name, hero = wish.Hero, place = wish.Place };
        var result = await new HttpCall(HttpMethod.Post, new($"{account.Address}/platform_go/api/v1/stories_ai"))
        {
            Headers = new Dictionary<string, string> { ["token"] = account.Token },
            Body = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(order)),
        }.Send();
        try
        {
            if (result.IsSuccess)
                return JObject.Parse(result.Response!.Text)["data"]?.ToObject<AIGenStoryDto>();
            log.Warning($"No story was made: {result.Error?.Message ?? result.Response?.Reason}");
        }
        catch (JsonException failure)
        {
            log.Warning($"The answer holds no story: {failure.Message}");
        }

        return null;
    }

    void Report(StoryInfo story, int percent) => line.Send(
        "update_story_progress", new UpdateStoryProgressResponse(story.userId, story.id, story, story.status, percent, null));
}
