using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>Stands in for a QR scanner: it takes a story's number, from keypad or keyboard, and opens that story.</summary>
public sealed class HostStoryNumber : HostView
{
    [Scene] TextField number;

    /// <summary>Each types the digit that it shows.</summary>
    [Scene] Button[] keys;

    [Scene] SceneObject advice, complaint;
    [Scene] SkeletonGraphic zur;

    HostLine line;
    bool isVerifying;

    public void Begin(HostLine line)
    {
        this.line = line;
        number.Changed += KeepDigits;
        number.Submitted += _ => Open();
        foreach (var key in keys)
            key.Clicked += () => Enter(number.Value + key.Owner.GetInChildren<Text>()!.Value);
        number.Focus();
    }

    /// <summary>A press on the keypad takes the focus, so it is handed back for the keyboard.</summary>
    void Enter(string digits)
    {
        number.Value = digits;
        number.Focus();
    }

    void KeepDigits(string typed)
    {
        if (!typed.All(char.IsAsciiDigit))
            number.SetSilently(string.Concat(typed.Where(char.IsAsciiDigit)));
        Complain(false);
    }

    void Erase() => Enter(number.Value is [.. var rest, _] ? rest : "");

    void Open()
    {
        number.Focus();
        if (!isVerifying && int.TryParse(number.Value, out var id))
            VerifyAndOpen(id).Forget();
    }

    async Task VerifyAndOpen(int id)
    {
        isVerifying = true;
        var answer = (await line.Ask("verify_story", new VerifyStoryRequest(id, qz1Id: 0)))?.ToObject<VerifyStoryResponse>();
        isVerifying = false;
        if (Closed.IsCompleted)
            return;

        if (answer is not { valid: true })
        {
            Complain(true);
            zur.Act("wrong");
            return;
        }

        Close();
        line.Send("open_story", new PendingStoryRequest(answer.id, shareStoryId: null));
    }

    void Complain(bool isWrong)
    {
        complaint.SetActive(isWrong);
        advice.SetActive(!isWrong);
    }
}
