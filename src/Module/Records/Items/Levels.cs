namespace Pivran.Manager.Home;

/// <summary>The numbers are the level ids of the content tables.</summary>
public enum StoryLevel { All = 0, A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N }

/// <summary>The numbers are the level ids of the content tables.</summary>
public enum AudioBookLevel { All = 0, PreSchool = 46, Grade1 = 47, Grade2 = 48 }

public static class StoryLevelExtensions
{
    public static int GetStageIndex(this StoryLevel level) => level switch
    {
        >= StoryLevel.E and <= StoryLevel.G => 1,
        >= StoryLevel.H and <= StoryLevel.K => 2,
        >= StoryLevel.L and <= StoryLevel.N => 3,
        _ => 0,
    };
}
