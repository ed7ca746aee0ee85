using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

/// <summary>
/// The scroll on which the word appears, letter by letter. It is as wide as this object at most: a long word takes up the
/// margins, and only then shrinks.
/// </summary>
public sealed class WordsCtrl : Component
{
    const float Gap = 80, Margins = 400, SmallestMargins = 170, TIME_MOVE = 0.5f, TIME_MOVE_TEXT = 0.3f;

    [Scene] Image imgPanel;
    [Scene] UnderTxtCtrl underTxt;
    [Scene] CanvasGroup canvasGroup;

    List<UnderTxtCtrl> lstUnderCtrl = [];
    BlendedWord word;

    public void InitPanel(BlendedWord next)
    {
        word = next;
        lstUnderCtrl = CentredRow.Of(underTxt, word.Text.Length, Gap);
        lstUnderCtrl.ForEach(slot => slot.InitUnderTxt());
        var letters = (underTxt.Owner.Width + Gap) * word.Text.Length - Gap;
        imgPanel.Owner.Width = letters + Math.Clamp(Owner.Width - letters, SmallestMargins, Margins);
        Owner.Scale = new(Math.Min(1, Owner.Width / imgPanel.Owner.Width));
    }

    public void ResetCtrl()
    {
        lstUnderCtrl.DestroyAll();
        canvasGroup.Alpha = 0;
    }

    public Tween AppearPanel(float seconds) => canvasGroup.FadeTo(1, seconds).From(0).Eased(Ease.Linear);

    /// <summary>The letters stay in sight if they have been moved to another parent.</summary>
    public Tween DisappearPanel(float seconds) => canvasGroup.FadeTo(0, seconds).From(1).Eased(Ease.Linear);

    public void SetParentListTxt(SceneObject parent) => lstUnderCtrl.ForEach(slot => slot.Owner.SetParent(parent));

    public void HighlightTxt(int phonic) => SlotsOf(phonic).ForEach(slot => slot.SetColorSelect());

    public void SetText(int phonic)
    {
        foreach (var place in word.LettersOf(phonic)) lstUnderCtrl[place].SetTxt(word.Text[place]);
    }

    public Tween MoveTextInCenter()
    {
        // Letters that no phonic owns, such as a silent e.
        foreach (var (slot, letter) in lstUnderCtrl.Zip(word.Text))
            if (slot.Letter.Value == "") slot.SetTxt(letter);
        lstUnderCtrl.ForEach(slot => slot.SetActiveUnderline(false));
        return lstUnderCtrl.CloseUp(TIME_MOVE_TEXT);
    }

    public Task MoveVerticalListTxt(float height, CancellationToken cancel)
    {
        lstUnderCtrl.ForEach(slot => slot.Owner.MoveAnchoredYTo(height, TIME_MOVE));
        return Wait.Seconds(TIME_MOVE, cancel);
    }

    /// <summary>Lights each phonic while it sounds, and then the whole word.</summary>
    public async Task HighlightListTxt(AudioClip? wordClip, CancellationToken cancel)
    {
        foreach (var (index, phonic) in word.Phonics.Index())
        {
            SlotsOf(index).ForEach(slot => slot.SetColorTxtSelect());
            await PlayAudioHelper.PlayAudio(phonic.Clip, cancel);
            SlotsOf(index).ForEach(slot => slot.SetColorTxtUnselect());
        }

        await Wait.Seconds(0.1f, cancel);
        lstUnderCtrl.ForEach(slot => slot.SetColorTxtSelect());
        await PlayAudioHelper.PlayAudio(wordClip, cancel);
        await Wait.Seconds(1, cancel);
    }

    List<UnderTxtCtrl> SlotsOf(int phonic) => [.. word.LettersOf(phonic).Select(place => lstUnderCtrl[place])];
}
