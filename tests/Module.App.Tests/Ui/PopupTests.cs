using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Module.Tests;

public sealed class PopupTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> story = [];

    public PopupTests()
    {
        stage.AddFiles(
            ("PopupQuick.scene", """<Canvas with="PopupQuick" order="7"/>"""),
            ("PopupSlow.scene", """<Canvas with="PopupSlow"/>"""),
            ("PopupOfAnother.scene", """<Canvas with="PopupQuick"/>"""));
        stage.StartServices();
        TarnelTrackingContext.SetScreenKey("home");
    }

    static PopupHelper Popups => PopupHelper.Instance;

    public void Dispose() => stage.Dispose();

    sealed class PopupQuick : PopupBase
    {
        public int CountAtStart;

        protected override void OnStart() => CountAtStart = GetData<int>("count");
    }

    sealed class PopupSlow : PopupBase
    {
        public override void DoIntro(Action? callback) => After(callback).Forget();

        public override void DoOutro(Action? callback) => After(callback).Forget();

        static async Task After(Action? callback)
        {
            await Wait.Seconds(1);
            callback!();
        }
    }

    sealed class PopupOfAnother : PopupBase;

    sealed class PopupWithoutTemplate : PopupBase;

    sealed class Tooltips(List<string> story) : ITooltipManager
    {
        public string? Running;

        public string? ActiveFlowId => Running;

        public bool TryStartFlow(string flowId) => flowId != "seen" && ForceStartFlow(flowId);

        public bool ForceStartFlow(string flowId)
        {
            story.Add(Running = flowId);
            return true;
        }

        public void StopFlow(string flowId) => Running = null;
        public bool HasTooltipFlowShown(string flowId) => story.Contains(flowId);
        public bool HasTooltipFlowCompleted(string flowId) => HasTooltipFlowShown(flowId) && Running != flowId;
        public void CancelDelayedFlows() { }
        public bool IsTooltipActive() => Running != null;
    }

    void Show<T>(string name) where T : PopupBase =>
        Popups.ShowPopup<T>(onPushed: _ => story.Add($"+{name}"), onClosed: () => story.Add($"-{name}"));

    PopupBase Current()
    {
        stage.Until(Popups.HasActivePopup);
        return Popups.GetCurrentPopup()!;
    }

    [Fact]
    public void Popups_show_one_at_a_time_with_priority_first_and_broken_ones_dropped()
    {
        Show<PopupWithoutTemplate>("missing");
        Show<PopupOfAnother>("wrong");
        Show<PopupQuick>("quick");
        Popups.ShowPriorityPopup<PopupSlow>(onPushed: _ => story.Add("+slow"), onClosed: () => story.Add("-slow"));
        Assert.Equal(["[Priority] PopupSlow", "[Normal] PopupWithoutTemplate"], Popups.GetPopupQueue().Take(2));

        stage.Advance(2);
        Popups.CloseCurrentPopup();
        stage.Advance(0.5);
        Popups.CloseCurrentPopup();
        Assert.Equal(["+slow"], story);
        stage.Advance(3);

        Assert.Equal(["+slow", "-slow", "+quick"], story);
        Assert.Single(World.FindAll<PopupBase>());
        stage.ExpectLogged("Failed to load popup PopupWithoutTemplate");
    }

    [Theory]
    [InlineData(-1, 7)]
    [InlineData(1000, 1000)]
    public void A_popup_has_its_arguments_when_it_starts_and_reports_its_clicks(int order, int expectedOrder)
    {
        Popups.ShowPopup<PopupQuick>(new() { ["count"] = 3, ["name"] = "Mai" }, onClickButton: story.Add, order: order);
        var popup = (PopupQuick)Current();
        popup.OnClickButton("Retry");

        Assert.Equal((3, expectedOrder), (popup.CountAtStart, popup.Owner.Require<Canvas>().Order));
        Assert.Equal(["Retry"], story);
        Assert.Equal((0, false), (popup.GetData<int>("name"), popup.GetData<bool>("other")));
        stage.ExpectLogged("[ERROR] Get Data with Key: name. the data type is wrong. can cast String to Int32");
        stage.ExpectLogged("[PopupService] Get Data with Key: other. Key not found");
    }

    [Theory]
    [InlineData(null, "home")]
    [InlineData("story", "story")]
    public void Closing_restores_the_screen_key_unless_a_screen_has_changed_it(string? changedTo, string expected)
    {
        Show<PopupQuick>("quick");
        var popup = Current();
        Assert.Equal(popup.ScreenKey, TarnelTrackingContext.CurrentScreenKey);
        TarnelTrackingContext.SetScreenKey(changedTo ?? popup.ScreenKey);

        popup.Close();

        Assert.Equal(expected, TarnelTrackingContext.CurrentScreenKey);
    }

    [Fact]
    public void A_popup_closed_during_its_intro_is_never_announced()
    {
        Show<PopupSlow>("slow");
        Current().Close();
        stage.Advance(3);

        Assert.Equal(["-slow"], story);
        Assert.Equal("home", TarnelTrackingContext.CurrentScreenKey);
    }

    [Fact]
    public void The_queue_goes_on_after_a_failing_callback_and_after_a_popup_was_destroyed_by_others()
    {
        Popups.ShowPopup<PopupQuick>(onClosed: () => throw new InvalidOperationException());
        Show<PopupSlow>("destroyed");
        Show<PopupQuick>("last");
        Current().Close();
        var slow = Current();
        slow.Close();
        slow.Owner.DestroyNow();
        stage.Advance(3);
        Current().Close();

        Assert.Equal(["+last", "-last"], story);
    }

    [Theory]
    [InlineData(typeof(PopupBase), "PopupBase is not a Popup")]
    [InlineData(typeof(string), "[PopupHelper] Invalid popup type: String")]
    [InlineData(null, "[PopupHelper] Invalid popup type: null")]
    public void What_is_no_popup_is_refused(Type? type, string error)
    {
        Popups.ShowPopup(type);

        Assert.Equal(0, Popups.GetPopupQueueCount());
        Assert.Contains(error, stage.Errors);
    }

    [Fact]
    public void A_tooltip_also_waits_for_a_popup_that_is_still_being_loaded()
    {
        DisplayCoordinator.Instance = new(new Tooltips(story));
        Popups.ShowPopup<PopupQuick>();
        stage.Until(() => Popups.GetPopupQueueCount() == 0);
        DisplayCoordinator.Instance.RequestShowTooltip("first");
        Assert.Empty(story);

        Current().Close();
        stage.Advance(1);
        Assert.Equal(["first"], story);
    }

    [Theory]
    [InlineData(typeof(PopupWithoutTemplate), false)]
    [InlineData(typeof(PopupQuick), true)]
    public void A_tooltip_does_not_wait_for_ever_for_a_popup_that_never_shows(Type popup, bool isDismissed)
    {
        DisplayCoordinator.Instance = new(new Tooltips(story));
        Popups.ShowPopup(popup);
        DisplayCoordinator.Instance.RequestShowTooltip("first");
        Assert.Empty(story);

        if (isDismissed) SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService)!.DismissOrdinaryPopups();
        stage.Advance(1);
        Assert.Equal(["first"], story);
    }

    [Fact]
    public void Tooltips_wait_for_the_last_popup_and_then_for_each_other()
    {
        var tooltips = new Tooltips(story);
        var coordinator = DisplayCoordinator.Instance = new(tooltips);
        Popups.ShowPopup<PopupQuick>();
        Popups.ShowPopup<PopupQuick>();
        foreach (var flow in new[] { "seen", "first", "second", "third" })
            coordinator.RequestShowTooltip(flow);

        Current().Close();
        stage.Advance(1);
        Assert.Empty(story);
        Current().Close();
        stage.Advance(5);
        Assert.Equal(["first"], story);

        tooltips.StopFlow("first");
        stage.Advance(0.6);
        Assert.Equal(["first", "second"], story);

        stage.Advance(31);
        stage.ExpectLogged("[DisplayCoordinator] Timeout waiting for tooltip second completion (30s), continuing to next");
        tooltips.StopFlow("second");
        coordinator.RequestShowTooltip("at once");
        Assert.Equal(["first", "second", "at once"], story);
    }
}
