/*
 * Wires a voice and the inherited Celebrate to the animal buttons at start, while TurnKey toggles
 * one further button together with its padlock and label.
 */
using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>Buttons that shrink under the finger and speak, and one that another switches on and off.</summary>
public sealed class ButtonsWidgetScene : WidgetScene
{
    [Scene] List<Button> animals;
    [Scene] List<AudioClip> voices;
    [Scene] Button lockedAnimal;
    [Scene] SceneObject padlock;
    [Scene] Text keyLabel;
    [Scene] AudioClip sound;

    protected override void OnStart()
    {
        // Pairs by position and stops at the shorter list, so an animal without a voice gets no
        // handler.
        foreach (var (animal, voice) in animals.Zip(voices))
            animal.Clicked += () =>
            {
                PlayAudioHelper.PlayAudio(voice, isShareAudioSource: true);
                Celebrate(animal.Owner);
            };
    }

    void TurnKey()
    {
        // Holds the new state: a locked lion becomes open, and the label then offers to lock it.
        var open = lockedAnimal.Interactable = !lockedAnimal.Interactable;
        padlock.SetActive(!open);
        keyLabel.Value = open ? "Lock the lion" : "Unlock the lion";
        PlayAudioHelper.PlayAudio(sound);
    }
}
