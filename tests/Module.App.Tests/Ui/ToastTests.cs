using Pivran.Support;
using Pivran.Support.Notification;

namespace Pivran.Tests.Ui;

public sealed class ToastTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> gone = [];

    public ToastTests() => stage.StartServices();

    static NotificationHelper Toasts => NotificationHelper.Instance;

    static List<NotificationToastView> Views =>
        SupportSystem.Get<NotificationService>()!.Owner.GetAllInChildren<NotificationToastView>();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(NotificationPosition.Top, 0, 400)]
    [InlineData(NotificationPosition.Bottom, 0, -400)]
    [InlineData(NotificationPosition.TopLeft, -360, 400)]
    [InlineData(NotificationPosition.TopRight, 360, 400)]
    [InlineData(NotificationPosition.BottomLeft, -360, -400)]
    [InlineData(NotificationPosition.BottomRight, 360, -400)]
    [InlineData(NotificationPosition.Center, 0, 0)]
    public void A_toast_comes_to_rest_at_its_place_and_leaves_when_its_time_is_up(NotificationPosition position, float x, float y)
    {
        Show("a", toast => (toast.Position, toast.Duration) = (position, 2));
        stage.Advance(1);
        var card = Assert.Single(Views).Owner;
        Assert.True(Vector2.Distance(new(x, y), card.ToWorld(card.Rect.Center) * 100) < 1);

        stage.Advance(1.1);
        Assert.Empty(gone);
        stage.Advance(0.3);
        Assert.Equal(["a"], gone);
        Assert.Empty(Views);
    }

    [Fact]
    public void A_waiting_toast_holds_up_those_behind_it_and_a_discarded_or_broken_one_does_not()
    {
        var mayShow = false;
        Show("discarded", toast =>
            (toast.Condition, toast.ConditionBehavior) = (() => false, NotificationConditionBehavior.Discard));
        Show("missing", toast => toast.TemplateAddress = "NoSuchToast");
        Show("viewless", toast => toast.TemplateAddress = "Firework");
        Show("waiting", toast => toast.Condition = () => mayShow);
        Show("last");
        stage.Advance(1);
        Assert.Empty(Views);

        mayShow = true;
        stage.Advance(1);
        Assert.Single(Views);
        Toasts.DismissCurrent();
        stage.Advance(1);

        Assert.Single(Views);
        Assert.Equal(["discarded", "missing", "viewless", "waiting"], gone);
    }

    [Fact]
    public void A_toast_that_is_dismissed_while_it_loads_never_shows()
    {
        Show("a");
        stage.Until(() => SupportSystem.Get<NotificationService>()!.GetQueueCount() == 0);

        Toasts.DismissCurrent();
        stage.Advance(1);

        Assert.Empty(Views);
        Assert.Equal(["a"], gone);
    }

    [Fact]
    public void The_timer_of_a_toast_that_was_tapped_away_spares_the_next()
    {
        Show("a", toast => (toast.Duration, toast.OnClick) = (2, _ => Toasts.DismissCurrent()));
        Show("b");
        stage.Advance(1);

        stage.Tap("Card");
        stage.Advance(3);

        Assert.Equal(["a"], gone);
    }

    [Fact]
    public void A_full_queue_drops_its_oldest_request_in_silence()
    {
        for (var i = 0; i <= 50; i++)
            Show($"{i}", toast =>
                (toast.Condition, toast.ConditionBehavior) = (() => false, NotificationConditionBehavior.Discard));
        stage.Advance(0.1);

        Assert.Equal(Enumerable.Range(1, 50).Select(i => $"{i}"), gone);
    }

    void Show(string name, Action<NotificationData>? change = null)
    {
        var toast = new NotificationData { TemplateAddress = "NotificationAIStoryGenFailed", OnDismiss = () => gone.Add(name) };
        change?.Invoke(toast);
        Toasts.ShowNotification(toast);
    }
}
