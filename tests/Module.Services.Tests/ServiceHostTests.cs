using Pivran.Support;
using Pivran.Support.API;
using static Pivran.Support.SupportSystem;

namespace Pivran.Tests.Services;

public sealed class ServiceHostTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Services_are_found_by_id_and_by_their_own_class_only()
    {
        Assert.Null(Find<IAPIService>(ServiceIDs.APIServiceVer2));
        var host = stage.StartServices();

        Assert.Same(host[2048], Get<APIService>());
        Assert.Equal("APIServiceVer2", Get<APIService>()!.Owner.Name);
        Assert.True(Get<APIService>()!.IsServiceActive());
        Assert.Null(Get<IAPIService>());
        Assert.All([0, 1, 2 | 4], id => Assert.Null(host[id]));
        stage.Until(() => !PendingWork.Any);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_second_host_removes_only_its_component()
    {
        var (first, second) = (stage.StartServices(), stage.StartServices());
        stage.Step();

        Assert.Same(first, Instance);
        Assert.True(second.IsMissing());
        Assert.False(second.Owner.IsMissing());
        Assert.Empty(second.Owner.Children);
    }

    [Theory]
    [InlineData(ServiceIDs.DownloadService, "DownloadService DownloadServiceVer2")]
    [InlineData(ServiceIDs.APIService | ServiceIDs.UpdateService, "UpdateService APIServiceVer2")]
    [InlineData(ServiceIDs.APIServiceVer2, "")]
    public void A_selection_goes_by_what_the_class_names_contain(ServiceIDs selection, string created)
    {
        var host = new SceneObject("Host").Add(new SupportSystem { enableSelectedService = true, selectedServices = selection });

        Assert.Equal(created, string.Join(' ', host.Owner.Children.Select(child => child.Name)));
        stage.ExpectLogged("[SupportSystem] Skip Pivran.Support.ApiService");
    }

    [Fact]
    public void Updates_go_class_by_class_with_the_newest_first_and_honour_a_rule()
    {
        UpdateHelpers.AddMe(new Ant("too early", calls));
        stage.StartServices();
        stage.Step();
        IUpdate[] entries = [new AfterBee("last", calls), new Ant("a1", calls), new Bee("b", calls), new Ant("a2", calls)];
        foreach (var entry in entries)
            UpdateHelpers.AddMe(entry);
        stage.Step();

        Assert.Equal(["a2", "a1", "b", "last"], calls);
    }

    [Fact]
    public void The_entry_after_one_that_leaves_inside_its_call_misses_that_frame()
    {
        stage.StartServices();
        stage.Step();
        UpdateHelpers.AddMe(new Ant("leaver", calls) { Leaves = true });
        UpdateHelpers.AddMe(new Bee("next", calls));
        stage.Step(2);

        Assert.Equal(["leaver", "next"], calls);
    }

    class Ant(string name, List<string> calls) : IUpdate
    {
        public bool Leaves { get; init; }

        public void UpdateMe()
        {
            calls.Add(name);
            if (Leaves)
                UpdateHelpers.RemoveMe(this);
        }
    }

    sealed class Bee(string name, List<string> calls) : Ant(name, calls);

    [Update(After = typeof(Bee), Priority = UpdateAttribute.UpdatePriority.After)]
    sealed class AfterBee(string name, List<string> calls) : Ant(name, calls);
}
