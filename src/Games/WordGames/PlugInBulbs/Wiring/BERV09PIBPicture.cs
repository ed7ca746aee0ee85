using PivranBase.Observer;
using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>A card in a frame of bulbs, which blink once its plug is in. A tap says its word.</summary>
public sealed class BERV09PIBPicture : GameButton, EventListener<BERV09PIBInputChanner>
{
    const float firstWait = 0.1f, secondWait = 0.2f;
    const int Alternations = 4, Flashes = 3;

    readonly Interruptible blinking = new();

    /// <summary>In their order along the string.</summary>
    [Scene] List<Image> lights;

    BERV09PIBColorLight colorLight;

    [Scene] public BERV09PIBTypeRope TypeRope { get; set; }
    [Scene] public BERV09PIBPowerPlug PowerPlug { get; set; }
    [Scene] public WordFace Face { get; set; }

    public BERV09PIBPictureData Data { get; private set; }

    public void InitData(BERV09PIBPictureData word, BERV09PIBColorLight colors, ContentType type)
    {
        Data = word;
        colorLight = colors;
        Face.Show(word, type, pictureAloneIn: ContentType.PictureToText);
        StopBlinkLights();
    }

    public void SetActive(bool isShown)
    {
        Owner.SetActive(isShown);
        PowerPlug.Owner.SetActive(isShown);
    }

    public void StopBlinkLights()
    {
        blinking.Stop();
        Light(_ => false);
    }

    public void OnMMEvent(BERV09PIBInputChanner eventType)
    {
        if (eventType.Plug != PowerPlug) return;
        if (eventType.UserInput == BERV09PIBInput.DragMaching) PowerPlug.Isplugged = true;
        if (eventType.UserInput == BERV09PIBInput.StartBlinkLight) blinking.Run(BlinkLights, DestroyToken).Forget();
    }

    protected override void OnEnable() => this.ObserverStartListening();

    protected override void OnDisable() => this.ObserverStopListening();

    protected override void OnClick()
    {
        TriggerFinishState(BERV09PIBState.PlayGame, new(IsSkipGuiding: true, IsReplay: true));
        TriggerFinishState(BERV09PIBState.Playing);
        PlayOver(Data.audio);
    }

    async Task BlinkLights(CancellationToken cancel)
    {
        while (true)
        {
            foreach (var chaser in Enumerable.Range(0, lights.Count)) await Show(bulb => bulb == chaser, firstWait);
            await Show(_ => false, firstWait);

            foreach (var beat in Enumerable.Range(0, 2 * Alternations)) await Show(bulb => bulb % 2 == beat % 2, firstWait);
            await Show(_ => false, firstWait);

            foreach (var beat in Enumerable.Range(0, 2 * Flashes)) await Show(_ => beat % 2 == 0, secondWait);
        }

        Task Show(Predicate<int> isLit, float seconds)
        {
            Light(isLit);
            return Wait.Seconds(seconds, cancel);
        }
    }

    void Light(Predicate<int> isLit)
    {
        for (var index = 0; index < lights.Count; index++)
        {
            var lit = index % 2 == 0 ? colorLight.firstLight : colorLight.secondLight;
            SetLightColor(index, isLit(index) ? lit : colorLight.normal);
        }
    }

    /// <summary>A lit bulb has a halo.</summary>
    void SetLightColor(int index, Color color)
    {
        lights[index].Color = color;
        lights[index].Owner.Children[0].SetActive(color != colorLight.normal);
    }
}
