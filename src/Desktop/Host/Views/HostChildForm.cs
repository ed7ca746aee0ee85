namespace Pivran.Desktop;

/// <summary>Asks a parent for a child's name and age. On the very first start it is the first thing that a family sees.</summary>
public sealed class HostChildForm : HostView
{
    const float ShakeSeconds = 0.4f, ShakeStrength = 12;

    [Scene] Image portrait;
    [Scene] TextField nameField;

    /// <summary>Each is named after its number of years.</summary>
    [Scene] HostChoice[] ages;

    /// <summary>Each is named after its language code.</summary>
    [Scene] HostChoice[] languages;

    [Scene] SceneObject yes, no;

    /// <summary>"OK" with an empty field is a slip, and a child who was added cannot be removed.</summary>
    bool needsName;

    public Child Child { get; private set; }

    public bool WasAccepted { get; private set; }

    /// <param name="isFirst">There is nobody else yet, so the parent also finds the languages here.</param>
    public void Begin(Child child, bool isFirst)
    {
        Child = child;
        needsName = !isFirst && child == Family.Newcomer;
        portrait.Sprite = Catalogue.LoadNow<Sprite>(child.Portrait);
        nameField.Value = child.Name;
        nameField.Submitted += _ => Accept();
        nameField.Focus();
        foreach (var age in ages)
        {
            var years = int.Parse(age.Label = age.Owner.Name);
            age.Offer(() => Child.Age == years, () => Choose(() => Child = Child with { Age = years }));
        }

        foreach (var language in languages)
        {
            language.Owner.SetActive(isFirst);
            language.Offer(() => language.Owner.Name == Family.Language, () => Choose(() => Speak(language.Owner.Name)));
        }

        if (isFirst)
            return;

        yes.GetInChildren<LocalizedText>()!.Localize = "common.ok";
        no.GetInChildren<LocalizedText>()!.Localize = "common.cancel";
    }

    static void Speak(string language)
    {
        Family.Language = language;
        Languages.Select(language);
    }

    /// <summary>The tap has taken the focus, which goes back to the name for the keyboard.</summary>
    void Choose(Action choice)
    {
        choice();
        nameField.Focus();
    }

    /// <summary>A blank name changes nothing, and adds nobody.</summary>
    void Accept()
    {
        if (nameField.Value.Trim() is { Length: > 0 } name)
        {
            Child = Child with { Name = name };
        }
        else if (needsName)
        {
            nameField.Owner.KillTweens();
            nameField.Owner.ShakeSideways(ShakeSeconds, ShakeStrength);
            nameField.Focus();
            return;
        }

        WasAccepted = true;
        Close();
    }
}
