using Pivran.Game.Helper;

namespace Pivran.Game.MightyWizard;

/// <summary>The scroll on which the word appears, letter by letter.</summary>
public sealed class WordsCtrl : Component
{
    const float Gap = 80, Margins = 400, TIME_MOVE = 0.5f, TIME_MOVE_TEXT = 0.3f;

    [Scene] Image imgPanel;
    [Scene] UnderTxtCtrl underTxt;
    [Scene] CanvasGroup canvasGroup;

    List<UnderTxtCtrl> lstUnderCtrl = [];
    BlendedWord word;

    public void InitPanel(BlendedWord next)
    {
        word = next;
        lstUnderCtrl.DestroyAll();
        lstUnderCtrl = CentredRow.Of(underTxt, word.Text.Length, Gap);
        imgPanel.Owner.Width = (underTxt.Owner.Width + Gap) * word.Text.Length - Gap + Margins;
    }

    public Tween AppearPanel(float seconds) => canvasGroup.FadeTo(1, seconds).From(0).Eased(Ease.Linear);

    public void HighlightTxt(int phonic) => SlotsOf(phonic).ForEach(slot => slot.SetColorSelect());

    public void SetText(int phonic)
    {
        foreach (var place in word.LettersOf(phonic)) lstUnderCtrl[place].SetTxt(word.Text[place]);
    }

    public Tween MoveTextInCenter()
    {
        lstUnderCtrl.ForEach(slot => slot.Underline.Owner.SetActive(false));
        return lstUnderCtrl.CloseUp(TIME_MOVE_TEXT);
    }

    /// <summary>The scroll vanishes, and its letters sink to a line on another panel.</summary>
    public Task MoveVerticalListTxt(SceneObject line, CancellationToken cancel)
    {
        canvasGroup.Alpha = 0;
        foreach (var slot in lstUnderCtrl)
        {
            slot.Owner.SetParent(line.Parent);
            slot.Owner.MoveAnchoredYTo(line.AnchoredPosition.Y, TIME_MOVE);
        }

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
