using PivranBase.EndGame;

namespace Pivran.Tools.Widgets;

/// <summary>Plays a celebration, and draws another at each press of the button.</summary>
public sealed class CelebrationWidgetScene : Component
{
    [Scene] EndGameController celebration;
    [Scene] Button again;

    protected override void OnStart()
    {
        again.Clicked += () =>
        {
            celebration.SetActive(false);
            Celebrate();
        };
        Celebrate();
    }

    void Celebrate()
    {
        celebration.SetActive(true);
        celebration.PlayAnimation(() => again.Owner.SetActive(false), () => again.OrNull()?.Owner.SetActive(true));
    }
}
