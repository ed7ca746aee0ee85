namespace Pivran.Desktop;

/// <summary>Something of the host that lies over the module. Its scene file has its name.</summary>
public abstract class HostView : Component
{
    readonly TaskCompletionSource closed = new();

    public Task Closed => closed.Task;

    public virtual void Close() => closed.TrySetResult();
}
