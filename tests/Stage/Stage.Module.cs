using Pivran.Config;
using Pivran.Course;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>The app's state machine, once the module has been started.</summary>
    public CourseFSMSystem App => World.Find<CourseFSMSystem>()!;

    /// <summary>Loads the module's scene behind <see cref="Host"/>, up to where the boot waits for the child's profile.</summary>
    public void StartModule(TestServer? server = null)
    {
        if (server is not null) ServerSettings.UseServer(server.Address);
        var asked = Host.Payloads("get_config_content").Count;
        AssumeAssetGroups();
        Await(ModuleScene.Load());
        Until(() => Host.Payloads("get_config_content").Count > asked);
    }

    /// <summary>Does what a host does to open the module, and does not wait for the boot.</summary>
    public void OpenModule(string? destination = "home_story", int profileId = ScriptedHost.ProfileId)
    {
        SkipTours(profileId);
        Host.Send("tarnel_visible", new { visible = true });
        if (destination is not null) Host.Send("open_tarnel", new { destination });
        Host.Send("change_profile", new { id = profileId, name = ScriptedHost.ChildName, avatar_path = "" });
    }

    /// <summary>
    /// Makes it so that the child has had the tours of the homes and the download, which would take its first taps.
    /// </summary>
    public static void SkipTours(int profileId)
    {
        foreach (var flow in TooltipIds.OfTheHomes.Append(TooltipIds.StoryDonwloadTooltip))
        {
            Preferences.SetInt($"tooltip_flow_shown_{profileId}_{flow}", 1);
            Preferences.SetInt($"tooltip_flow_completed_{profileId}_{flow}", 1);
        }

        Preferences.Save();
    }

    /// <summary>Starts the module against that server and runs its boot to the end.</summary>
    public void Boot(TestServer server, string? destination = "home_story")
    {
        StartModule(server);
        OpenModule(destination);
        Until(() => StaticStorage.DeepLinkStorage.IsSystemInitialized, what: "the end of the boot");
    }

    /// <summary>Runs frames until the app is in that state.</summary>
    public void ExpectAppState(StateName state) => Until(() => App.CurrentStateName == state, what: $"the app state {state}");

    /// <summary>The next screen that is shown fails. Gives a test of whether that has happened.</summary>
    public Func<bool> BreakNextScreen()
    {
        var isBroken = false;
        ScreenService.Showing += Break;
        return () => isBroken;

        void Break(ScreenServiceController screen)
        {
            ScreenService.Showing -= Break;
            isBroken = true;
            throw new InvalidOperationException($"{screen.Owner.Name} is broken by the test.");
        }
    }

    /// <summary>A list that takes in everything raised on that channel from now on.</summary>
    public List<T> Hear<T>() where T : struct
    {
        var heard = new Heard<T>();
        heard.ObserverStartListening();
        return heard;
    }

    sealed class Heard<T> : List<T>, EventListener<T> where T : struct
    {
        public void OnMMEvent(T eventType) => Add(eventType);
    }
}
