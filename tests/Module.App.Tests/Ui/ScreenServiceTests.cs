using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Module.Tests;

public sealed class ScreenServiceTests : IDisposable
{
    readonly Stage stage = new();
    readonly ScreenService screens;

    public ScreenServiceTests()
    {
        stage.AddFiles(("CurtainView.scene", "<CurtainView/>"), ("BareView.scene", "<Object/>"));
        stage.StartServices();
        screens = SupportSystem.Require<ScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
    }

    public void Dispose() => stage.Dispose();

    sealed class CurtainView : ScreenServiceController<EmptyData>
    {
        public readonly List<string> Calls = [];
        public Action? FinishIntro;

        public override void OnHide() => Calls.Add("hide");

        public override void DoIntro(Action? onComplete) => FinishIntro = onComplete;

        protected override void OnShow(EmptyData data) => Calls.Add("show");
    }

    sealed class BareView : ScreenServiceController;

    sealed class LostView : ScreenServiceController;

    [Fact]
    public void A_managed_view_is_alone_on_screen_and_is_kept_for_its_next_show()
    {
        var (shown, closed) = (0, 0);
        Assert.True(screens.RequestShowView<CurtainView>(null, () => shown++));
        Assert.False(screens.RequestShowView<CurtainView>(null));
        stage.ExpectLogged("IsViewShowing is True not show next");
        stage.Until(() => screens.CurrentViewType != null);
        var view = World.Find<CurtainView>()!;

        screens.RequestCloseCurrentView(() => closed++);
        view.FinishIntro!();
        Assert.Equal((1, 0), (shown, closed));
        screens.RequestCloseCurrentView(() => closed++);
        Assert.Equal((1, false, false), (closed, view.Owner.ActiveSelf, screens.IsViewShowing));

        screens.RequestShowView<CurtainView>(null);
        Assert.Equal(["show", "hide", "show"], view.Calls);
        Assert.Null(TarnelTrackingContext.CurrentScreenKey);
    }

    [Fact]
    public void Overlapping_preloads_leave_one_hidden_instance_and_broken_templates_report_false()
    {
        List<bool> good = [], broken = [];
        screens.PreloadView<CurtainView>(good.Add);
        screens.PreloadView<CurtainView>(good.Add);
        screens.PreloadView<BareView>(broken.Add);
        screens.PreloadView<LostView>(broken.Add);
        stage.Advance(0.1);

        Assert.Equal([true, true, false, false], good.Concat(broken));
        Assert.False(Assert.Single(World.FindAll<CurtainView>(includeInactive: true)).IsLive);
    }

    [Fact]
    public void A_failed_show_frees_the_service()
    {
        screens.RequestShowView<BareView>(null, () => Assert.Fail("It was never shown."));
        stage.Advance(0.1);

        Assert.False(screens.IsViewShowing);
        Assert.Null(World.Find("BareView"));
        stage.ExpectLogged("[ViewService] View<BareView>");
    }

    [Fact]
    public void A_states_own_screen_is_tracked_checks_its_data_and_can_be_released_by_its_owner()
    {
        var view = stage.Open<CurtainView>("CurtainView");
        screens.ShowScreen(view, "wrong");
        Assert.Equal(view.ScreenKey, TarnelTrackingContext.CurrentScreenKey);
        stage.ExpectLogged("Kiểu dữ liệu truyền vào không chính xác cho CurtainView. Yêu cầu: EmptyData, nhận được: String.");

        SceneObject? released = null;
        screens.HideAndDestroyScreen(view, screen => released = screen);
        stage.Step();

        Assert.Equal(["hide"], view.Calls);
        Assert.False(released.IsMissing());
    }
}
