namespace Pivran.Manager.Story.Shared;

/// <summary>Nobody narrates: the child reads aloud, and swipes through the text blocks and the pages.</summary>
public abstract class SilentReadingMode(PictureBookController bookController) : PageModeController(bookController)
{
    public override void Pause() => controlHelper.Pause();

    public override void Resume() => controlHelper.Resume();

    public override void OnPageElementClicked(object element, Vector2 position) => SayWordOf(element, position);

    protected override void EnterPage(IPageView view)
    {
        bookController.IsNarrationPlaying = false;
        UpdateCanDrag();
    }

    protected override void OnResetAnimationComplete(IPageView view) => UpdateCanDrag();

    protected override bool BringNextTextBlock()
    {
        if (currentPageView is not { IsOnLastTextBlock: false } view) return false;
        view.AdvanceToNextTextBlockSilently();
        UpdateCanDrag();
        return true;
    }
}
