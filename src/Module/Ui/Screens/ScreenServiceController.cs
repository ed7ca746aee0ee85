using Pivran.Tracking;

namespace Pivran.Support;

/// <summary>The base of every full-screen view.</summary>
public abstract class ScreenServiceController : Component
{
    /// <summary>An empty key means that the view is not tracked.</summary>
    public virtual string ScreenKey => ScreenKeyHelper.GetDefaultScreenKey(GetType().Name);

    public virtual void OnShow(object? data) { }

    public virtual void OnHide() { }

    public virtual void DoIntro(Action? onComplete) => onComplete?.Invoke();

    public virtual void DoOutro(Action? onComplete) => onComplete?.Invoke();
}

/// <summary>A view that is shown with a record of its own.</summary>
public abstract class ScreenServiceController<T> : ScreenServiceController where T : class
{
    public T Data { get; set; }

    public override void OnShow(object? data)
    {
        if (typeof(T) == typeof(EmptyData))
            data ??= new EmptyData();

        if (data is T typed)
            OnShow(Data = typed);
        else
            DebugPivran.LogError(() => $"Kiểu dữ liệu truyền vào không chính xác cho {GetType().Name}. "
                + $"Yêu cầu: {typeof(T).Name}, nhận được: {data?.GetType().Name ?? "null"}.");
    }

    protected abstract void OnShow(T data);
}

/// <summary>The record of views that take none.</summary>
public sealed record EmptyData;
