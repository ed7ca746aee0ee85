namespace Pivran.Support.Database;

public interface IDatabaseService<out TManager>
{
    TManager SQLManager { get; }
}
