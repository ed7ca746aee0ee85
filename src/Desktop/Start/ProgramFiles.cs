using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Desktop;

/// <summary>The assets that came with the program. Every other message is made of them, so this one is made without.</summary>
public static class ProgramFiles
{
    const string Message = """
        <b>Pivran's own files are missing or damaged.</b>
        Please install Pivran again. Your child's progress stays.

        <b>Tệp của Pivran bị thiếu hoặc hỏng.</b>
        Bố mẹ hãy cài lại Pivran. Kết quả học của bé vẫn còn nguyên.

        <b>ไฟล์ของ Pivran หายไปหรือเสียหาย</b>
        โปรดติดตั้ง Pivran ใหม่ ผลการเรียนของลูกจะยังอยู่ครบ
        """;

    static readonly TaggedLog log = new("[Start]");

    /// <summary>Reads them all on a worker, and covers the window with a message if one is not sound.</summary>
    public static async Task Check()
    {
        var folder = Folders.Packaged;
        if (await Worker.Run(() => AreSound(folder)))
            return;

        log.Error($"Files in {folder} are missing or damaged.");
        var screen = new SceneObject(nameof(ProgramFiles));
        screen.Add<Canvas>().Order = short.MaxValue;
        Cover<Image>(screen).Color = Color.FromBytes(0xFF, 0xF7, 0xE3);
        Cover<Text>(screen).Value = Message;
    }

    static bool AreSound(string folder) =>
        IsJson(Path.Combine(folder, Catalogue.MainFile))
        && IsJson(Path.Combine(folder, "ab_info.json"))
        && Directory.GetFiles(folder, "*.bundle") is [_, ..] bundles
        && Array.TrueForAll(bundles, AssetContainer.IsIntact);

    static bool IsJson(string path)
    {
        try
        {
            return JObject.Parse(File.ReadAllText(path)).HasValues;
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static T Cover<T>(SceneObject screen) where T : Graphic, new()
    {
        var layer = new SceneObject(typeof(T).Name, screen);
        layer.Stretch();
        return layer.Add<T>();
    }
}
