using static Pivran.XQ5.BERV09PlugInBulds.BERV09PIBHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BERV09PlugInBulds;

public sealed record BERV09PIBInitStateData(
    ContentType Type, List<BERV09PIBPictureData> ListData1, List<BERV09PIBPictureData> ListData2);

public sealed record BERV09PIBInitStateObjectDependency(
    BERV09PIBInitConfig InitConfig, List<BERV09PIBColorLight> ColorLights, BERV09PIBDragConfig DragConfig,
    List<BERV09PIBRopeController> RopeControllers, List<BERV09PIBPowerOutlet> PowerOutlets, List<BERV09PIBPicture> Pictures,
    Image BackCover, List<SceneObject> ListContentObjet, GameNameController GameNameController, RowLayout HorizontalPicture,
    RowLayout HorizontalOutLet);

/// <summary>Says the game's name, once, and sets a turn up behind the curtain.</summary>
public sealed class BERV09PIBInitState : WordGameState<BERV09PIBInitStateObjectDependency, BERV09PIBInitStateData>
{
    const float CurtainSeconds = 0.6f, TitleSeconds = 0.1f;

    bool isPlayGameName = true;

    int Delay => Scene.InitConfig.timeDelay;

    protected override async Task Visit(BERV09PIBInitStateData data, CancellationToken visit)
    {
        if (isPlayGameName) await ShowTitle(visit);
        await SetData(data, visit);
        Scene.BackCover.FadeTo(0, CurtainSeconds).Eased(Ease.Linear);
        await Wait.Milliseconds(3 * Delay, visit);
        TriggerFinishState(BERV09PIBState.IntroGame);
    }

    async Task ShowTitle(CancellationToken visit)
    {
        await Wait.Milliseconds(Delay, visit);
        await PlayOver(Scene.InitConfig.gameName, visit);
        await Wait.Milliseconds(Delay, visit);
        Scene.BackCover.FadeTo(1, CurtainSeconds).Eased(Ease.Linear);
        await Wait.Milliseconds(3 * Delay, visit);

        Scene.GameNameController.Fade(0, TitleSeconds);
        Scene.ListContentObjet.ForEach(content => content.SetActive(true));
        await Wait.Milliseconds(Delay / 2, visit);
        isPlayGameName = false;
    }

    async Task SetData(BERV09PIBInitStateData turn, CancellationToken visit)
    {
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        CurrentIndexCorrect = CurrentIndexWrong = 0;
        MaxDragCorrect = turn.ListData1.Count;
        EnablePicTures(Scene.Pictures, false);

        // One that the last turn did not need is still open, and taking it would start the game without its data.
        EnablePowerPlugs(Scene.Pictures, false);
        handleHorizontalLayout(true);
        foreach (var (slot, picture) in Scene.Pictures.Index())
        {
            var isUsed = slot < MaxDragCorrect;
            picture.SetActive(isUsed);
            RopeOf(picture).Owner.SetActive(isUsed);
            Scene.PowerOutlets[slot].Owner.SetActive(isUsed);
        }

        await Wait.Milliseconds(Delay / 2, visit);
        foreach (var (picture, word) in Scene.Pictures.Zip(turn.ListData1))
        {
            picture.InitData(word, Scene.ColorLights.First(lights => lights.typeRope == picture.TypeRope), turn.Type);
            picture.PowerPlug.InitData(RopeOf(picture), Scene.PowerOutlets, Scene.DragConfig, word.id);
        }

        turn.ListData2.Shuffle();
        foreach (var (outlet, word) in Scene.PowerOutlets.Zip(turn.ListData2)) outlet.IntData(word, turn.Type);
        WordFace.ShareSize(Scene.Pictures.Take(MaxDragCorrect).Select(picture => picture.Face), turn.Type);
        WordFace.ShareSize(Scene.PowerOutlets.Take(MaxDragCorrect).Select(outlet => outlet.AnswerBox.Face), turn.Type);
        await Wait.Milliseconds(Delay / 2, visit);
        handleHorizontalLayout(false);
    }

    /// <summary>The rows arrange what is shown, and then hold still while plugs and ropes move.</summary>
    void handleHorizontalLayout(bool isEnabled) => Scene.HorizontalPicture.Enabled = Scene.HorizontalOutLet.Enabled = isEnabled;

    BERV09PIBRopeController RopeOf(BERV09PIBPicture picture) =>
        Scene.RopeControllers.First(rope => rope.TypeRope == picture.TypeRope);
}
