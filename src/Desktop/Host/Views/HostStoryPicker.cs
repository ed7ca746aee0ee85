namespace Pivran.Desktop;

public sealed record StoryWish(string Hero, string Place);

/// <summary>The child picks a hero and a place for a new story.</summary>
public sealed class HostStoryPicker : HostView
{
    /// <summary>Each is named as the library's stories name it.</summary>
    [Scene] HostChoice[] heroes, places;

    [Scene] CanvasGroup make;
    [Scene] AudioSource narrator;
    [Scene] AudioClip heroQuestion, placeQuestion, invitation;

    HostChoice? hero, place;

    /// <summary>None if the picker was closed without a story.</summary>
    public StoryWish? Wish { get; private set; }

    public void Begin()
    {
        foreach (var card in heroes)
            card.Offer(() => card == hero, () => PickHero(card));
        foreach (var card in places)
            card.Offer(() => card == place, () => PickPlace(card));
        AskForWhatIsMissing();
    }

    void PickHero(HostChoice card)
    {
        hero = card;
        card.Owner.GetInChildren<SkeletonGraphic>()!.Act("correct");
        AskForWhatIsMissing();
    }

    void PickPlace(HostChoice card)
    {
        place = card;
        AskForWhatIsMissing();
    }

    void AskForWhatIsMissing()
    {
        make.Interactable = hero is not null && place is not null;
        make.Alpha = make.Interactable ? 1 : 0.35f;
        var question = hero is null ? heroQuestion : place is null ? placeQuestion : invitation;
        if (question == narrator.Clip)
            return;

        narrator.Clip = question;
        narrator.Play();
    }

    void Make()
    {
        Wish = new(hero!.Owner.Name, place!.Owner.Name);
        Close();
    }
}
