using Pivran.Tracking;

namespace Pivran.Support;

/// <summary>The base of every popup. Its arguments arrive after it has woken and before its intro and its start.</summary>
public class PopupBase : Component
{
    TaggedLog log => field ??= new($"[{GetType().Name}]");
    static readonly TaggedLog serviceLog = new("[PopupService]");

    protected PopupData? popupData;
    Canvas? rootCanvas;

    public virtual string ScreenKey => ScreenKeyHelper.GetDefaultPopupKey(GetType().Name);

    protected static IPopupService? popupService => SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    /// <summary>Plays the entry and then calls back.</summary>
    public virtual void DoIntro(Action? callback) => callback?.Invoke();

    /// <summary>Plays the exit and then calls back.</summary>
    public virtual void DoOutro(Action? callback) => callback?.Invoke();

    public virtual void Close() => popupService?.ClosePopup();

    public void SetData(PopupData data)
    {
        popupData = data;
        if (data.order != PopupData.TemplateOrder)
            SetCanvasOrder(data.order);
    }

    public void SetCanvasOrder(int order)
    {
        if ((rootCanvas ??= Owner.Get<Canvas>()) is { } canvas)
            canvas.Order = order;
        else
            log.Error("Root Canvas not found");
    }

    public void OnClickButton(string buttonName) => popupData?.OnClickButton?.Invoke(buttonName);

    /// <summary>An argument of the request; the type's default when it is absent or of another type.</summary>
    public T? GetData<T>(string key)
    {
        if (popupData?.data is not { } arguments)
            return default;

        if (!arguments.TryGetValue(key, out var value))
            serviceLog.Warning($"Get Data with Key: {key}. Key not found");
        else if (value is T typed)
            return typed;
        else
            DebugPivran.LogError(() => $"[ERROR] Get Data with Key: {key}. the data type is wrong. "
                + $"can cast {value?.GetType().Name} to {typeof(T).Name}");
        return default;
    }
}
