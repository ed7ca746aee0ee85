namespace Pivran.Course;

/// <summary>What a content state is entered with from elsewhere than its usual home.</summary>
public interface IContentEntry
{
    /// <summary>Where the way back leads.</summary>
    StateName OriginState { get; }
}
