namespace Pivran.Engine;

/// <summary>
/// A Skia object that is made again only when the values it is made from change. Use it as a field that is not readonly.
/// </summary>
struct Kept<TKey, TValue> where TKey : IEquatable<TKey> where TValue : class, IDisposable
{
    TKey key;
    TValue? value;

    public TValue For(TKey wanted, Func<TKey, TValue> make)
    {
        if (value is not null && key.Equals(wanted)) return value;
        var made = make(wanted);
        value?.Dispose();
        key = wanted;
        return value = made;
    }

    public readonly void Dispose() => value?.Dispose();
}
