namespace Pivran.Desktop;

// The payloads that the player reads. Their members are spelled as the module writes them.

public sealed record AudioBookShelf(int? audio_selected_id, AudioBook[]? playlist);

public sealed record AudioBook(
    int id, string? name, int duration, string? content, string? localAudioPath, string? serverThumbPath,
    int levelId, int categoryId, int audioBookId, bool isFavorite);

public sealed record AudioBookDownloadReply(string? localAudioPath, string? error, bool success);
