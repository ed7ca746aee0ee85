namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>The row of places, and the owls of a turn. Word, owl and place belong together by their order.</summary>
public sealed class Perch : Component
{
    const int Looks = 7;

    /// <summary>The owls' heads still stay below the picture.</summary>
    const float LargestScale = 1.2f;

    const float RowWidth = 1880, SmallestGap = 12, LargestGap = 24;

    /// <summary>How far apart the places are that the sentence does not need.</summary>
    const float SparePlace = 186;

    /// <summary>Where the branch ends, from the middle of the screen.</summary>
    const float BranchEnd = 8.6f;

    static readonly Color ReadWord = Color.Parse("#ffe000");

    [Scene] List<BEPS02OwlDrag> listOwlConfig;
    [Scene] List<BEPS02WoodenItem> listAllLandingPoint;

    BEPS02OwlConfig owlConfig;

    public List<BEPS02OwlDrag> ListOwls { get; private set; } = [];

    public List<BEPS02WoodenItem> ListWoodens => ListOwls.ConvertAll(owl => owl.Place);

    public List<BEPS02ShadowOwl> ListShadowOwls => ListOwls.ConvertAll(owl => owl.Place.Shadow);

    public bool IsBusy => ListOwls.Exists(owl => owl.IsPlaying);

    /// <summary>The sentence gets the places in the middle.</summary>
    public void CallOwls(List<WordData> words, BEPS02OwlConfig config, BEPS02FlyingOwlsDragConfig dragConfig)
    {
        owlConfig = config;
        ListOwls = listOwlConfig[..words.Count];
        var first = (listAllLandingPoint.Count - words.Count) / 2;
        foreach (var (index, owl) in ListOwls.Index())
        {
            owl.Owner.Name = $"Owl_{index}";
            owl.Owner.SetActive(true);
            owl.InitData(words[index], listAllLandingPoint[first + index], index % Looks + 1, config, dragConfig);
        }

        Spread(first);
        listAllLandingPoint.ForEach(place => place.SetColor(config.colorDisable));
    }

    /// <summary>Those that the child must bring back, also when they are back.</summary>
    public List<BEPS02OwlDrag> GetListOwlJumpDown() => ListOwls.FindAll(owl => owl.DataOwl.IsJumpDown);

    /// <summary>Colours the sentence's places, and gives those that take a drop.</summary>
    public List<BEPS02ShadowOwl> OpenPlaces()
    {
        ListWoodens.ForEach(place => place.SetColor(owlConfig.colorNormal));
        var gaps = GetListOwlJumpDown().ConvertAll(owl => owl.Place.Shadow);
        gaps.ForEach(gap => gap.Open());
        return gaps;
    }

    /// <summary>Two stray owls with the same word may change places.</summary>
    public void LetSitAt(BEPS02OwlDrag owl, BEPS02ShadowOwl gap)
    {
        var (here, there) = (ListOwls.IndexOf(owl), ListOwls.FindIndex(other => other.Place.Shadow == gap));
        var twin = ListOwls[there];
        if (!twin.IsDragObject || twin.DataOwl.Text != owl.DataOwl.Text) return;
        (owl.Place, twin.Place) = (twin.Place, owl.Place);
        (ListOwls[here], ListOwls[there]) = (twin, owl);
    }

    /// <summary>Busy owls stay as they are.</summary>
    public void EnableOwls(bool isEnable) => ListOwls.Where(owl => !owl.IsPlaying).SetOpen(isEnable);

    public void FadeShadowOwls() => ListShadowOwls.ForEach(shadow => shadow.Fade());

    /// <summary>Each place lights up while its word is spoken, and so does the word of an owl that sits there.</summary>
    public Task LightUp(TimedSentence sentence, CancellationToken cancel) => sentence.LightUp((index, isLit) =>
    {
        if (ListOwls.ElementAtOrDefault(index) is not { } owl) return;
        owl.Label.Value = isLit && !owl.IsDragObject ? TimedSentence.Tinted(owl.DataOwl.Text, ReadWord) : owl.DataOwl.Text;
        owl.Place.SetColor(isLit ? owlConfig.colorSync : owlConfig.colorNormal);
    }, cancel);

    /// <summary>Gives each owl as much of the branch as its sign needs. Few owls, or short words, are larger.</summary>
    void Spread(int first)
    {
        var widths = ListOwls.ConvertAll(owl => owl.Owner.Width);
        Owner.Scale = new(Math.Min(LargestScale, RowWidth / (widths.Sum() + SmallestGap * widths.Count)));
        var spare = RowWidth / Owner.Scale.X - widths.Sum();
        var middles = CentredRow.Places(widths, gap: Math.Min(LargestGap, spare / widths.Count));
        foreach (var (index, place) in listAllLandingPoint.Index())
        {
            var word = index - first;
            var nearest = Math.Clamp(word, 0, widths.Count - 1);
            var x = middles[nearest] + (word - nearest) * SparePlace;
            place.Owner.LocalPosition = place.Owner.LocalPosition with { X = x };
            place.Owner.SetActive(Math.Abs(place.Owner.Position.X) < BranchEnd);
        }
    }
}
