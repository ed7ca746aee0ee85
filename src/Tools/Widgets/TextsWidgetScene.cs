using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>Three scripts whose words light up under the finger, and a heading whose letters ride a wave.</summary>
public sealed class TextsWidgetScene : WidgetScene, IClickHandler
{
    [Scene] Text wave;
    [Scene] Color lit;
    [Scene] AudioClip sound;

    public void OnClick(PointerEvent pointer)
    {
        if (pointer.Under?.Get<Text>() is not { Words.Count: > 0 } text) return;
        var nearest = text.NearestCharacter(pointer.Position);
        var word = text.Words.LastOrDefault(word => word.First <= nearest, text.Words[0]);
        text.ForceLayout();
        text.SetRangeColor(word.First, word.Last, lit);
        PlayAudioHelper.PlayAudio(sound);
        ZurDoes("tap1");
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < wave.Characters.Count; i++)
            wave.Characters[i].SetOffset(new(0, 10 * (float)Math.Sin(Clock.Time * 4 - i * 0.5)));
        wave.PushCharacters();
    }
}
