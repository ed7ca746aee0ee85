namespace Pivran.Support;

public interface IService
{
    void InitService(SupportSystem host);

    void StartService();

    /// <summary>One of <see cref="SupportSystem.ServiceIDs"/>.</summary>
    int GetServiceID();
}
