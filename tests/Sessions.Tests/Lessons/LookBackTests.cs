using Pivran.Context;
using Pivran.Support;
using Pivran.Testing;
using Pivran.UI.Lesson;
using Pivran.User;

namespace Pivran.Sessions.Tests;

public sealed class LookBackTests
{
    [Theory]
    [InlineData("vn", "look-back-vn")]
    [InlineData("TH", "look-back-th")]
    [InlineData("us", "look-back-plain")]
    [InlineData(null, "look-back-plain")]
    public void The_market_chooses_the_banner_and_only_closing_is_reported(string? country, string banner)
    {
        using var stage = new Stage();
        stage.StartServices();
        PivranStoryContext.CountryCode = country;
        UserData.Profile.Name = "Mai";
        List<string> reported = [];
        var openButton = banner == "look-back-plain" ? "OpenLookBackButton2" : "OpenLookBackButton1";

        foreach (var button in new[] { openButton, "CloseButton" })
        {
            PopupHelper.Instance.ShowPopup<PopupLookBack>(onClickButton: reported.Add);
            stage.Until(() => stage.CanTap(button));
            Assert.Single(World.FindAll<Panel>(), panel => panel.Sprite?.Name.EndsWith(banner) == true);
            Assert.Contains("Mai", stage.Shown("Description").Require<Text>().Value);
            stage.Tap(button);
            Assert.False(PopupHelper.Instance.HasActivePopup());
        }

        Assert.Equal(["Close"], reported);
    }
}
