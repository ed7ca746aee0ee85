namespace Pivran.Game.RurazirAzEdor;

public sealed record InitStateDependency(
    ChickenManager ChickenManager, List<HomeController> ListHome, PotholeItemConfig PotholeItemConfig, Image BackCover,
    List<SceneObject> ListPointZur, ZurController Zur);

/// <summary>Gives each word a coop and a colour, lets the hens loose and lifts the cover.</summary>
public sealed class InitState : GameState<InitStateDependency, InitData>
{
    const float LargestFont = 74, LeastFont = 62;

    protected override Task Visit(InitData data, CancellationToken visit)
    {
        var words = data.ListWord;
        foreach (var (word, home, type) in words.Zip(Scene.ListHome, Chance.Shuffled(Enum.GetValues<ChickenType>())))
        {
            home.Owner.SetActive(true);
            home.InitData(word.Text, GetChickenSprite(type), type);
            Scene.ChickenManager.SpawnChickenInGame(type, word.Text, word.Audio);
        }

        Scene.ListHome.Take(words.Count).Select(home => home.Word).ToList().ShareSmallestSize(LargestFont, LeastFont);
        SetPositionAnimZur(words.Count);
        Scene.ChickenManager.InitLaneChickenAndPointStart();
        Scene.BackCover.KillTweens();
        Scene.BackCover.FadeTo(0, 0.5f).Eased(Ease.Linear);
        Raise(new StateChannel(StateName.Status.InitFinish));
        return Task.CompletedTask;
    }

    Sprite GetChickenSprite(ChickenType type) => type switch
    {
        ChickenType.Brown => Scene.PotholeItemConfig.ImageChickenBrown,
        ChickenType.Orange => Scene.PotholeItemConfig.ImageChickenOrange,
        _ => Scene.PotholeItemConfig.ImageChickenRed,
    };

    void SetPositionAnimZur(int coops)
    {
        Scene.Zur.Owner.Position = Scene.ListPointZur[coops - 1].Position;
        Scene.Zur.SetScaleZur(0.6f);
        Scene.Zur.PlayAnimIdle();
    }
}
