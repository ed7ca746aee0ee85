using System.IO.Compression;

/// <summary>
/// Zip archives. Extraction overwrites files of the same name, and fails on damage and on an entry that would leave the folder.
/// </summary>
public static class ZipUtil
{
    /// <summary>Blocks. A missing archive counts as done, so a caller that needs its content checks for the file.</summary>
    public static void Extract(string FileZipPath, string OutputFolder, Action? on_done = null, Action? on_error = null)
    {
        Directory.CreateDirectory(OutputFolder);
        try
        {
            if (File.Exists(FileZipPath)) CheckedZip.Extract(FileZipPath, OutputFolder);
            else Log.Warning($"Nothing to extract: {FileZipPath} does not exist.");
            on_done?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Info("Extract filed failed : " + FileZipPath);
            Log.Info("Extract failed exception : " + failure);
            on_error?.Invoke();
        }
    }

    public static Task ExtractAsync(string fileZipPath, string outputFolder) => Worker.Run(() =>
    {
        if (!File.Exists(fileZipPath)) throw new FileNotFoundException("File zip không tồn tại.", fileZipPath);
        Directory.CreateDirectory(outputFolder);
        CheckedZip.Extract(fileZipPath, outputFolder);
    });

    public static void Zip(string folder, string fileName) => ZipFile.CreateFromDirectory(folder, fileName);
}
