using Newtonsoft.Json;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Game.Model.User;

/// <summary>The signed-in account.</summary>
public sealed class UserModel
{
    /// <summary>A credential: whatever leaves the device is written without it.</summary>
    [JsonProperty("token")] public string Token { get; set; } = "";
    [JsonProperty("user_id")] public int UserId { get; set; }
    [JsonProperty("bg_music_visible")] public bool BgMusicVisible { get; set; } = true;
    [JsonProperty("show_look_back")] public bool ShowLookBack { get; set; }
    [JsonProperty("email")] public string? Email { get; set; } = "";

    public UserModel() { }

    public UserModel(string token, int userId, bool bgMusicVisible, bool showLookBack)
    {
        Token = token;
        UserId = userId;
        BgMusicVisible = bgMusicVisible;
        ShowLookBack = showLookBack;
        Email = null;
    }

    public UserModel(GetUserResponse? response)
    {
        if (response is null)
            return;

        Token = response.token ?? "";
        UserId = response.user_id;
        BgMusicVisible = response.bg_music_visible;
        ShowLookBack = response.show_look_back;
        Email = response.email ?? "";
    }
}
