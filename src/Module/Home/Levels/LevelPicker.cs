using Pivran.Support;

namespace Pivran.Manager.Home;

/// <summary>What all level popups do alike: a row of level buttons, and a choice that is reported and then closes them.</summary>
public abstract class LevelPicker : PopupBase
{
    protected const int AllLevels = 0;

    /// <summary>Long enough for the child to see the mark move.</summary>
    const float SecondsBeforeClosing = 0.3f;

    [Scene] SceneObject levelsContainer;
    [Scene] RowLayout levelsLayoutGroup;

    protected List<LevelSelectionButton> LevelButtons { get; } = [];

    protected LevelSelectionPopupData Choices { get; private set; }

    protected abstract string NameInLog { get; }

    /// <summary>A popup that has nothing to offer closes at once.</summary>
    protected bool ReadChoices(string key)
    {
        if (GetData<LevelSelectionPopupData>(key) is { Stages.Count: > 0 } choices)
        {
            Choices = choices;
            return true;
        }

        DebugPivran.LogError(() => $"{NameInLog} was opened without levels");
        Close();
        return false;
    }

    protected void ShowLevels(List<LevelInfo> levels, LevelSelectionButton template, Action<LevelInfo> onClick)
    {
        levelsLayoutGroup.Enabled = true;
        LevelButtons.ForEach(button => button.Owner.Destroy());
        LevelButtons.Clear();
        foreach (var level in levels)
        {
            level.IsCurrentlySelected = false;
            level.ModuleType = Choices.ModuleType;
            var button = template.Copy(levelsContainer);
            button.Owner.Name = $"Level {level.Level}";
            button.Initialize(level, onClick);
            LevelButtons.Add(button);
        }

        StartRoutine(DisableLayoutGroupAfterFrame(levelsLayoutGroup));
    }

    /// <summary>Tells the handler, if there is a level to tell, and closes soon.</summary>
    protected void Finish(LevelInfo? level)
    {
        StartRoutine(CloseSoon());
        if (level is null)
            return;

        if (GetData<ILevelSelectionHandler>("Handler") is { } handler)
            handler.OnLevelSelected(level);
        else
            DebugPivran.LogError(() => $"{NameInLog} was opened without an ILevelSelectionHandler");
    }

    protected static IEnumerator<Yield> DisableLayoutGroupAfterFrame(RowLayout group)
    {
        yield return Yield.EndOfFrame;
        group.Enabled = false;
    }

    // A routine ends with its popup, so that of a second tap cannot close the next one.
    IEnumerator<Yield> CloseSoon()
    {
        yield return Yield.Seconds(SecondsBeforeClosing);
        Close();
    }
}
