namespace Pivran.Game.NinjaEscape;

/// <summary>The board with the word's letters, and the picture that joins it at the end.</summary>
public sealed class PanelWordCtrl : Component
{
    const float Gap = 40, Margins = 240, ScaleWithoutPicture = 1.3f;
    const float TIME_MOVE = 0.5f, TIME_MOVE_TEXT = 0.3f, LettersSeconds = 1.3f;

    [Scene] SceneObject imgPanel, posStart, posEnd, posFinish, posFinishCenter;
    [Scene] SceneObject parentIconWord, posStartPanelImgWord, posEndPanelImgWord;
    [Scene] UnderTxtCtrl underTxt;
    [Scene] Image iconWord;

    List<UnderTxtCtrl> lstUnderCtrl = [];
    BlendedWord word;

    public void InitPanel(BlendedWord next)
    {
        word = next;
        lstUnderCtrl.DestroyAll();
        lstUnderCtrl = CentredRow.Of(underTxt, word.Text.Length, Gap);
        lstUnderCtrl.ForEach(slot => slot.InitUnderTxt());
        imgPanel.Width = (underTxt.Owner.Width + Gap) * word.Text.Length - Gap + Margins;
    }

    public Tween AppearPanel() => MovePanel(posEnd, scale: 1, imgPanel.Width);

    public void SetPostionStart() => MovePanel(posStart, scale: 1, imgPanel.Width);

    public void SetPosFinish() => Finish(posFinish, scale: 1);

    public void SetPosFinishCenter() => Finish(posFinishCenter, ScaleWithoutPicture);

    public void ShowHighLightText(int phonic)
    {
        foreach (var place in GetIndexHighLight(phonic)) lstUnderCtrl[place].SetColorSelect();
    }

    /// <summary>Flies the phonic's letters from there into their slots, and leaves them a moment to be seen.</summary>
    public Task CloneTextWord(int phonic, SceneObject from, CancellationToken cancel)
    {
        foreach (var place in GetIndexHighLight(phonic))
        {
            var slot = lstUnderCtrl[place];
            var flying = slot.Letter.Copy(slot.Owner);
            flying.Value = $"{word.Text[place]}";
            flying.Owner.Position = from.Position;
            flying.Owner.MoveLocalTo(slot.Letter.Owner.LocalPosition, TIME_MOVE_TEXT).Eased(Ease.Linear).OnComplete(() =>
            {
                slot.SetTxt(flying.Value);
                flying.Owner.Destroy();
            });
        }

        return Wait.Seconds(LettersSeconds, cancel);
    }

    public void SetImgIconWord(Sprite picture) => iconWord.Sprite = picture;

    public Tween MoveIconWordToPosEnd(float seconds) =>
        parentIconWord.MoveTo(posEndPanelImgWord.Position, seconds).Eased(Ease.Linear);

    public Tween MoveIconWordToPosStart(float seconds) =>
        parentIconWord.MoveTo(posStartPanelImgWord.Position, seconds).Eased(Ease.Linear);

    /// <summary>A board that is too wide for the place first gives up what the closed-up letters leave free.</summary>
    void Finish(SceneObject place, float scale)
    {
        // Letters that no phonic owns, such as a silent e.
        foreach (var (slot, letter) in lstUnderCtrl.Zip(word.Text)) slot.SetTxt($"{letter}");
        var letters = lstUnderCtrl.Sum(slot => slot.Letter.PreferredWidth);
        var width = Math.Min(imgPanel.Width, Math.Max(letters + Margins, place.Width / scale));
        Tweens.Number(imgPanel.Width, width, TIME_MOVE_TEXT, now => imgPanel.Width = now).Eased(Ease.Linear).For(imgPanel);
        MovePanel(place, scale, width);
        MoveTextInCenter();
    }

    void MoveTextInCenter() => lstUnderCtrl.CloseUp(TIME_MOVE_TEXT);

    /// <summary>The slots of that phonic's letters.</summary>
    IReadOnlyList<int> GetIndexHighLight(int phonic) => word.LettersOf(phonic);

    /// <summary>A place whose pivot is at its left end gets the board's left end there.</summary>
    Tween MovePanel(SceneObject place, float scale, float width)
    {
        var shownScale = Math.Min(scale, place.Width / width);
        var toMiddle = new Vector2((0.5f - place.Pivot.X) * width * shownScale, 0);
        imgPanel.ScaleTo(shownScale, TIME_MOVE);
        return imgPanel.MoveLocalTo(place.LocalPosition + toMiddle, TIME_MOVE).Eased(Ease.OutCubic);
    }
}
