using static Pivran.XQ5.BESTW01SortTheWords.BESTW01HandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record BESTW01InitStateData(List<Box> ListDataBox, float AspectRatio = 0);

public sealed record BESTW01InitStateObjectDependency(
    BESTW01ConfigSO Config, BESTW01Guiding Guiding, BESTW01Carousel Carousel, List<BESTW01Box> ListBox, BESTW01CardItem CardItem,
    List<SceneObject> PointCardItems, List<SceneObject> ConveyorItems, BeltRows BeltRows, Image BackCover,
    BESTW01LogoGame LogoGame, RowLayout HorizontalParentBox);

/// <summary>Says the game's name, and lays out boxes and cards behind a cover.</summary>
public sealed class BESTW01InitState : WordGameState<BESTW01InitStateObjectDependency, BESTW01InitStateData>
{
    const float CoverSeconds = 0.4f, LogoSeconds = 0.1f, LargestFont = 92;

    protected override async Task Visit(BESTW01InitStateData data, CancellationToken visit)
    {
        var (delay, name) = Scene.Config.initConfig;
        await Wait.Milliseconds(delay, visit);
        await PlayOver(name, visit);
        await Wait.Milliseconds(delay, visit);
        Scene.BackCover.FadeTo(1, CoverSeconds);
        await Wait.Milliseconds(2 * delay, visit);

        LayOut(data);
        await Wait.Milliseconds(delay, visit);
        Scene.LogoGame.Fade(0, LogoSeconds);
        await Wait.Milliseconds(delay / 2, visit);
        Scene.BackCover.FadeTo(0, CoverSeconds);
        await Wait.Milliseconds(2 * delay, visit);
        TriggerFinishState(BESTW01State.IntroGame);
    }

    void LayOut(BESTW01InitStateData game)
    {
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        IndexItemsDragged = 0;
        IsSendEventEndGame = false;
        Scene.HorizontalParentBox.Enabled = true;
        Scene.BeltRows.Place(isPhone: game.AspectRatio > SCENCE_RESOLUTION);

        List<BESTW01Box> boxes = [];
        List<Answer> pool = [];
        foreach (var (kind, box) in game.ListDataBox.Zip(Scene.ListBox))
        {
            if (kind.TypeBox is null) continue;
            box.Owner.SetActive(true);
            box.InitData(kind.TypeBox, kind.ListAnswer, Scene.Config.boxConfig);
            box.Enable(false);
            boxes.Add(box);
            pool.AddRange(kind.ListAnswer);
        }

        boxes.ConvertAll(box => box.Label).ShareSmallestSize(LargestFont);
        pool.Shuffle();
        MAX_TURN_DRAG = pool.Count;
        List<BESTW01CardItem> cards = [.. pool.Select((answer, id) => NewCard(answer, id, boxes))];
        Scene.CardItem.Owner.SetActive(false);
        Scene.Carousel.InitData(cards, Scene.PointCardItems, Scene.ConveyorItems);
        Scene.Guiding.InitData(Scene.Config.guidingConfig, boxes, Scene.Carousel);
    }

    BESTW01CardItem NewCard(Answer answer, int id, List<BESTW01Box> boxes)
    {
        var card = Scene.CardItem.Copy(Scene.CardItem.Owner.Parent);
        card.Owner.Name = $"CardItem{id}";
        card.Owner.SetActive(true);
        card.InitData(answer, id % BESTW01Carousel.Slots, boxes, Scene.Carousel, Scene.Guiding, Scene.Config);
        return card;
    }
}
