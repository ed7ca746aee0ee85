using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.FireFighter;

/// <summary>One fire. Its flame shrinks under the jet; the area that counts as a hit keeps its size.</summary>
public sealed class FireCtrl : Component
{
    /// <summary>What the flame loses in a second.</summary>
    const float REDUCE_SCALE = 1;

    const float SmallestScale = 0.1f;

    [Scene] DataConfig dataConfig;
    [Scene] SkeletonGraphic iconFire;
    [Scene] ParticleEffect smoke, steam;

    Vector2 scaleDefalut;
    string contentWord = "";
    AudioClip? audioClipWord;

    public bool IsClear { get; private set; }

    public void InitFire(string content, AudioClip? audio)
    {
        contentWord = content;
        audioClipWord = audio;
        IsClear = false;
        iconFire.Owner.SetActive(true);
        iconFire.Owner.Scale = scaleDefalut;
        iconFire.Act("idle");
        smoke.Play();
    }

    /// <summary>One frame of spraying.</summary>
    public void PutOutTheFire(TextWordCtrl words)
    {
        if (iconFire.CurrentAnimation != "wet") iconFire.Act("wet");
        iconFire.Owner.Scale -= new Vector2(REDUCE_SCALE * Clock.Delta);
        if (iconFire.Owner.Scale.X >= SmallestScale) return;

        IsClear = true;
        iconFire.Owner.SetActive(false);
        smoke.Stop();
        steam.Play();
        SayWord(words, DestroyToken).Forget();
        PlayAudioHelper.PlayAudio(dataConfig.Audio.SfxPullOutFire);
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.StopSoundFire));
    }

    protected override void OnWake() => scaleDefalut = iconFire.Owner.Scale;

    async Task SayWord(TextWordCtrl words, CancellationToken cancel)
    {
        var label = words.CloneTxtWord(Owner.Position, contentWord);
        label.MoveText();
        await PlayAudioHelper.PlayAudio(audioClipWord, cancel);
        label.Owner.Destroy();
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.FinishPullOutFire));
    }
}
