using Pivran.Config;
using Pivran.Tests.Data;
using Pivran.User;

namespace Pivran.Tests.Course;

/// <summary>An open database, a host, and a family that is signed in to a server with nothing on it.</summary>
public abstract class SignedInTest : DataTest
{
    protected readonly TestServer server = TestServer.Empty();

    protected SignedInTest() => SignIn();

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    protected void Restart()
    {
        stage.Restart();
        stage.StartDatabase();
        SignIn();
    }

    /// <summary>The first column of the rows as one text.</summary>
    protected string Select(string query) =>
        string.Join(' ', stage.Database.QueryGeneric("WITH answer(cell) AS (SELECT " + query + ") SELECT cell FROM answer")
            .Select(row => row.Text("cell")));

    /// <summary>Runs the work against a server that answers its first request with this data.</summary>
    protected T Answering<T>(string data, Func<Task<T>> work)
    {
        using var hand = new HandServer(stage);
        ServerSettings.UseServer(hand.Address);
        var result = work();
        hand.Next().Answer(body: $$"""{"status":"success","code":200,"data":{{data}}}""");
        return stage.Await(result);
    }

    void SignIn()
    {
        _ = stage.Host;
        ServerSettings.UseServer(server.Address);
        UserData.Initialize(new(TestServer.Token, TestServer.UserId, true, false), new(An, "An", ""), new() { DeviceId = 1 });
    }
}
