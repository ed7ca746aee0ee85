namespace Pivran.Game.VADiz;

/// <summary>The big television that shows the title.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class TelevisionController : Component
{
    const float FadeSeconds = 0.5f;

    public async Task FadeOut(CancellationToken cancel)
    {
        await Owner.Require<CanvasGroup>().FadeTo(0, FadeSeconds).Await(cancel);
        Owner.SetActive(false);
    }
}
