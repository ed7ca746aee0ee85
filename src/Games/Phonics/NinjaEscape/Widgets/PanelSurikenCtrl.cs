namespace Pivran.Game.NinjaEscape;

/// <summary>The row of throwing stars.</summary>
public sealed class PanelSurikenCtrl : Component
{
    const float TIME_DELAY = 0.2f;

    [Scene] List<SurikenCtrl> surikenCtrls;

    SurikenCtrl correct;

    /// <summary>Deals a row. Too few distractors come more than once; without any, the right star comes alone.</summary>
    public async Task ShowBtnSuriken(string phonic, List<string> distractors, CancellationToken cancel)
    {
        correct = Chance.Pick(surikenCtrls);
        var wrong = Chance.Shuffled(distractors.Except([phonic], WordComparer.ByText));
        var dealt = 0;
        foreach (var star in surikenCtrls.Where(star => star == correct || wrong.Count > 0))
        {
            star.InitBtn(star == correct ? phonic : wrong[dealt++ % wrong.Count], isCorrect: star == correct);
            star.AppearSuriken();
            await Wait.Seconds(TIME_DELAY, cancel);
        }
    }

    public void SetInteractableSuriken(bool isOn) => surikenCtrls.Where(star => star.Owner.ActiveSelf).SetOpen(isOn);

    public void SetPosStartSurikens() => surikenCtrls.ForEach(star => star.SetPosStart());

    /// <summary>Where the star is that carries the phonic in the present row.</summary>
    public SceneObject GetPosSurikenCorrect() => correct.Owner;
}
