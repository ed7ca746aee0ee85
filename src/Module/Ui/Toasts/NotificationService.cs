/*
 * Requests go into a queue, and UpdateMe starts the head once current is empty and the head's
 * condition holds. Show then loads the template, copies it into the container and hands it to
 * Present, which places the view and starts its timer. Dismissal empties current at once, so the
 * next toast can start while the old one still slides out. A toast that leaves, fails or is
 * dismissed during its load goes through Toast.End, which gives back its copy and its template.
 */
namespace Pivran.Support.Notification;

/// <summary>Shows toasts one at a time, in the order of their requests, on a layer of its own above the screens.</summary>
public sealed class NotificationService : ServiceBase, INotificationService, IUpdate
{
    const string Tag = "[NotificationService]";
    const int MAX_QUEUE_SIZE = 50;
    const int CANVAS_SORTING_ORDER = 1000;

    static readonly TaggedLog log = new(Tag);

    static readonly Vector2 DEFAULT_OFFSET_FROM_EDGE = new(100, 15);

    readonly Queue<NotificationData> notificationQueue = [];
    SceneObject container;

    /// <summary>Current from the start of its load, so that no second toast starts and no dismissal is lost meanwhile.</summary>
    Toast? current;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.NotificationService;

    public override void InitService(SupportSystem host)
    {
        base.InitService(host);
        var layer = new SceneObject("NotificationCanvas", Owner);
        layer.Add<Canvas>().Order = CANVAS_SORTING_ORDER;
        container = new SceneObject("Container", layer);
        container.Stretch();
    }

    public void ShowNotification(NotificationData? data)
    {
        if (!NotificationData.Accept(data, Tag))
            return;

        // With 50 toasts waiting, the oldest is dropped before the new one goes in, so the count
        // stays at 50. The dropped one gets no OnDismiss call.
        if (notificationQueue.Count >= MAX_QUEUE_SIZE)
        {
            log.Warning("Queue is full, discarding oldest notification");
            notificationQueue.Dequeue();
        }

        notificationQueue.Enqueue(data!);
    }

    public void ShowNotificationAIStoryGenCompleted() => ShowNotification(new()
    {
        TemplateAddress = "NotificationAIStoryGenCompleted",
        Position = NotificationPosition.BottomRight,
        OnClick = name =>
        {
            // The name is "Click" or "Close", after the button of the view that was tapped.
            log.Info($"Notification AI Story Gen Completed clicked: {name}");
            NotificationHelper.Instance.DismissCurrent();
        },
        OnDismiss = () => log.Info("Notification AI Story Gen Completed dismissed"),
    });

    public void DismissCurrent()
    {
        // The field is emptied before the view hides, so a second call during the slide finds
        // nothing to dismiss. A toast that is still loading has no view yet: Show sees that it is
        // no longer current and ends it.
        var leaving = current;
        current = null;
        leaving?.Timer?.Kill();
        leaving?.View?.Hide(leaving.End);
    }

    public void DismissAll()
    {
        DismissCurrent();
        notificationQueue.Clear();
    }

    /// <summary>The toast on screen does not count.</summary>
    public int GetQueueCount() => notificationQueue.Count;

    public void UpdateMe()
    {
        while (current is null && notificationQueue.TryPeek(out var head))
        {
            // A head without a condition may show at once, and a condition that throws counts as
            // not met.
            if (head.Condition is null || Attempt.Or(false, $"{Tag} Condition exception: ", head.Condition))
            {
                Show(current = new(notificationQueue.Dequeue())).Forget();
                return;
            }

            // Skip keeps the head in place and asks again on the next update, which holds back the
            // toasts behind it. Any other behaviour drops the head, tells its OnDismiss and looks
            // at the next one.
            if (head.ConditionBehavior == NotificationConditionBehavior.Skip)
                return;
            Log.Guard(notificationQueue.Dequeue().OnDismiss);
        }
    }

    protected override void OnEnable() => UpdateHelpers.AddMe(this);

    protected override void OnDisable() => UpdateHelpers.RemoveMe(this);

    protected override void OnDestroy()
    {
        current?.Timer?.Kill();
        notificationQueue.Clear();
    }

    async Task Show(Toast toast)
    {
        var address = toast.Data.TemplateAddress!;
        try
        {
            // Copied here and not by the catalogue, which would show the toast for a frame before it has its place.
            var loading = new TaskCompletionSource();
            // The handle is stored before the await, so it can be released however the load ends,
            // even when the callback comes at once.
            toast.Template = Catalogue.Load<SceneObject>(address, _ => loading.SetResult());
            await loading.Task;
            // The toast may have been dismissed, or the service destroyed, during the load, so
            // both are checked before anything is copied.
            if (toast != current || this.IsMissing())
                toast.End();
            else if (toast.Template.Result is not { } template)
                GiveUp(toast, $"Failed to load the toast {address}: {toast.Template.Status}");
            else if ((toast.Instance = template.Copy(container)).Get<INotificationToastView>() is not { } view)
                GiveUp(toast, $"The template {address} has no toast view");
            else
                Present(toast, view);
        }
        catch (Exception error)
        {
            GiveUp(toast, $"Exception showing notification: {error.Message}");
        }
    }

    void Present(Toast toast, INotificationToastView view)
    {
        var data = toast.Data;
        var card = view.Rectangle;
        var place = NotificationPositionInfo.For(data.Position, card.Size, container.Width, DEFAULT_OFFSET_FROM_EDGE);
        card.AnchorMin = place.AnchorMin;
        card.AnchorMax = place.AnchorMax;
        card.Pivot = place.Pivot;
        toast.View = view;
        // Initialize has to come before Show, which does nothing while the view has no position.
        view.Initialize(data, place);
        view.SetOnClick(data.OnClick);
        view.Show();
        // A duration of zero or less sets no timer, and the toast stays until something dismisses
        // it.
        if (data.Duration > 0)
            toast.Timer = Tweens.After(data.Duration, DismissCurrent);
    }

    void GiveUp(Toast toast, string why)
    {
        log.Error($"{why}");
        current = null;
        toast.End();
    }

    sealed class Toast(NotificationData data)
    {
        public NotificationData Data => data;
        public AssetHandle<SceneObject>? Template { get; set; }
        public SceneObject? Instance { get; set; }
        public INotificationToastView? View { get; set; }
        public Tween? Timer { get; set; }

        /// <summary>
        /// The copy is destroyed before the template it was made from is released. Either may be
        /// missing when the load was abandoned or failed.
        /// </summary>
        public void End()
        {
            Log.Guard(data.OnDismiss);
            Instance?.Destroy();
            Template?.Release();
        }
    }
}
