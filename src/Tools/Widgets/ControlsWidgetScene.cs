namespace Pivran.Tools.Widgets;

/// <summary>A pet that is chosen, named and sized with a dropdown, a text field, a slider and a toggle.</summary>
public sealed class ControlsWidgetScene : WidgetScene
{
    [Scene] TextField petName;
    [Scene] Dropdown kind;
    [Scene] Slider petSize;
    [Scene] Toggle sunshine;
    [Scene] List<Sprite> pictures;
    [Scene] Image pet, sun;
    [Scene] Text greeting;

    protected override void OnStart()
    {
        petName.Changed += _ => ShowPet();
        petName.Submitted += _ => Celebrate(pet.Owner);
        kind.ValueChanged += _ => ShowPet();
        petSize.ValueChanged += size => pet.Owner.Scale = new(size);
        sunshine.ValueChanged += shines => sun.Owner.ScaleTo(shines ? 1 : 0, 0.3f);
        ShowPet();
    }

    void ShowPet()
    {
        pet.Sprite = pictures[kind.Value];
        greeting.Value = $"Hello, {(petName.Value.Length > 0 ? petName.Value : kind.Options[kind.Value])}!";
    }
}
