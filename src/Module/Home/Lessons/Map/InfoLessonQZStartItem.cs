using Pivran.Localization.SmartString;

namespace Pivran.UI.Lesson;

[Scene]
public sealed record InfoLessonStartItem
{
    public string key { get; set; } = "";
    public int value { get; set; }
}

/// <summary>Fills a text with numbers from the scene, such as the ages on the start marker.</summary>
public sealed class InfoLessonQZStartItem : Component
{
    [Scene] LocalizedSmartString localizedSmartString;
    [Scene] InfoLessonStartItem[] infoLessonStartItems = [];

    public void SetDataItem()
    {
        localizedSmartString.SetArguments(infoLessonStartItems.ToDictionary(item => item.key, object? (item) => $"{item.value}"));
        localizedSmartString.AddEventStringChanged();
    }

    protected override void OnEnable() => SetDataItem();

    protected override void OnDisable() => localizedSmartString.RemoveEventStringChanged();
}
