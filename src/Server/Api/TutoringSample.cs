namespace Pivran.Server;

/// <summary>Stands in for a tutoring service's web site: a banner, and two landing pages that offer nothing.</summary>
public static class TutoringSample
{
    public const string BannerPath = "/tutoring-banner.svg";
    const string English = "This page is a sample. No tutoring is on offer, and nothing about your child is kept.";

    internal static object Banner(ApiCall call)
    {
        using var picture = new StreamReader(typeof(TutoringSample).Assembly.GetManifestResourceStream("tutoring-banner.svg")!);
        return new WebPage(picture.ReadToEnd(), "image/svg+xml");
    }

    internal static object VietnamesePage(ApiCall call) =>
        Page("vi", "Gia sư tiếng Anh", "Đây là trang mẫu. Không có dịch vụ gia sư nào, và không lưu thông tin gì về bé.");

    internal static object ThaiPage(ApiCall call) =>
        Page("th", "ครูสอนพิเศษภาษาอังกฤษ", "หน้านี้เป็นตัวอย่าง ไม่มีบริการสอนพิเศษ และไม่มีการเก็บข้อมูลของเด็ก");

    static WebPage Page(string language, string title, string text) => WebPage.Card(language, title, $"""
        <img src="{BannerPath}" alt="" style="width:100%">
        <p>{text}</p>
        <p lang="en">{English}</p>
        """);
}
