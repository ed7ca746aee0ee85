using PivranBase.Observer;

namespace Pivran.Game.FireFighter;

/// <param name="FirePlaces">One for each fire.</param>
[Scene] public sealed record House(Sprite Facade, Sprite Backdrop, Sprite Street, List<Vector2> FirePlaces);

/// <summary>The burning house. A fire burns down while the finger is on it.</summary>
public sealed class HouseCtrl : SprayArea
{
    [Scene] CharacterCtrl characterCtrl;
    [Scene] TextWordCtrl textWordCtrl;
    [Scene] List<FireCtrl> fireCtrls;
    [Scene] Image facade, backdrop, street;

    /// <summary>One is shown for each word, in this order.</summary>
    [Scene] List<House> houses;

    int housesShown;

    /// <summary>The fire that the water is putting out.</summary>
    public FireCtrl? FireUnderWater => WaterIcon.IsFlowing
        ? fireCtrls.Find(fire => !fire.IsClear && fire.Owner.WorldBounds.Contains(Finger))
        : null;

    public void InitHouse(string word, AudioClip? audioClip)
    {
        var house = houses[housesShown++ % houses.Count];
        facade.Sprite = house.Facade;
        backdrop.Sprite = house.Backdrop;
        street.Sprite = house.Street;
        foreach (var (fire, place) in fireCtrls.Zip(house.FirePlaces))
        {
            fire.Owner.AnchoredPosition = place;
            fire.InitFire(word, audioClip);
        }
    }

    public bool CheckClearDust() => GetFireNeedPullOut() is null;

    public FireCtrl? GetFireNeedPullOut() => fireCtrls.Find(fire => !fire.IsClear);

    protected override void OnPressDown()
    {
        characterCtrl.SetAnimClean();
        WaterIcon.AppearWaterAnim();
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.OnClickDown));
    }

    protected override void OnLift()
    {
        characterCtrl.SetAnimIdle();
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.EndDrag));
    }

    protected override void OnFrame() => FireUnderWater?.PutOutTheFire(textWordCtrl);
}
