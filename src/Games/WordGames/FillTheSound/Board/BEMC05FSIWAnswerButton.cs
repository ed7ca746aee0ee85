/*
 * Shows one answer, reacts to a press and plays the effects for right and wrong. The press
 * animation moves the face onto the shadow and back, while the input goes out through
 * BEMC05FSIWHandleData at once. The states decide what the tap means and call the effects.
 */
using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>A block with a sound on it. It answers as soon as it is pressed.</summary>
public sealed class BEMC05FSIWAnswerButton : Touchable, IPressHandler
{
    const float clickAnimationDuration = 0.15f, ShakeSeconds = 0.25f, ShakeDecay = 0.05f;

    [Scene] BEMC05FSIWText textContent;
    [Scene] Image shadow, content;
    [Scene] SkeletonGraphic firework;

    public BEMC05FSIWPAnswer DataAnswer { get; private set; }
    public CanvasGroup Group => Owner.Require<CanvasGroup>();

    public void InitData(BEMC05FSIWPAnswer answer)
    {
        DataAnswer = answer;
        InitData(answer.text);
    }

    /// <summary>
    /// Leaves DataAnswer as it was, for a block that only shows text.
    /// </summary>
    public void InitData(string text)
    {
        Owner.Name = $"Answer '{text}'";
        textContent.InitData(text);
        // The text must be set first, because the width is taken from the label: a label of 30
        // gives the minimum of 80, one of 60 gives 95.
        Owner.Width = WidthAround(textContent);
    }

    public void SetColor(BEMC05FSIWColor color)
    {
        shadow.Color = color.shadow;
        content.Color = color.background;
    }

    /// <summary>Makes the block flat.</summary>
    public void ResetShadowFade() => shadow.Owner.LocalPosition = Vector2.Zero;

    /// <summary>
    /// The jolt grows with the block: a height of 100 gives 10.
    /// </summary>
    public Tween PlayEffectWrong() => Owner.Jolt(ShakeSeconds, Owner.Height / 10, ShakeDecay);

    public async Task PlayFirework(string animation, CancellationToken cancel)
    {
        firework.Owner.SetActive(true);
        await firework.Perform(animation, cancel);
        firework.Owner.SetActive(false);
    }

    public void OnPress(PointerEvent pointer)
    {
        if (!IsOpen) return;
        var face = content.Owner;
        Owner.MoveToFront();
        // A second press may come while the face is still moving, so it is put back before the 0.3
        // seconds of movement start.
        face.LocalPosition = Vector2.Zero;
        new Sequence()
            .Then(face.MoveLocalTo(shadow.Owner.LocalPosition, clickAnimationDuration))
            .Then(face.MoveLocalTo(Vector2.Zero, clickAnimationDuration))
            .For(face);
        // Sent without waiting for the animation, so the state can change while the face still
        // moves.
        TriggerStateInput(BEMC05FSIWUserInput.ClickAnswer, Owner);
    }
}
