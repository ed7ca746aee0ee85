namespace Pivran.Manager.Home.AIStories;

// While an on-screen keyboard is up, the card of the reasons shrinks and moves to the top, so that the comment stays in sight.
public sealed partial class PopupAIGenStoryFeedback
{
    [Scene] SceneObject reasonCard;

    /// <summary>The height of all in the card but the reasons.</summary>
    [Scene] float reasonCardBottomReserved = 236;

    [Scene] float keyboardMargin = 24;
    [Scene] float keyboardMinScrollHeight = 200;

    /// <summary>For a keyboard that is up but tells no real height.</summary>
    [Scene] float keyboardFallbackScreenFraction = 0.45f;

    float baseScrollHeight, baseCardHeight;
    Vector2 baseCardPosition;
    bool isKeyboardHandled;

    protected override void OnFrame()
    {
        var isKeyboardUp = commentInput.HasFocus && Device.KeyboardHeight > 0;
        if (isKeyboardUp && !isKeyboardHandled)
            MakeRoomForKeyboard();
        else if (!isKeyboardUp)
            RestoreLayout();
    }

    void RememberLayout()
    {
        baseScrollHeight = reasonScrollArea.Owner.Height;
        baseCardHeight = reasonCard.Height;
        baseCardPosition = reasonCard.AnchoredPosition;
    }

    void MakeRoomForKeyboard()
    {
        isKeyboardHandled = true;
        var keyboard = Device.KeyboardHeight > 1 ? Device.KeyboardHeight : keyboardFallbackScreenFraction * Screen.Height;
        var available = Owner.Height - keyboard - 2 * keyboardMargin;
        if (baseCardHeight <= available)
            return;

        var height = reasonCard.Height = Math.Max(available, keyboardMinScrollHeight + reasonCardBottomReserved);
        reasonCard.AnchoredPosition = baseCardPosition with { Y = (Owner.Height - height) / 2 - keyboardMargin };
        reasonScrollArea.Owner.Height = Math.Max(keyboardMinScrollHeight, height - reasonCardBottomReserved - 2 * keyboardMargin);
        ScrollToBottom();
    }

    void RestoreLayout()
    {
        if (!isKeyboardHandled)
            return;

        isKeyboardHandled = false;
        reasonScrollArea.Owner.Height = baseScrollHeight;
        reasonCard.Height = baseCardHeight;
        reasonCard.AnchoredPosition = baseCardPosition;
    }
}
