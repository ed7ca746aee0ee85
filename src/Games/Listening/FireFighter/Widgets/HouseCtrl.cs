using PivranBase.Observer;

namespace Pivran.Game.FireFighter;

/// <summary>The burning house. A fire burns down while the jet is fully out and the finger rests on it.</summary>
public sealed class HouseCtrl : SprayArea
{
    [Scene] CharacterCtrl characterCtrl;
    [Scene] TextWordCtrl textWordCtrl;
    [Scene] List<FireCtrl> fireCtrls;
    [Scene] Image facade;

    /// <summary>Shown in turn. All have their windows at the places of the fires.</summary>
    [Scene] List<Sprite> facades;

    int housesShown;

    public void InitHouse(string word, AudioClip? audioClip)
    {
        facade.Sprite = facades[housesShown++ % facades.Count];
        fireCtrls.ForEach(fire => fire.InitFire(word, audioClip));
    }

    public bool CheckClearDust() => GetFireNeedPullOut() is null;

    public FireCtrl? GetFireNeedPullOut() => fireCtrls.Find(fire => !fire.IsClear);

    protected override void OnPressDown()
    {
        characterCtrl.SetAnimClean();
        WaterIcon.Appear();
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.OnClickDown));
    }

    protected override void OnLift()
    {
        characterCtrl.SetAnimIdle();
        ObserverManager.TriggerEvent(new DragChannel(DragStatus.EndDrag));
    }

    protected override void OnFrame()
    {
        if (!WaterIcon.IsFlowing) return;
        fireCtrls.Find(fire => !fire.IsClear && fire.Owner.WorldBounds.Contains(Finger))?.PutOutTheFire(textWordCtrl);
    }
}
