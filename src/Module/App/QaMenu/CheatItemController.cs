namespace Pivran.Support.Cheat;

/// <summary>An item of the QA menu. One that can tell whether it is on is a switch, and running it turns it.</summary>
public sealed record DebugItemData(string debugName, Action Run, Func<bool>? IsOn = null)
{
    public string Label => IsOn is null ? debugName : $"{debugName}: {IsOn()}";
}

/// <summary>A row of the QA menu: a category or an item.</summary>
public sealed class CheatItemController : Component
{
    [Scene] Text debugName;
    [Scene] SceneObject objArrow;
    [Scene] Button uIButton;

    public void ShowCategory(string name, Action open)
    {
        Owner.Name = debugName.Value = name;
        uIButton.Clicked += open;
    }

    public void ShowItem(DebugItemData item)
    {
        Owner.Name = item.debugName;
        objArrow.SetActive(false);
        debugName.Value = item.Label;
        uIButton.Clicked += () =>
        {
            Log.Guard(item.Run);
            debugName.Value = item.Label;
        };
    }
}
