namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>A sentence as a row of tubes over their gaps. Empty tubes pad a short one to the width of the screen.</summary>
public sealed class FuelLine : Component
{
    const float MAX_SIZE_LAYOUT = 1998, SIZE_SHORT = 222, SIZE_LONG = 444;
    const float SlideSeconds = 1.5f, LiftSeconds = 0.75f, GatherSeconds = 1, WordGap = 24, LargestFont = 80;
    const int ShortestLongWord = 6, FewestWordsToScroll = 9, UpperPoints = 3, LowerPoints = 4;

    [Scene] BEPS01RFSTubeItem tubeItemLong, tubeItemShort;
    [Scene] BEPS01RFSDashBoxItem dashBoxItem;
    [Scene] SceneObject layoutTube, layoutDashBox, parentTubeOutside, transformPlaceText;
    [Scene] SceneObject pointMoveTube, pointResetTube, pointDownSpaceStation;
    [Scene] List<SceneObject> pointsRandom;

    /// <summary>The scales at which a row of the usual width fits the screen, of a row that scrolls, and of one that fills its shaft.</summary>
    [Scene] float usualScale, scrollingScale, largestScale;

    BEPS01RFSConfigSO config;

    /// <summary>Those with words, in the order of the sentence.</summary>
    public List<BEPS01RFSTubeItem> TubeItems { get; } = [];

    public bool IsScrollable => TubeItems.Count >= FewestWordsToScroll && Owner.Width > MAX_SIZE_LAYOUT;

    /// <summary>Half of what reaches beyond the screen, in world units.</summary>
    float Overhang => IsScrollable
        ? (Owner.WorldBounds.Width - Owner.Parent!.DirectionToWorld(new(usualScale * MAX_SIZE_LAYOUT, 0)).X) / 2
        : 0;

    /// <summary>Between the outer edges of the first word's tube and the last one's.</summary>
    float MiddleOfWords
    {
        get
        {
            var (first, last) = (TubeItems[0].Owner, TubeItems[^1].Owner);
            return (first.LocalPosition.X - first.Width / 2 + last.LocalPosition.X + last.Width / 2) / 2;
        }
    }

    /// <summary>The words fill the screen. Empty tubes may reach beyond it.</summary>
    float ScaleForWords => Math.Min(largestScale, usualScale * MAX_SIZE_LAYOUT / TubeItems.Sum(tube => tube.Owner.Width));

    /// <summary>Up to that many by chance, no two of them with words that sound the same.</summary>
    public static List<BEPS01RFSTubeItem> RandomSelectItems(List<BEPS01RFSTubeItem> tubes, int maxItem) =>
    [
        .. Chance.Shuffled(tubes).Where(tube => tube.TubeData.text != "")
            .DistinctBy(tube => tube.TubeData.text, WordComparer.ByText).Take(maxItem),
    ];

    public void Build(BEPS01RFSConversationData turn, BEPS01RFSConfigSO settings, BEPS01RFSGuiding guiding)
    {
        config = settings;
        foreach (var (index, word) in turn.Reading.Words.Index())
        {
            var data = new BEPS01RFSTubeData(index, word.Word, turn.audioWords.ElementAtOrDefault(index));
            TubeItems.Add(NewTube(word.Word.Length >= ShortestLongWord, data, guiding));
        }

        var row = AddItemsSymmetrically(guiding);
        CentredRow.Arrange(row, gap: 0);
        TubeItems.ForEach(tube => tube.Gap = NewGap(tube));
        TubeItems.ConvertAll(tube => tube.Text).ShareSmallestSize(LargestFont);

        Owner.Width = row.Sum(tube => tube.Owner.Width);
        layoutTube.LocalPosition = layoutDashBox.LocalPosition = new(IsScrollable ? 0 : -MiddleOfWords, 0);
        Owner.Scale = new(IsScrollable ? scrollingScale : ScaleForWords);
        Owner.Position = pointResetTube.Position - new Vector2(Overhang, 0);
    }

    public Tween SlideIn() => Owner.MoveXTo(pointMoveTube.Position.X + Overhang, SlideSeconds).Eased(Ease.InOutQuad);

    public async Task SlideOut(CancellationToken cancel)
    {
        var away = new Vector2(pointResetTube.Position.X, pointDownSpaceStation.Position.Y);
        Owner.KillTweens();
        await Owner.MoveTo(away, SlideSeconds).Eased(Ease.InOutQuad).Await(cancel);
        ClearDataTurn();
    }

    public Task Lift(int count, CancellationToken cancel)
    {
        var chosen = RandomSelectItems(TubeItems, count);
        var gaps = TubeItems.FindAll(chosen.Contains).ConvertAll(tube => tube.Gap);
        gaps.ForEach(gap => gap.Owner.SetActive(true));
        return Task.WhenAll(chosen.Zip(Chance.Shuffled(GetRandomPoints(count)), (tube, point) =>
        {
            tube.Drift(gaps, parentTubeOutside, point.Position);
            return tube.ReturnHome(LiftSeconds, cancel, Ease.OutBack);
        }));
    }

    /// <summary>A tube whose drop is still being played out stays closed.</summary>
    public void EnableTubes(bool isEnable)
    {
        foreach (var tube in TubeItems.Where(tube => !tube.IsJudged)) tube.IsOpen = tube.TakesTaps = isEnable;
    }

    /// <summary>No other word can be tapped until the tubes are enabled again, but what is adrift can be dragged.</summary>
    public void ListenTo(BEPS01RFSTubeItem speaking)
    {
        TubeItems.ForEach(tube => tube.TakesTaps = false);
        TubeItems.Where(tube => !tube.IsDragObject).SetOpen(false);
        speaking.IsChosen = true;
    }

    public void Retire()
    {
        EnableTubes(false);
        TubeItems.ForEach(tube => tube.IsChosen = true);
    }

    /// <summary>The words leave their tubes and form a printed sentence on the display, which does not scroll.</summary>
    public Task GatherWords(CancellationToken cancel)
    {
        TubeItems.ForEach(tube => tube.ReleaseWord(transformPlaceText));
        var words = TubeItems.ConvertAll(tube => tube.Text);
        var widths = words.ConvertAll(word => word.PreferredWidth);
        var scale = Math.Min(1, transformPlaceText.Width / widths.Sum(width => width + WordGap));
        words.ForEach(word => word.Owner.ScaleTo(scale, GatherSeconds));
        return Task.WhenAll(words.Zip(CentredRow.Places(widths, WordGap), (word, x) =>
            word.Owner.MoveLocalTo(new(scale * x, 0), GatherSeconds).Eased(Ease.InOutCubic).Await(cancel)));
    }

    public void FadeWords() => TubeItems.ForEach(tube => tube.SetColorText(config.tubeConfig.textFade));

    void ClearDataTurn()
    {
        TubeItems.Clear();
        transformPlaceText.DestroyAllChildren();
        layoutTube.DestroyAllChildren();
        layoutDashBox.DestroyAllChildren();
    }

    /// <summary>One of the upper points, one of the lower ones, and then any.</summary>
    List<SceneObject> GetRandomPoints(int count)
    {
        SceneObject[] spread =
            [Chance.Pick(pointsRandom[..UpperPoints]), Chance.Pick(pointsRandom.Slice(UpperPoints, LowerPoints))];
        return [.. spread, .. Chance.Shuffled(pointsRandom.Except(spread)).Take(count - spread.Length)];
    }

    /// <summary>Pairs at both ends, long ones first, and a single one at the left for what room is left.</summary>
    List<BEPS01RFSTubeItem> AddItemsSymmetrically(BEPS01RFSGuiding guiding)
    {
        var row = TubeItems.ToList();
        var room = MAX_SIZE_LAYOUT - row.Sum(tube => tube.Owner.Width);
        DebugPivran.Log(() => $"remainingWidth: {room}");
        while (room >= 2 * SIZE_SHORT)
        {
            var isLong = room >= 2 * SIZE_LONG;
            AddItemAtBothEnds(isLong);
            room -= 2 * (isLong ? SIZE_LONG : SIZE_SHORT);
        }

        if (room > 0) AddSingleItem();
        return row;

        void AddItemAtBothEnds(bool isLong) => row = [Filler(isLong), .. row, Filler(isLong)];

        void AddSingleItem() => row.Insert(0, Filler(isLong: false));

        BEPS01RFSTubeItem Filler(bool isLong) => NewTube(isLong, new(-1, "", null), guiding);
    }

    BEPS01RFSTubeItem NewTube(bool isLong, BEPS01RFSTubeData data, BEPS01RFSGuiding guiding)
    {
        var tube = (isLong ? tubeItemLong : tubeItemShort).Copy(layoutTube);
        tube.Owner.SetActive(true);
        tube.InitData(data, config, guiding);
        return tube;
    }

    BEPS01RFSDashBoxItem NewGap(BEPS01RFSTubeItem tube)
    {
        var gap = dashBoxItem.Copy(layoutDashBox);
        gap.InitData(tube.Owner, isLong: tube.Owner.Width >= SIZE_LONG);
        return gap;
    }
}
