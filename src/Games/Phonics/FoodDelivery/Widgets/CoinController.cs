namespace Pivran.Game.FoodDelivery;

/// <summary>The coin that pays for a delivery, and the counter on the bag.</summary>
public sealed class CoinController : Component
{
    [Scene] SceneObject objectcoin, pointReceive;
    [Scene] Text textCoin;

    int coins, maxCoin;

    public void InitTextCoin(int max)
    {
        maxCoin = max;
        SetTextCoin(0);
    }

    /// <summary>The coin hops at that place, flies into the bag and is counted.</summary>
    public async Task PlayCoinJumpEffect(Vector2 position, CancellationToken cancel)
    {
        objectcoin.Position = position;
        objectcoin.SetActive(true);
        await objectcoin.JumpTo(position, height: 1, jumps: 1, seconds: 1).Await(cancel);
        await objectcoin.MoveTo(pointReceive.Position, 0.3f).Await(cancel);
        objectcoin.SetActive(false);
        pointReceive.PunchScale(0.15f, 0.4f, vibrato: 3);
        SetTextCoin(coins + 1);
    }

    void SetTextCoin(int current)
    {
        coins = current;
        textCoin.Value = $"{coins}/{maxCoin}";
    }
}
