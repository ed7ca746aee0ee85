namespace Pivran.Engine.Tests;

public sealed class EffectTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Stopped_particles_live_out_their_lives_unless_cleared_and_children_go_along()
    {
        var effects = stage.OpenText("""
            <ParticleEffect rate="30" life="1" autoPlay="false">
              <ParticleEffect name="Inner" burst="5" life="3" autoPlay="false"/>
            </ParticleEffect>
            """).GetAllInChildren<ParticleEffect>();
        var (outer, inner) = (effects[0], effects[1]);
        Assert.False(outer.IsPlaying);

        outer.Play();
        stage.Advance(1.5);
        outer.Stop();
        stage.Advance(0.5);
        Assert.InRange(outer.Count, 13, 17);
        Assert.Equal(5, inner.Count);

        outer.Stop(clear: true);
        Assert.False(outer.IsPlaying || inner.IsPlaying);
    }

    [Theory]
    [InlineData("""<ParticleEffect rate="1e30"/>""")]
    [InlineData("""<ParticleEffect rate="1000" life="1e30" headStart="1e30"/>""")]
    [InlineData("""<SkeletonGraphic data="hand" animation="tap" timeScale="1e30"/>""")]
    public void Absurd_numbers_do_not_hang_the_frame(string scene)
    {
        stage.OpenText(scene);
        stage.Step(2);

        stage.ExpectNoErrors();
    }

    [Fact]
    public void Key_frames_add_to_where_the_object_is_put_and_stand_still_when_switched_off()
    {
        var kite = stage.OpenText("""<KeyFrameAnimator at="10 20" duration="2" y="linear 0 100"/>""");
        kite.AnchoredPosition += new Vector2(5, 5);
        stage.Advance(1);
        kite.Require<KeyFrameAnimator>().Enabled = false;
        stage.Advance(0.5);
        Assert.Equal(15, kite.AnchoredPosition.X);
        Assert.InRange(kite.AnchoredPosition.Y, 74, 77);
    }

    [Fact]
    public void Running_skeletons_particles_and_key_frames_allocate_nothing()
    {
        var zur = stage.OpenText("""
            <Canvas>
              <SkeletonGraphic name="Zur" data="zur" animation="run"/>
              <ParticleEffect name="Sparks" rate="40" life="1"><KeyFrameAnimator x="wave 20"/></ParticleEffect>
            </Canvas>
            """).GetInChildren<SkeletonGraphic>()!;
        zur.State.Completed += _ => { };
        stage.Advance(3);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 120; frame++) FrameLoop.Step(Stage.FrameSeconds);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
