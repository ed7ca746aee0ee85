using Newtonsoft.Json;
using Pivran.Config;
using Pivran.Server;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>This host sells nothing and writes to nobody. By switch it sends samples, which say that they are samples.</summary>
static class SamplePromotions
{
    static string EmailFile => Path.Combine(Folders.Persistent, "popup_select_email.json");

    /// <summary>An empty address chooses the module's own icon; empty tables mean that there is no tutoring.</summary>
    public static GetConfigContentResponse Tutoring(bool isOffered) => isOffered
        ? new(
            new(InAllLanguages(ServerSettings.WebSiteUrl + TutoringSample.BannerPath), Texts("tutoring.button")),
            new(InAllLanguages(""), Texts("tutoring.title"), Texts("tutoring.detail")))
        : new(new([], []), new([], [], []));

    public static void AnnounceTutoring(HostLine line, bool isOn) => line.Send("change_config_content", Tutoring(isOn));

    /// <summary>The module reads the popup's texts from a file, and shows no popup without one.</summary>
    public static void AnnounceEmail(HostLine line, bool isOn)
    {
        var texts = JsonConvert.SerializeObject(new { description = Texts("email.description") });
        var isWritten = isOn
            && Attempt.To("[Host] The e-mail popup's file was not written: ", () => Files.Write(EmailFile, texts));
        line.Send("get_config_content_popup", new { popup_select_email = isWritten ? EmailFile : "" });
    }

    static Dictionary<string, string> Texts(string key) => new(Languages.ReadAll($"host.{key}"));

    static Dictionary<string, string> InAllLanguages(string value) => Family.LanguageCodes.ToDictionary(code => code, _ => value);
}
