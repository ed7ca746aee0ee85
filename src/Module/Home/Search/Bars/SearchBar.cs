namespace Pivran.Manager.Home;

/// <summary>A field for a search term, with a button that clears it and an outline while it is selected.</summary>
public abstract class SearchBarBase : Component
{
    [Scene] TextField searchInputField;
    [Scene] Button clearSearchButton;
    [Scene] SceneObject searchBarOutline;
    [Scene] Image searchIcon;
    [Scene] float selectedIconAlpha = 1;
    [Scene] float deselectedIconAlpha = 0.7f;

    bool awaitsTyping;

    public event Action<string>? OnInputSelected;
    public event Action<string>? OnInputValueChanged;

    /// <summary>The Enter key submits a blank text too; <see cref="SubmitCurrentSearch"/> does not.</summary>
    public event Action<string>? OnInputSubmitted;

    public event Action? OnClearButtonClicked;

    public string GetCurrentText() => searchInputField.Value;

    public void SetInputText(string? text, bool notify)
    {
        if (notify)
            searchInputField.Value = text ?? "";
        else
            searchInputField.SetSilently(text);
        UpdateClearButtonVisibility(!string.IsNullOrEmpty(text));
    }

    public void SetSearchText(string? text) => SetInputText(text, notify: false);

    public void ClearInputText() => SetInputText("", notify: true);

    public void ActivateInputField() => searchInputField.Focus();

    /// <summary>
    /// Takes the focus, but is selected only by the first letter or tap, so that the screen stays free for who does not type.
    /// </summary>
    public void AwaitTyping()
    {
        if (!Device.HasKeyboard || searchInputField.HasFocus)
            return;

        awaitsTyping = true;
        ActivateInputField();
    }

    /// <summary>The selection passes through the fallback, and ends on nothing.</summary>
    public void ForceDeselection(Button? fallback)
    {
        if (fallback is null || !searchInputField.HasFocus)
            return;

        InputFocus.MoveTo(fallback);
        InputFocus.MoveTo(null);
    }

    public void SubmitCurrentSearch()
    {
        if (!string.IsNullOrWhiteSpace(GetCurrentText()))
            OnInputSubmitted?.Invoke(GetCurrentText());
    }

    public void UpdateClearButtonVisibility(bool visible) => clearSearchButton.Owner.SetActive(visible);

    public void ChangeSearchIconColor(bool selected) => searchIcon.Alpha = selected ? selectedIconAlpha : deselectedIconAlpha;

    protected override void OnWake()
    {
        searchInputField.Selected += HandleSelected;
        searchInputField.Deselected += HandleDeselected;
        searchInputField.Pressed += SelectAfterWaiting;
        searchInputField.Changed += HandleChanged;
        searchInputField.Submitted += HandleSubmitted;
        clearSearchButton.Clicked += HandleClear;
        ShowSelection(false);
        UpdateClearButtonVisibility(GetCurrentText() != "");
    }

    void ShowSelection(bool selected)
    {
        searchBarOutline.SetActive(selected);
        ChangeSearchIconColor(selected);
    }

    void HandleSelected(string text)
    {
        ShowSelection(true);
        if (!awaitsTyping)
            OnInputSelected?.Invoke(text);
    }

    void HandleDeselected(string text)
    {
        awaitsTyping = false;
        ShowSelection(false);
    }

    void SelectAfterWaiting()
    {
        if (!awaitsTyping)
            return;

        awaitsTyping = false;
        OnInputSelected?.Invoke(GetCurrentText());
    }

    void HandleChanged(string text)
    {
        UpdateClearButtonVisibility(text != "");
        SelectAfterWaiting();
        OnInputValueChanged?.Invoke(text);
    }

    /// <summary>Giving up the focus puts a touch screen's keyboard away, and lets the next tap select the field anew.</summary>
    void HandleSubmitted(string text)
    {
        InputFocus.MoveTo(null);
        OnInputSubmitted?.Invoke(text);
    }

    void HandleClear()
    {
        ClearInputText();
        ActivateInputField();
        OnClearButtonClicked?.Invoke();
    }
}

/// <summary>The bar of the search screens.</summary>
public sealed class SearchBar : SearchBarBase;

/// <summary>The bar of the homes' see-all lists.</summary>
public sealed class SearchBarV2 : SearchBarBase;
