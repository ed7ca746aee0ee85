using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Tests.Core;

public sealed class SoundCommandTests : IDisposable
{
    readonly Stage stage = new();
    readonly AudioClip moo = Stage.Clip("moo", 1), tune = Stage.Clip("tune", 3);
    int done;

    public SoundCommandTests() => SoundListenner.EnsureInScene();

    static SoundManager Sound => SoundManager.Instance;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(SoundChannel.PLAY_MUSIC)]
    [InlineData(SoundChannel.PLAY_SOUND)]
    [InlineData(SoundChannel.PLAY_SOUND_NEW_OBJECT)]
    public void Done_comes_once_after_the_clips_length_even_when_stopped_and_at_once_without_a_clip(string command)
    {
        Raise(new(command, (AudioClip?)null, () => done++));
        Assert.Equal(1, done);

        Raise(new(command, moo, () => done++, loop: true));
        Raise(new(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        stage.Advance(0.95);
        Assert.Equal((1, 0), (done, Playing()));
        stage.Advance(3);
        Assert.Equal(2, done);
        Assert.Null(World.Find("moo"));
    }

    [Fact]
    public void Music_of_the_same_name_is_left_alone_unless_it_is_paused()
    {
        Sound.PlayMusic(tune, volume: 0.4f);
        Sound.PlayMusic(Stage.Clip("tune", 9), () => done++);
        Assert.Equal((1, 0.4f, 1), (done, Sound.sourceMusic!.Volume, stage.Sounds.Count));

        Raise(new(SoundChannel.PAUSE_MUSIC));
        Sound.PlayMusic(tune);
        Assert.Equal(2, stage.Sounds.Count);
    }

    [Fact]
    public void Only_the_one_who_started_the_music_stops_it_but_the_end_of_the_content_stops_all()
    {
        var home = new object();
        foreach (var (player, stranger) in new (object?, object?)[] { (home, null), (null, home) })
        {
            Raise(new(SoundChannel.PLAY_MUSIC, tune, loop: true) { MusicOwner = player });
            Raise(new(SoundChannel.STOP_MUSIC) { MusicOwner = stranger });
            Assert.True(Sound.isMusicPlaying());
            Raise(new(SoundChannel.STOP_MUSIC) { MusicOwner = player });
            Assert.False(Sound.isMusicPlaying());
        }

        Raise(new(SoundChannel.PLAY_MUSIC, tune, loop: true) { MusicOwner = home });
        Raise(new(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        Assert.False(Sound.isMusicPlaying());
    }

    [Theory]
    [InlineData(SoundChannel.PLAY_SOUND)]
    [InlineData(SoundChannel.PLAY_SOUND_NEW_OBJECT)]
    public void A_voice_ends_the_one_before_with_all_that_it_had_still_to_say_but_no_other_sound(string command)
    {
        var (cat, dog) = (Spoken("cat"), Spoken("dog"));
        Sound.PlayMusic(tune);
        var line = PlayAudioHelper.Say([cat, cat, cat], CancellationToken.None);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, moo);
        stage.Advance(0.2);
        SoundCommand.Play(command, dog);

        Assert.Equal(3, Playing());
        stage.Await(line);
        Assert.Equal(["tune", "cat", "moo", "dog"], stage.Sounds);
    }

    [Theory]
    [InlineData(false, "cat Farm/yes")]
    [InlineData(true, "cat dog")]
    public void A_games_own_line_lets_a_word_finish_and_gives_way_to_the_next(bool speaksAgain, string heard)
    {
        var (cat, yes) = (Spoken("cat"), Spoken("cow"));
        yes.Name = "Farm/yes";
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, cat);
        stage.Advance(0.2);
        Raise(new(SoundChannel.PLAY_SOUND_NEW_OBJECT, yes, () => done++));
        Assert.Equal(["cat"], stage.Sounds);
        if (speaksAgain) SoundCommand.Play(SoundChannel.PLAY_SOUND, Spoken("dog"));

        stage.Advance(yes.Length);
        Assert.Equal(0, done);
        stage.Advance(cat.Length);
        Assert.Equal((1, heard), (done, string.Join(' ', stage.Sounds)));
    }

    [Theory]
    [InlineData(2.5, "sentence Farm/yes")]
    [InlineData(1.5, "sentence")]
    public void A_games_own_line_waits_for_two_seconds_at_most(double left, string playedAtOnce)
    {
        var (sentence, yes) = (Spoken("../games/flying-owls/cat-and-dog"), Spoken("cow"));
        (sentence.Name, yes.Name) = ("sentence", "Farm/yes");
        SoundCommand.Play(SoundChannel.PLAY_SOUND, sentence);
        stage.Advance(sentence.Length - left);

        Raise(new(SoundChannel.PLAY_SOUND_NEW_OBJECT, yes));

        Assert.Equal(playedAtOnce, string.Join(' ', stage.Sounds));
    }

    [Fact]
    public void A_character_can_call_out_without_ending_what_the_narrator_says()
    {
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Spoken("cat"));
        Sound.PlayFxOnNewGameObject(Spoken("dog"), endsSpeech: false);

        Assert.Equal(2, Playing());
    }

    [Fact]
    public void A_fade_takes_the_time_asked_for_and_spares_music_that_starts_meanwhile()
    {
        Sound.PlayMusic(tune);
        Raise(new(SoundChannel.FADE_OUT_MUSIC, volume: 0, duration: 4, () => done++));
        stage.Advance(2);
        Assert.Equal(0.5f, Sound.sourceMusic!.Volume, 0.02f);

        Sound.PlayMusic(moo, volume: 0.8f);
        stage.Advance(2.1);
        Assert.Equal((0.8f, 1), (Sound.sourceMusic.Volume, done));
    }

    [Fact]
    public void Pausing_all_reaches_foreign_sources_and_loops_end_one_by_one()
    {
        new SceneObject("a game's own").Add<AudioSource>().PlayOneShot(tune);
        Raise(new(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, moo, loop: true));
        Raise(new(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, moo, loop: true));

        PlayAudioHelper.PauseAllAudio();
        Assert.Equal(0, Playing());
        Raise(new(SoundChannel.STOP_SOUND_LOOP_NEW_OBJECT, moo));
        PlayAudioHelper.ResumeAllAudio();
        Assert.Equal(2, Playing());
    }

    [Fact]
    public void Stopping_by_clip_never_destroys_a_games_own_object()
    {
        var cow = new SceneObject("moo");
        Sound.PlayFxOnGameObjectOneShot(cow, moo);

        Sound.StopFxOneShot(moo);
        stage.Step();

        Assert.Equal((0, false), (Playing(), cow.IsMissing()));
    }

    [Fact]
    public void A_stored_mute_setting_is_applied_at_the_start()
    {
        Preferences.SetInt("is_fx_mute", 1);
        stage.Step();

        Assert.Equal((false, true, false), (Sound.sourceMusic!.Mute, Sound.sourceFx!.Mute, Sound.sourceFxOneShot!.Mute));
    }

    [Fact]
    public void A_cancelled_list_ends_normally_lets_its_clip_play_on_and_starts_no_other()
    {
        using var source = new CancellationTokenSource();
        var playing = PlayAudioHelper.PlayAudio([moo, null, tune, moo], source.Token, onComplete: () => done++);
        stage.Advance(1.5);

        source.Cancel();
        stage.Await(playing);

        Assert.Equal(["moo", "tune"], stage.Sounds);
        Assert.Equal((0, true), (done, PlayAudioHelper.IsAnyAudioPlaying()));
    }

    static AudioClip Spoken(string word) =>
        AudioClip.Decode(File.ReadAllBytes($"{TestServer.Repository}/library/words/animals/{word}.ogg"), word);

    static void Raise(SoundChannel command) => ObserverManager.TriggerEvent(command);

    static int Playing() => World.FindAll<AudioSource>().Count(source => source.IsPlaying);
}
