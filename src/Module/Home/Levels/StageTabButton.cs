namespace Pivran.Manager.Home;

public sealed class StageTabButton : StageTab
{
    [Scene] Button button;

    protected override void OnWake()
    {
        base.OnWake();
        button.Clicked += Choose;
    }
}
