using System.Net.Mail;

namespace Pivran.Server;

/// <summary>The account and the progress of its children.</summary>
sealed class FamilyApi(ServerMemory memory)
{
    const int LongestEmail = 254;

    public object SyncProfile(ApiCall call)
    {
        call.EnsureOwn(call.Number("users_id", call.UserId));
        var (model, version) = memory.Progress(call.UserId, call.Number("profile_id"));
        // An empty model lets the program fill in its own first levels, among them the one that the host chose.
        return new { current_model = "story", version, model = model ?? [] };
    }

    public object UpdateInfo(ApiCall call)
    {
        var email = call.Read<AccountChange>().Email?.Trim();
        if (email?.Length > LongestEmail || !MailAddress.TryCreate(email, out var address) || address.Address != email)
            throw ApiCall.Bad(NoAddress(call.Request.Query["lang"]));

        memory.SetEmail(call.UserId, email);
        return new { user_id = call.UserId };
    }

    /// <summary>The popup shows this to the parent.</summary>
    static string NoAddress(string? language) => language switch
    {
        "vi" => "Đây không phải là địa chỉ email.",
        "th" => "อีเมลนี้ไม่ถูกต้อง",
        _ => "That is not an e-mail address.",
    };

    sealed record AccountChange(string? Email);
}
