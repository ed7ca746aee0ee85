using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPEndGameStateObjectDependency(
    BERVS02JPEndGameConfig EndGameConfig, SceneObject UICardShadow, List<SceneObject> ListPointCenter,
    SceneObject PointCenterScale, List<BERVS02JPCardItem> ListCardItem, SceneObject ParticleLayer,
    List<ParticleEffect> Fireworks, BaseButton ButtonNextGame);

/// <summary>Reads the story in its order and celebrates. The next button cuts the last pause short.</summary>
public sealed class BERVS02JPEndGameState : GameState<BERVS02JPEndGameStateObjectDependency>
{
    const float Duration = 0.5f, ZoomScale = 3;
    const int AroundPageMilliseconds = 1500;

    BERVS02JPEndGameConfig Config => Scene.EndGameConfig;

    public override void OnExit()
    {
        base.OnExit();
        Scene.ParticleLayer.OrNull()?.SetActive(false);
    }

    protected override async Task Visit(CancellationToken visit)
    {
        var cards = Scene.ListCardItem.Dealt().OrderBy(card => card.DataCard.Order).ToList();
        Scene.UICardShadow.Scale = Vector2.Zero;
        foreach (var (card, point) in cards.Zip(Scene.ListPointCenter))
        {
            card.EnableIconCheck(false);
            card.Home = point.Position;
            card.Glide(card.Home, seconds: 0.6f);
        }

        await Wait.Milliseconds(3 * Config.MiliscecondDelay, visit);
        await PlayAudioHelper.PlayAudio(Config.AudioTopic, visit);
        await Wait.Milliseconds(Config.MiliscecondDelay, visit);
        foreach (var card in cards) await Read(card, visit);

        await Celebrate(visit);
        Scene.ButtonNextGame.Enable(false);
        BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.FinishGame);
    }

    async Task Read(BERVS02JPCardItem card, CancellationToken visit)
    {
        card.Owner.MoveToFront();
        card.Glide(Scene.PointCenterScale.Position, Duration, ZoomScale);
        PlayAudioHelper.PlayAudio(Config.SfxPaper);
        await Wait.Milliseconds(AroundPageMilliseconds, visit);
        await PlayAudioHelper.PlayAudio(card.DataCard.Audio, visit);
        card.Glide(card.Home, Duration);
        await Wait.Milliseconds(AroundPageMilliseconds, visit);
    }

    async Task Celebrate(CancellationToken visit)
    {
        Scene.ButtonNextGame.Owner.ScaleTo(1, 0.3f).Eased(Ease.Linear);
        StartFirework();
        await PlayAudioHelper.PlayAudio(Config.SfxYeah, visit);
        await Wait.Milliseconds(2000, visit);
        StoptFirework();
        await Wait.Milliseconds(8000, visit);
    }

    void StartFirework()
    {
        Scene.ParticleLayer.SetActive(true);
        Scene.Fireworks.ForEach(firework => firework.Play());
    }

    void StoptFirework() => Scene.Fireworks.ForEach(firework => firework.Stop());
}
