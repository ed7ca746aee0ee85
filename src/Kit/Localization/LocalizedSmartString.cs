namespace Pivran.Localization.SmartString;

/// <summary>
/// Keeps its object's text equal to a table entry. Key and arguments may come in any order: it listens once formatting works.
/// </summary>
[Requires(typeof(Text))]
public sealed class LocalizedSmartString : Component
{
    public const string TABLE_REFERENCE = "Home_Share";

    static readonly TaggedLog log = new("[LocalizedSmartString]");

    [Scene] LocalizedString localizedString = new();

    Text? targetText;
    bool updatesRequested, isSubscribed;

    public void SetLocalizedKey(string entryKey)
    {
        localizedString.Table = TABLE_REFERENCE;
        localizedString.Key = entryKey;
        Refresh();
    }

    public void RemoveLocalizedKey()
    {
        localizedString.Table = "";
        localizedString.Key = "";
        Refresh();
    }

    public void SetArguments(Dictionary<string, object?> arguments)
    {
        localizedString.Arguments = arguments;
        Refresh();
    }

    /// <summary>Sets the arguments and follows the language from now on.</summary>
    public void Show(Dictionary<string, object?> arguments)
    {
        SetArguments(arguments);
        if (!updatesRequested)
            AddEventStringChanged();
    }

    public void AddEventStringChanged()
    {
        targetText = targetText.OrNull() ?? Owner.Get<Text>();
        updatesRequested = true;
        Refresh();
    }

    public void RemoveEventStringChanged()
    {
        localizedString.Changed -= UpdateString;
        updatesRequested = false;
        isSubscribed = false;
    }

    protected override void OnDestroy() => RemoveEventStringChanged();

    void Refresh()
    {
        if (isSubscribed)
            SafeRefresh();
        else if (updatesRequested)
            TrySubscribe();
    }

    void TrySubscribe()
    {
        try
        {
            localizedString.Changed += UpdateString;
            isSubscribed = true;
        }
        catch (FormatException error)
        {
            log.Info($"Waiting for arguments/key before formatting '{localizedString.Key}': {error.Message}");
        }
    }

    void SafeRefresh()
    {
        try
        {
            localizedString.Refresh();
        }
        catch (FormatException error)
        {
            log.Warning($"Format failed for '{localizedString.Key}': {error.Message}");
        }
    }

    void UpdateString(string s)
    {
        if (!targetText.IsMissing())
            targetText.Value = s;
    }
}
