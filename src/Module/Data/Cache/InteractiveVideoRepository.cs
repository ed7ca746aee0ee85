using Pivran.Data.UserData;
using Pivran.Manager.Home.Video;

namespace Pivran.Data;

public sealed class InteractiveVideoRepository(UserDataManager facade)
    : BaseCourseRepository<string, DataInteractiveVideo>(facade)
{
    /// <summary>The rows are the same for every child, but the caller marks on them what this one has watched.</summary>
    public Task<List<DataInteractiveVideo>> GetAllInteractiveVideosAsync(int profileId, CancellationToken token) =>
        Cached(profileId, userDataManager.GetInteractiveVideosAsync(token));
}
