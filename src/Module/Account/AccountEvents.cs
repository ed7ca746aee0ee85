namespace Pivran.Course;

/// <summary>Another child is using the app.</summary>
public readonly record struct ProfileChangedEvent(
    int OldProfileId, int NewProfileId, string NewProfileName, string NewAvatarPath);

/// <summary>The same child has a new name or avatar.</summary>
public readonly record struct ProfileUpdateEvent(int ProfileId, string NewProfileName, string NewAvatarPath);

/// <summary>Another account has signed in.</summary>
public readonly record struct UserChangedEvent(int OldUserId, int NewUserId, string NewToken);
