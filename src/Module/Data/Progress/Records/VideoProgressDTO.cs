/*
 * Carries one child's completion flag for one video; CompleteVideo also renews the time and raises
 * the version, even when repeated.
 */
namespace Pivran.Data.Models.DTO;

public sealed class VideoProgressDTO : ProgressDTO
{
    public int VideoId { get; set; }
    public bool IsCompleted { get; set; }

    public void CompleteVideo()
    {
        IsCompleted = true;
        Touch();
    }

    public float GetCompletionPercentage() => IsCompleted ? 100 : 0;

    public override string ToString() => $"VideoProgress(VideoId: {VideoId}, ProfileId: {ProfileId}, Completed: {IsCompleted})";
}
