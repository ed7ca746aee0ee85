using Pivran.Support.NativeBridge.Models;

namespace Pivran.Game.Model.Config;

/// <summary>The host's pictures and texts for the tutoring promotion. Every map goes from a language key to a text.</summary>
public sealed class ConfigContentModel(GetConfigContentResponse? response = null)
{
    public PopupAppLaunchModel PopupTutoring { get; set; } = new(response?.popupTutoring);
    public ButtonConfigModel ButtonTutoring { get; set; } = new(response?.buttonTutoring);
}

/// <summary>The address of the popup's banner and the text on its button.</summary>
public sealed class PopupAppLaunchModel(PopupAppLaunchResponse? response = null)
{
    public Dictionary<string, string> Banner { get; set; } = response?.banner ?? [];
    public Dictionary<string, string> Button { get; set; } = response?.button ?? [];
}

/// <summary>The address of the icon's picture, and the title and description of its tooltip.</summary>
public sealed class ButtonConfigModel(ButtonConfig? response = null)
{
    public Dictionary<string, string> Button { get; set; } = response?.button ?? [];
    public Dictionary<string, string> Title { get; set; } = response?.title ?? [];
    public Dictionary<string, string> Detail { get; set; } = response?.detail ?? [];
}
