/*
 * Shows one past search term and, on a tap, runs the callback last given to Initialize, or nothing
 * if that was null.
 */
namespace Pivran.Manager.Home.Search;

[Requires(typeof(Button))]
public sealed class HistoryItemButton : Component
{
    [Scene] Text termText;

    Action? onClickCallback;

    public void Initialize(string term, Action? onClick)
    {
        termText.Value = term;
        onClickCallback = onClick;
    }

    protected override void OnWake() => Owner.Require<Button>().Clicked += () => onClickCallback?.Invoke();
}
