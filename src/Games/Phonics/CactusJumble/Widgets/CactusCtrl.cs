namespace Pivran.Game.CactusJumble;

/// <summary>The row of cacti.</summary>
public sealed class CactusCtrl : Component
{
    const float SPACING_X = 50;

    /// <summary>In the order in which they stand.</summary>
    readonly List<CactusItem> lstCactus = [];

    /// <summary>The first is copied for the first piece of the word, and so on.</summary>
    [Scene] List<CactusItem> cactusItemTemplates;

    public int Capacity => cactusItemTemplates.Count;

    /// <summary>Builds a jumbled row in place of the last one.</summary>
    public void SpawnCactusItem(List<Phonic> answerOrder, float timeTxtFadeIn)
    {
        lstCactus.DestroyAll();
        foreach (var (phonic, template) in answerOrder.Zip(cactusItemTemplates))
        {
            var cactus = template.Copy(Owner);
            cactus.Owner.SetActive(true);
            cactus.InitItem(phonic, [.. Enumerable.Range(0, answerOrder.Count).Where(slot => IsSame(answerOrder[slot], phonic))]);
            cactus.TxtBtn.FadeInText(timeTxtFadeIn);
            lstCactus.Add(cactus);
        }

        // Where letters repeat, as in "dad", a jumble can spell the word again.
        var canBeJumbled = answerOrder.Exists(phonic => !IsSame(phonic, answerOrder[0]));
        do ShuffleFromSecondAndRandomizeFirst();
        while (canBeJumbled && GetIdxCactusCorrect() < 0);
        Arrange();
    }

    public void EnableDragCactus(bool isEnable) => lstCactus.SetOpen(isEnable);

    /// <summary>They take no more touches, but keep their colours for the dance.</summary>
    public void Settle()
    {
        EnableDragCactus(false);
        lstCactus.ForEach(cactus => cactus.IsChosen = true);
    }

    /// <summary>Swaps a cactus with the one that it was dropped on. True if that brought it to a slot where it belongs.</summary>
    public bool UpdatePosCactus(CactusItem dropped)
    {
        var target = lstCactus.FindIndex(
            other => other != dropped && DropRule.UnderPivot.Accepts(dropped, other.Owner.Require<DropTarget>()));
        if (target >= 0) SwapDataCactus(lstCactus.IndexOf(dropped), target);
        Arrange();

        if (!dropped.ListIndexCorrect.Contains(target)) return false;
        dropped.SetEffectFireWork();
        return true;
    }

    public string GetCurWord() => string.Concat(lstCactus.Select(cactus => cactus.DataPhonic.Text));

    public List<TextPhonicCtrl> GetListTextPhonic() => lstCactus.ConvertAll(cactus => cactus.TxtBtn);

    public void SetAnimDanceCactus() => lstCactus.ForEach(cactus => cactus.SetAnimDance());

    /// <summary>The leftmost slot whose cactus does not belong there; -1 when the word is spelled.</summary>
    public int GetIdxCactusCorrect() => lstCactus.FindIndex(IsMisplaced);

    public CactusItem GetCactusItem(int idx) => lstCactus[idx];

    /// <summary>The one to swap it with: it stands wrongly in the nearest slot where the other belongs.</summary>
    public CactusItem GetFinishCactusItem(int idx) => lstCactus[idx].ListIndexCorrect.Select(GetCactusItem)
        .Where(IsMisplaced).MinBy(cactus => Math.Abs(lstCactus.IndexOf(cactus) - idx))!;

    /// <summary>Capitals count: in "Dad" the D stands in front.</summary>
    static bool IsSame(Phonic one, Phonic other) => one.Text == other.Text;

    bool IsMisplaced(CactusItem cactus) => !cactus.ListIndexCorrect.Contains(lstCactus.IndexOf(cactus));

    /// <summary>The cactus in front never stays there.</summary>
    void ShuffleFromSecondAndRandomizeFirst()
    {
        if (lstCactus.Count < 2) return;
        for (var end = lstCactus.Count; end > 2; end--) SwapDataCactus(Chance.Range(1, end), end - 1);
        SwapDataCactus(0, Chance.Range(1, lstCactus.Count));
    }

    void SwapDataCactus(int one, int other) => (lstCactus[one], lstCactus[other]) = (lstCactus[other], lstCactus[one]);

    void Arrange()
    {
        lstCactus.ForEach(cactus => cactus.Owner.AnchoredPosition = Vector2.Zero);
        CentredRow.Arrange(lstCactus, SPACING_X);
    }
}
