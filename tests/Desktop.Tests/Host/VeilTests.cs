using Pivran.Course;
using Pivran.Support;
using Pivran.Support.PermissionService;
using Pivran.Support.Tooltips;

namespace Pivran.Desktop.Tests;

public sealed class VeilTests : IDisposable
{
    readonly List<float> seen = [];
    WholeProgram? program;

    /// <summary>Each is the name of its scene, too.</summary>
    public static TheoryData<string> WhatLiesOverTheScreen =>
    [
        .. new[] { typeof(PopupBase).Assembly, typeof(HostView).Assembly }.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.IsAbstract && (type.IsSubclassOf(typeof(PopupBase)) || type.IsSubclassOf(typeof(HostView))))
            .Select(type => type.Name),
    ];

    Stage Stage => program!.Stage;

    public void Dispose() => program?.Dispose();

    [Fact]
    public void The_screen_stays_dim_from_the_first_question_to_the_last()
    {
        OpenHome();
        var bright = Brightness();
        SupportSystem.Require<IPermissionService>(SupportSystem.ServiceIDs.PermissionService).RequestMicrophonePermission(
            _ => PopupHelper.Instance.ShowPopup<PopupMicroPermission>());
        Stage.Until(() => Stage.CanTap("No"));
        var dim = Brightness();
        Assert.InRange(dim, 0, bright / 2);

        Stage.Stepped += Look;
        Stage.Tap("No");
        Stage.TapWhenThere("OpenSettingButton");
        program!.Hold("Held");
        Stage.Until(() => Stage.CanTap("CloseSettings"));
        Stage.Stepped -= Look;
        Assert.All(seen, brightness => Assert.Equal(dim, brightness, tolerance: 0.02f));

        Stage.Tap("CloseSettings");
        Stage.Advance(1);
        Assert.Equal(bright, Brightness());
    }

    [Fact]
    public void The_screen_grows_no_darker_when_a_popup_goes_with_its_home()
    {
        OpenHome();
        PopupHelper.Instance.ShowPopup<PopupMicroPermission>();
        Stage.Until(() => Stage.CanTap("OpenSettingButton"));
        var dim = Brightness();

        Stage.Stepped += Look;
        program!.Host.GoTo("home_video").Forget();
        Stage.Until(() => Stage.App.CurrentStateName == StateName.HomeVideoV2 && World.Find(nameof(LastPicture)) is null);

        Assert.All(seen, brightness => Assert.InRange(brightness, dim - 0.05f, 1));
    }

    [Fact]
    public void A_bubble_that_waits_for_its_button_dims_nothing()
    {
        OpenHome();
        var bright = Brightness();
        Stage.Stepped += Look;
        Assert.True(SupportSystem.Get<TooltipManager>()!.ForceStartFlow(TooltipIds.TutoringTooltip));
        Stage.Advance(0.5f);

        Assert.Null(World.Find("Bubble"));
        Assert.All(seen, brightness => Assert.Equal(bright, brightness, tolerance: 0.02f));
    }

    [Theory]
    [MemberData(nameof(WhatLiesOverTheScreen))]
    public void Nothing_brings_a_veil_of_its_own(string address)
    {
        using var stage = new Stage();
        var scene = stage.Await(Catalogue.LoadAsync<SceneObject>(address));

        Assert.DoesNotContain(
            scene.GetAllInChildren<Image>(includeInactive: true),
            image => image is { Sprite: null, Alpha: > 0 and < 1 } and not Veil && Covers(image.Owner));

        static bool Covers(SceneObject part) =>
            part.Parent is null || (part.AnchorMin == Vector2.Zero && part.AnchorMax == Vector2.One && Covers(part.Parent));
    }

    /// <summary>In the top left corner, which no card reaches.</summary>
    static float Brightness()
    {
        var picture = Screen.Capture(width: 64);
        var corner = picture.GetPixel(0, picture.Height - 1);
        picture.Destroy();
        return corner.G;
    }

    void OpenHome()
    {
        program = WholeProgram.Booted();
        Stage.Until(() => Stage.CanTap("HostButton") && World.Find<TransitionScreenView>() is null);
    }

    void Look() => seen.Add(Brightness());
}
