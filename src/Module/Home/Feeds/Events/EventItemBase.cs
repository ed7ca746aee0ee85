namespace Pivran.Manager.Home;

/// <summary>What the event tile shows for one event.</summary>
public abstract class EventItemBase : Component
{
    public string? EventId { get; private set; }
    public bool IsActive { get; private set; }

    public virtual void Initialize(EventItemData data)
    {
        EventId = data.EventId;
        OnInitialize(data);
    }

    public virtual void Show()
    {
        IsActive = true;
        Owner.SetActive(true);
        OnShow();
    }

    public virtual void Hide()
    {
        IsActive = false;
        Owner.SetActive(false);
        OnHide();
    }

    protected virtual void OnInitialize(EventItemData data) { }

    protected virtual void OnShow() { }

    protected virtual void OnHide() { }

    protected override void OnDestroy() => OnHide();
}
