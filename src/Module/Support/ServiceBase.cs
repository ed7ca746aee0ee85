using static Pivran.Support.SupportSystem;

namespace Pivran.Support;

/// <summary>The base of every service. Deriving from it is all it takes to be created by the host.</summary>
public abstract class ServiceBase : Component, IService
{
    protected ServicesStatus serviceStatus;

    public abstract int GetServiceID();

    public virtual void InitService(SupportSystem host) => serviceStatus = ServicesStatus.Inited;

    public void StartService() => serviceStatus = ServicesStatus.Started;

    public virtual void StopService() => serviceStatus = ServicesStatus.Stopped;

    public virtual bool IsServiceActive() => serviceStatus == ServicesStatus.Started;
}
