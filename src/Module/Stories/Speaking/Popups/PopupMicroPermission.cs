using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

/// <summary>The microphone is not allowed.</summary>
public sealed class PopupMicroPermission : PermissionPopup;
