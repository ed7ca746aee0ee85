[Requires(typeof(Button))]
public abstract class BaseButton : Component
{
    protected Button button;

    public abstract void Enable(bool isEnable);

    public abstract void OnClick();

    protected override void OnWake()
    {
        button = Owner.Require<Button>();
        button.Clicked += OnClick;
    }
}
