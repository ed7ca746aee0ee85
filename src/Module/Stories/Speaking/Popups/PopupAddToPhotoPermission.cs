namespace Pivran.Manager.Story.Shared;

/// <summary>Saving films is not allowed.</summary>
public sealed class PopupAddToPhotoPermission : PermissionPopup;
