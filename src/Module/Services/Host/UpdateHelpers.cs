namespace Pivran.Support;

/// <summary>The front of the update service. While there is none, requests are dropped.</summary>
public static class UpdateHelpers
{
    static UpdateService? Service => SupportSystem.Find<UpdateService>(SupportSystem.ServiceIDs.UpdateService);

    public static void AddMe(IUpdate entry) => Service?.AddMe(entry);

    public static void RemoveMe(IUpdate entry) => Service?.RemoveMe(entry);
}
