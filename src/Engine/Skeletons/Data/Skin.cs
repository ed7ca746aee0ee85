namespace Pivran.Engine;

/// <summary>A picture in a slot, and where it lies in the set-up pose.</summary>
public sealed record Attachment(Sprite Sprite, Rect Area)
{
    /// <summary>Another picture in the same place and at the same size.</summary>
    public Attachment WithPicture(Sprite sprite) => this with { Sprite = sprite };
}

/// <summary>Pictures for the looks of slots. What a skin leaves out comes from the skeleton's default skin.</summary>
public sealed class Skin(string name)
{
    readonly Dictionary<(string Slot, string Look), Attachment> attachments = [];

    public string Name => name;

    /// <summary>A slot's plain look has the name of the slot.</summary>
    public Attachment? GetAttachment(string slot, string look) => attachments.GetValueOrDefault((slot, look));

    public void SetAttachment(string slot, string look, Attachment attachment) => attachments[(slot, look)] = attachment;

    public void AddSkin(Skin other)
    {
        foreach (var (key, attachment) in other.attachments)
            attachments[key] = attachment;
    }

    internal IEnumerable<string> LooksOf(string slot) => attachments.Keys.Where(key => key.Slot == slot).Select(key => key.Look);
}
