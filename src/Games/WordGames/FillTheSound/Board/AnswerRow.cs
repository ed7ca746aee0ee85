/*
 * Makes, spaces and removes the answer buttons of a turn. Build adds to AnswersList, so Clear must
 * come before the next Build, or old buttons would count in the spacing.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The answer buttons of a turn. They stand closer together when there are many.</summary>
public sealed class AnswerRow : Component
{
    const float WidestGap = 90;

    [Scene] BEMC05FSIWAnswerButton buttonAnswer;

    public List<BEMC05FSIWAnswerButton> AnswersList { get; } = [];

    /// <summary>They have no size until they pop up.</summary>
    public void Build(List<BEMC05FSIWPAnswer> answers, BEMC05FSIWColor color)
    {
        foreach (var answer in answers)
        {
            var button = NewButton(answer.text, color);
            button.DataAnswer = answer;
            button.Owner.Scale = Vector2.Zero;
            AnswersList.Add(button);
        }

        var spare = Owner.Width - AnswersList.Sum(button => button.Owner.Width);
        // In a row 1000 wide, four buttons of 220 leave 120, a gap of 30. Four of 100 would get
        // 150 and are held to 90, and buttons wider than the row get 0.
        CentredRow.Arrange(AnswersList, Math.Clamp(spare / answers.Count, 0, WidestGap));
    }

    /// <summary>
    /// The button is shown at full size and is not in AnswersList; Build adds its own.
    /// </summary>
    public BEMC05FSIWAnswerButton NewButton(string text, BEMC05FSIWColor color)
    {
        var button = BEMC05FSIWHandleData.SpawnItem(buttonAnswer, Owner);
        button.InitData(text);
        button.SetColor(color);
        return button;
    }

    public void Clear()
    {
        AnswersList.Clear();
        Owner.DestroyAllChildren();
    }
}
