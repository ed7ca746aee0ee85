namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed class BESTW01Navigator : WordGameNavigator<BESTW01State>
{
    float aspectRatio;

    protected override (BESTW01State State, object? Data) Route(Adapter adapter, BESTW01State requested, object? data)
    {
        DebugPivran.Log(() => $"currentState: {requested}");
        if (aspectRatio == 0) aspectRatio = Screen.Size.X / Screen.Size.Y;
        return (requested, requested switch
        {
            BESTW01State.InitData => adapter.GetData<BESTW01InitStateData>(turn) with { AspectRatio = aspectRatio },
            BESTW01State.IntroGame => adapter.GetData<IntroData>(turn),
            BESTW01State.ClickObject => new BESTW01ClickStateData((BESTW01ClickStateEventData)data!),
            _ => data,
        });
    }
}
