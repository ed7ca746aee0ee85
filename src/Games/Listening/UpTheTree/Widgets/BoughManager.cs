namespace Pivran.Game.ZezaDeVovo;

/// <summary>
/// Four boughs that pass down the screen in a ring: the one that has left comes again from above, with new words.
/// </summary>
public sealed class BoughManager : Component
{
    [Scene] TransformController transformController;

    /// <summary>In the order of their roles, which move on with every step.</summary>
    [Scene] List<BoughController> listBough;

    public BoughController BoughCurrent => listBough[0];

    BoughController BoughNext => listBough[1];

    BoughController BoughNextNext => listBough[2];

    BoughController BoughOld => listBough[3];

    TransformController Heights => transformController;

    public void InitBough()
    {
        foreach (var (index, bough) in listBough.Index()) Load(bough, index);
    }

    public void BringFirstBoughs(float seconds)
    {
        Heights.Step(BoughCurrent.Owner, ScrollPoint.Above, ScrollPoint.Centre, seconds);
        BoughCurrent.ShowSigns(seconds);
        Heights.Step(BoughNext.Owner, ScrollPoint.FarAbove, ScrollPoint.TopEdge, seconds);
    }

    /// <summary>Brings the bough with that arrangement to the middle.</summary>
    public async Task MoveNextBough(int arrangement, CancellationToken cancel)
    {
        Load(BoughNextNext, arrangement + 1);

        // Before the first step no bough has been left yet, and the fourth still waits above.
        if (arrangement > 1) Heights.Step(BoughOld.Owner, ScrollPoint.Below);
        Heights.Step(BoughNextNext.Owner, ScrollPoint.Above, ScrollPoint.TopEdge);
        Heights.Step(BoughNext.Owner, ScrollPoint.Centre);
        BoughNext.ShowSigns(TransformController.TIME_MOVE);
        await Heights.Step(BoughCurrent.Owner, ScrollPoint.BottomEdge).Await(cancel);
        listBough = [BoughNext, BoughNextNext, BoughOld, BoughCurrent];
    }

    public void MoveAway()
    {
        Heights.Step(BoughCurrent.Owner, ScrollPoint.Below);
        Heights.Step(BoughOld.Owner, ScrollPoint.Below, TransformController.TIME_MOVE / 2);
    }

    /// <summary>Beyond the last arrangement the bough is hidden.</summary>
    void Load(BoughController bough, int arrangement)
    {
        if (arrangement < transformController.ListMiniTurn.Count)
            bough.SetUpUIListButton(transformController.ListMiniTurn[arrangement]);
        else bough.Owner.SetActive(false);
    }
}
