namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08CheckStateData(BERV08Firefly Firefly, BERV08Jars Jar);

public sealed record BERV08CheckStateDependency(BERV08Stars Stars, BERV08DataHandle DataHandle);

/// <summary>Counts a drop on a jar, once its animation is over.</summary>
public sealed class BERV08CheckState : GameState<BERV08CheckStateDependency, BERV08CheckStateData>
{
    /// <summary>It runs on across right drops and turns.</summary>
    readonly WrongCount countWrong = new(untilHelp: 3);

    int countCorrect;

    protected override Task Visit(BERV08CheckStateData data, CancellationToken visit)
    {
        var (firefly, jar) = data;
        if (jar.Takes(firefly)) CountCatch(firefly);
        else CountMiss(firefly);
        return Task.CompletedTask;
    }

    void CountCatch(BERV08Firefly firefly)
    {
        Raise(new BERV08Event(BERV08StateEvent.CHOOSE_CORRECT, (firefly.Word, true)));
        if (++countCorrect >= Scene.Stars.NumberStarActive)
        {
            countCorrect = 0;
            Raise(new BERV08Event(BERV08StateEvent.NEXT_STATE_START));
            return;
        }

        var toShow = Scene.DataHandle.GetListPlayFireflies() is [.., var last] ? last : null;
        Scene.DataHandle.NextFirefly(firefly);
        Raise(BERV08GuidingStateData.EventFor(toShow));
    }

    void CountMiss(BERV08Firefly firefly)
    {
        Raise(new BERV08Event(BERV08StateEvent.CHOOSE_WRONG, (firefly.Word, false)));
        Raise(BERV08GuidingStateData.EventFor(firefly, isWaitForGuiding: !countWrong.Add()));
    }
}
