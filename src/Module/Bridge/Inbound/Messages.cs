namespace Pivran.Support.NativeBridge.Models;

// The payloads of what the host sends unasked. Their members are spelled as the host writes them.

public sealed record NativeBridgeOrientationResponse(string? orientation);

public sealed record TarnelVisibleChangedRequest(bool visible);

public sealed record OpenTarnelRequest(string? destination);

public sealed record ChangeUserRequest(int user_id, string? token, string? email);

public sealed record ChangeProfileRequest(int id, string? name, string? avatar_path, int? level_id);

public sealed record UpdateProfileRequest(int id, string? name, string? avatar_path, int child_age, long time_created);

public sealed record UpdateLanguageRequest(string? languageId);

public sealed record UpdateDebugRequest(bool isDebug);

public sealed record UpdateDeviceIdRequest(int deviceId);

public sealed record AppStatusRequest(string? status);

public sealed record AudioStatusRequest(string? status);

public sealed record BackgroundMusicChanged(bool visible);

public sealed record PendingStoryRequest(int? storyId, int? shareStoryId);

/// <summary><c>qz1Id</c> is the id that the story had in the first version of the app.</summary>
public sealed record VerifyStoryRequest(int id, int qz1Id);

public sealed record VerifyStoryResponse(bool valid, int id, bool success);

public sealed record DeepLinkRequest(string? deepLinkType);

public sealed record DownloadAudioBookRequest(int audio_id);

public sealed record OpenAIGenStoryRequest(
    string? id, string? userId, string? title, string? thumbnailUrl, string? audioUrl, string? storyUrl);
