using SQLite;

namespace Pivran.Data;

/// <summary>A second database that a connection sees under a name, until this is disposed.</summary>
sealed class Attachment(SQLiteConnection database, string name) : IDisposable
{
    public static Attachment Of(string path, string name, SQLiteConnection database)
    {
        database.Execute("ATTACH ? AS ?", path, name);
        return new(database, name);
    }

    public void Dispose() => database.Execute("DETACH ?", name);
}
