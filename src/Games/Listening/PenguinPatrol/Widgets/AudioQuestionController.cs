using Pivran.Game.Helper;

namespace Pivran.Game.ZaradorIvovez;

/// <summary>
/// Keeps the word of the turn. It is the speaker that the monster wears, which says the word again. A tap on it hardly moves him,
/// since it lies at his centre.
/// </summary>
public sealed class AudioQuestionController : GameButton
{
    readonly SpokenPrompt prompt = new();

    public AudioClip? AudioQuestion { get; set; }

    /// <summary>Does nothing while the word is still being said.</summary>
    public Task Say(CancellationToken cancel) => prompt.Say([AudioQuestion], cancel);

    protected override void OnClick() => Say(DestroyToken).Forget();
}
