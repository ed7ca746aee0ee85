namespace Pivran.Desktop;

/// <summary>Keeps a second program out of a data folder. The system lifts the lock however its holder ends.</summary>
public static class DataFolderLock
{
    /// <summary>Null while another holds it.</summary>
    public static IDisposable? Take(string folder)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            return File.Open(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }
}
