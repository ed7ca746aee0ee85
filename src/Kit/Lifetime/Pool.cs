namespace PivranBase.Pool;

/// <summary>
/// Copies of one template, shown when taken and hidden when returned. A plain object of its user, never attached.
/// </summary>
public class Pool<T> : Component where T : Component
{
    T template;

    public ObjectPool<T> ObjectPool { get; private set; }

    public void Init(T template, int capacity, int maxPoolSize)
    {
        this.template = template;
        ObjectPool = new(CreateObject, OnTakeFromPool, OnReturnedToPool, OnDestroyPoolObject, capacity, maxPoolSize);
    }

    T CreateObject()
    {
        var copy = template.Copy();
        copy.Owner.SetActive(false);
        return copy;
    }

    static void OnTakeFromPool(T copy) => copy.Owner.SetActive(true);

    static void OnReturnedToPool(T copy) => copy.Owner.SetActive(false);

    static void OnDestroyPoolObject(T copy) => copy.Owner.Destroy();
}
