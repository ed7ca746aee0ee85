using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The hand that carries a ghost of a tube to its gap. It stays away from a child who scrolls.</summary>
public sealed class BEPS01RFSGuiding : Component
{
    const float GhostAlpha = 0.5f, CarrySeconds = 1;

    readonly Interruptible hint = new();

    DragIdleTimer? idle;

    [Scene] PictureHand hand;
    [Scene] SceneObject buttonSKip;
    [Scene] ScrollInput scroll;

    public void StartGuiding(BEPS01RFSTubeItem tube, BEPS01RFSGuidingConfig config)
    {
        if (scroll.IsScrolling) return;
        ResetGuiding();
        idle ??= new(config.secondWaitStartGuiding);
        hint.Run(Guide, DestroyToken).Forget();

        async Task Guide(CancellationToken cancel)
        {
            while (true)
            {
                await idle.Due(cancel);
                if (scroll.IsScrolling) continue;
                await scroll.Reveal(tube.Gap.Owner, cancel);
                var ghost = Ghost.Of(tube.Owner, behind: hand.Owner);
                try
                {
                    await Demonstrate(ghost, tube.Gap.Owner, config, cancel);
                }
                finally
                {
                    ghost.Destroy();
                }
            }
        }
    }

    public void ResetGuiding()
    {
        SoundManager.Instance.StopFx();
        hint.Stop();
        hand.Hide();
        buttonSKip.SetActive(false);
    }

    async Task Demonstrate(SceneObject ghost, SceneObject gap, BEPS01RFSGuidingConfig config, CancellationToken cancel)
    {
        var beat = config.secondDelay;
        var veil = ghost.Require<CanvasGroup>();
        buttonSKip.SetActive(true);
        hand.PointAt(ghost.Position);
        hand.FadeTo(1, 1.5f * beat);
        veil.Alpha = 0;
        PlayAlone(config.sfxAppear);
        await Wait.Seconds(2 * beat, cancel);

        PlayAlone(config.sfxClick);
        hand.Press(true);
        await Wait.Seconds(beat, cancel);
        veil.Alpha = GhostAlpha; // not before: it would blur the word on which it lies
        await hand.Drag(ghost, gap.Position, CarrySeconds, Ease.InOutQuad).Await(cancel);
        await Wait.Seconds(beat, cancel);

        PlayAlone(config.sfxUnClick);
        hand.Press(false);
        await Wait.Seconds(beat, cancel);
        veil.FadeTo(0, 2 * beat).Eased(Ease.Linear);
        await hand.FadeTo(0, 2 * beat).Await(cancel);
        buttonSKip.SetActive(false);
    }
}
