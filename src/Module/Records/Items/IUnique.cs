namespace Pivran.Data;

public interface IUnique<out TKey>
{
    TKey Id { get; }
}
