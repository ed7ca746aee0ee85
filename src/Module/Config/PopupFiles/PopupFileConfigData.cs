namespace Pivran.Config;

/// <summary>The popup configuration that the host sent last.</summary>
public static class PopupFileConfigData
{
    public static PopupFileConfigModel Current { get; private set; } = new();

    static PopupFileConfigData() => Runtime.OnReset(() => Update(null));

    public static void Update(PopupFileConfigModel? model) => Current = model ?? new();
}
