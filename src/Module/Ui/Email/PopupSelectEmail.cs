using Pivran.Support.API;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Support.Email;

using Pivran.Game.Helper;

public sealed record UpdateInfoRequest(string email);

/// <summary>
/// Asks a parent for an e-mail address and sends it to the server. An accepted address is reported as the button's name.
/// What the request lacks of pictures and texts stays as the scene has it.
/// </summary>
public sealed class PopupSelectEmail : PopupBase
{
    const float ShakeSeconds = 0.4f, ShakeStrength = 14;

    static readonly TaggedLog log = new("[PopupSelectEmail]");

    [Scene] SceneObject normalPanel, successPanel;
    [Scene] Image banner;
    [Scene] Text title, content, ctaButtonConfirm, errorMessageText, titleSuccess, contentSuccess, ctaSuccess;
    [Scene] TextField emailInputField;
    [Scene] Button submitButton, closeButton, buttonSuccess;

    /// <summary>One "@" with something before it and a dot behind it. The server judges the rest.</summary>
    public static bool IsValidEmail(string text) => text.Split('@') is [not "", var domain] && domain.Contains('.');

    public override void DoIntro(Action? callback)
    {
        ShowView(normalPanel, "Banner");
        Fill(title, "Title");
        Fill(content, "Content");
        Fill(ctaButtonConfirm, "CtaButton");
        base.DoIntro(callback);
    }

    protected override void OnStart()
    {
        submitButton.Clicked += () => Submit().Forget();
        emailInputField.Submitted += _ => Submit().Forget();
        closeButton.Clicked += Close;
        buttonSuccess.Clicked += Close;
    }

    /// <summary>Null when the server took the address; else what to tell the parent.</summary>
    static async Task<string?> SendUpdate(string email)
    {
        try
        {
            await APIHelper.Instance.PostAsync<object>(Service.App, "api/v1/account/update-info", new UpdateInfoRequest(email));
            return null;
        }
        catch (Exception error)
        {
            var kind = error is ApiException ? "ApiException" : "Exception";
            log.Error($"update-info {kind}: {error.Message}");

            // Only an answer of the back end has a code. Other texts, such as the page of a proxy, mean nothing to a parent.
            var isAnswered = error is ApiException { StatusCode: > 0, Message.Length: > 0 };
            return isAnswered ? error.Message : Languages.Read("email.not_sent") ?? "";
        }
    }

    async Task Submit()
    {
        // The Enter key comes here even while an address is on its way.
        if (!submitButton.Interactable)
            return;

        var email = emailInputField.Value.Trim();
        if (!IsValidEmail(email))
        {
            emailInputField.Owner.KillTweens();
            emailInputField.Owner.ShakeSideways(ShakeSeconds, ShakeStrength);
            return;
        }

        errorMessageText.Value = "";
        submitButton.Interactable = false;
        var refusal = await SendUpdate(email);
        DestroyToken.ThrowIfCancellationRequested();
        if (refusal is not null)
        {
            submitButton.Interactable = true;
            errorMessageText.Value = refusal;
            return;
        }

        EventTrackingHelper.Instance.PushEventSubmitPopupEmail(UserData.UserID, UserData.ProfileName ?? "");
        ShowView(successPanel, "BannerSuccess");
        Fill(titleSuccess, "TitleSuccess");
        Fill(contentSuccess, "ContentSuccess");
        Fill(ctaSuccess, "CtaSuccess");
        OnClickButton(email);
    }

    void ShowView(SceneObject view, string bannerKey)
    {
        normalPanel.SetActive(view == normalPanel);
        successPanel.SetActive(view == successPanel);
        if (popupData?.data?.GetValueOrDefault(bannerKey) is Sprite picture)
            banner.Sprite = picture;
    }

    /// <summary>A "|" marks where a line may break, for Thai has no spaces between its words.</summary>
    void Fill(Text label, string key)
    {
        if (GetData<string>(key) is { Length: > 0 } text)
            label.Value = text.Replace('|', '\u200B');
    }
}
