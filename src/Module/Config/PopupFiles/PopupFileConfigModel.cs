using Newtonsoft.Json;

namespace Pivran.Config;

/// <summary>The configuration of every popup that takes one from the host.</summary>
public sealed class PopupFileConfigModel
{
    public const string SelectEmailKey = "popup_select_email";

    public PopupSelectEmailFileConfig? PopupSelectEmail { get; private set; }

    public static bool Knows(string key) => key == SelectEmailKey;

    /// <summary>Other keys change nothing. A text that cannot be read throws.</summary>
    public void SetConfig(string key, string json)
    {
        if (key == SelectEmailKey)
            PopupSelectEmail = JsonConvert.DeserializeObject<PopupSelectEmailFileConfig>(json);
    }
}
