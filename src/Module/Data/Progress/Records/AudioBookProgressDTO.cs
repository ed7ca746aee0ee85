/*
 * Carries one child's completion and favourite flags for one audio book; the methods that change a
 * flag also renew the time and raise the version, which setting the property directly does not.
 */
namespace Pivran.Data.Models.DTO;

public sealed class AudioBookProgressDTO : ProgressDTO
{
    public int AudioBookId { get; set; }
    public bool IsCompleted { get; set; }
    public bool IsFavorite { get; set; }

    public void CompleteAudioBook()
    {
        IsCompleted = true;
        Touch();
    }

    public void SetFavorite(bool isFavorite)
    {
        IsFavorite = isFavorite;
        Touch();
    }

    public float GetCompletionPercentage() => IsCompleted ? 100 : 0;

    public override string ToString() => $"AudioBookProgress(AudioBookId: {AudioBookId}, ProfileId: {ProfileId}, "
        + $"Completed: {IsCompleted}, Favorite: {IsFavorite})";
}
