namespace Pivran.Support.API;

public interface IAPIService
{
    /// <summary>Queues the request; its callbacks tell the outcome.</summary>
    void RequestAPI(APIRequest? request);
}
