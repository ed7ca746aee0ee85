namespace Pivran.Engine;

/// <summary>
/// Keeps a label in the selected language: <c>localize="key"</c> in a scene file. A key without an entry shows itself.
/// </summary>
[Requires(typeof(Text))]
public sealed class LocalizedText : Component
{
    [Scene]
    public string Localize
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                Show();
        }
    } = "";

    protected override void OnEnable()
    {
        Languages.SelectedChanged += Show;
        Show();
    }

    protected override void OnDisable() => Languages.SelectedChanged -= Show;

    void Show() => Owner.Require<Text>().Value = Languages.Read(Localize) ?? Localize;
}
