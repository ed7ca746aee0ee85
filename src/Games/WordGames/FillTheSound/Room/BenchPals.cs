namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The things that listen on the bench. Each word brings others than the word before.</summary>
public sealed class BenchPals : Onlooker
{
    /// <summary>The skins that take turns.</summary>
    [Scene] string[] casts;

    int turn;

    protected override void OnStart()
    {
        Owner.GetInParents<GameFSMSystem>()!.Entering += state =>
        {
            if (state == nameof(BEMC05FSIWState.EndTurnGame)) actor.Skeleton.SetSkin(casts[turn++ % casts.Length]);
        };
        base.OnStart();
    }
}
