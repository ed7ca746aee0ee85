namespace Pivran.Game.MightyWizard;

/// <summary>Shows what has been conjured, and reads its word.</summary>
public sealed class ResultTurnCtrl : Component
{
    const float TIME_FADE = 0.1f;

    [Scene] SceneObject posTxt, posTxtNoImg;
    [Scene] Image iconText;
    [Scene] WordsCtrl wordsCtrl;

    public async Task SetActiveScreen(Turn lesson, CancellationToken cancel)
    {
        Owner.SetActive(true);
        wordsCtrl.DisappearPanel(0);
        wordsCtrl.SetParentListTxt(Owner);
        iconText.Sprite = lesson.Icon;
        iconText.Owner.SetActive(lesson.Icon is not null);
        iconText.FadeTo(1, TIME_FADE).From(0).Eased(Ease.Linear);
        var line = lesson.Icon is null ? posTxtNoImg : posTxt;
        await wordsCtrl.MoveVerticalListTxt(line.AnchoredPosition.Y, cancel).Logged(new("MightyWizard", "MoveVerticalListTxt"));
        await wordsCtrl.HighlightListTxt(lesson.AudioText, cancel).Logged(new("MightyWizard", "HighlightListTxt"));
    }

    public void UnActivePanel() => Owner.SetActive(false);
}
