using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

/// <summary>The sets of 4, 6, 8 and 10 cards, of which one is played.</summary>
public sealed class ListCardController : Component
{
    [Scene] List<BEGV05Card> listFourCard, listSixCard, listEightCard, listTenCard;

    /// <summary>In the order of the deal: neighbours carry the same word.</summary>
    List<BEGV05Card> currentCards = [];

    public void SetActiveListCard(int pairs)
    {
        currentCards = pairs switch { 2 => listFourCard, 3 => listSixCard, 4 => listEightCard, _ => listTenCard };
        currentCards.ForEach(card => card.Owner.SetActive(true));
    }

    public void ScaleCards() => currentCards.ForEach(card => card.Owner.Scale = Vector2.One);

    public void EnableCards(bool condition) => currentCards.Where(card => card.IsPlayable).SetOpen(condition);

    public void InitCardsTheme(BEGV05CardTheme theme) => currentCards.ForEach(card => card.SetTheme(theme));

    /// <summary>Deals each word onto two cards, by chance.</summary>
    public void ShuffleData(List<BEGV05WordData> words)
    {
        currentCards = Chance.Shuffled(currentCards);
        foreach (var (index, card) in currentCards.Index()) card.SetContent(words[index / 2]);
    }

    /// <summary>The card for the hint: the partner of one that lies face up alone, else any.</summary>
    public BEGV05Card FindCard()
    {
        var hidden = currentCards.FindAll(card => card.IsPlayable);
        return hidden.Find(card => hidden.Count(other => other.Owner.Name == card.Owner.Name) % 2 == 1)
            ?? hidden.FirstOrDefault() ?? currentCards[0];
    }

    public async Task FlipCards(float seconds, AudioClip sfxFlip, CancellationToken cancel)
    {
        currentCards.ForEach(card => card.Flip(seconds));
        await PlayAudioHelper.PlayAudio(sfxFlip, cancel);
        await Wait.Seconds(seconds, cancel);
    }

    public async Task HideCards(float seconds, CancellationToken cancel)
    {
        await Wait.Seconds(seconds, cancel);
        currentCards.ForEach(card => card.Owner.ScaleTo(0, seconds));
        await Wait.Seconds(seconds, cancel);
    }
}
