namespace Pivran.Course;

/// <summary>The steps of the update, in their order. The host is told an eighth of the value as the progress made.</summary>
public enum UpdateStep
{
    InitializeSystem = 0,
    WaitForAddressableGroups = 1,
    SyncProfileData = 2,
    UpdateCourseData = 4,
    UpdateDataCashback = 5,
    UpdateAIGenStoryData = 6,
    PreloadTransition = 7,
    Complete = 8,
}
