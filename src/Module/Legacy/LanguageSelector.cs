namespace Pivran.Localization.SmartString;

/// <summary>Lists the languages in a dropdown and selects the chosen one.</summary>
public sealed class LanguageSelector : Component
{
    [Scene] public Dropdown languageDropdown;

    protected override void OnStart()
    {
        var locales = Languages.Locales.ToList();
        languageDropdown.Options = [.. locales.Select(locale => locale.Name)];
        languageDropdown.Value = Math.Max(0, locales.IndexOf(Languages.Selected));

        // Only now, or setting the value would count as a choice.
        languageDropdown.ValueChanged += OnDropdownValueChanged;
    }

    protected override void OnDestroy() => languageDropdown.ValueChanged -= OnDropdownValueChanged;

    void OnDropdownValueChanged(int index) => Languages.Select(Languages.Locales[index].Code);
}
