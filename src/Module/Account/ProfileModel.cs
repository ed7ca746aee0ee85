using Newtonsoft.Json;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Game.Model.Profile;

/// <summary>The child who is using the app.</summary>
public sealed class ProfileModel
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("name")] public string Name { get; set; } = "";
    [JsonProperty("avatar_path")] public string AvatarPath { get; set; } = "";
    [JsonProperty("age")] public int ChildAge { get; set; }

    /// <summary>In Unix seconds; below 1 when the host has not told it.</summary>
    [JsonProperty("time_created")] public long TimeCreated { get; set; }

    /// <summary>
    /// The smallest date when the time is unknown, or lies beyond the calendar (a host that sent milliseconds).
    /// </summary>
    [JsonIgnore]
    public DateTime AccountCreatedAtUtc => HasCreationTime ? DateTime.UnixEpoch.AddSeconds(TimeCreated) : DateTime.MinValue;

    [JsonIgnore]
    public int AccountAgeDays =>
        HasCreationTime ? (int)(Clock.UtcNow.UtcDateTime - AccountCreatedAtUtc).TotalDays : 0;

    bool HasCreationTime => TimeCreated >= 1 && TimeCreated <= DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public ProfileModel() { }

    public ProfileModel(int id, string name, string avatarPath)
    {
        Id = id;
        Name = name;
        AvatarPath = avatarPath;
    }

    public ProfileModel(GetProfileResponse? response)
    {
        if (response is null)
            return;

        Id = response.id;
        Name = response.name ?? "";
        AvatarPath = response.avatar_path ?? "";
        ChildAge = response.child_age;
        TimeCreated = response.time_created;
    }
}
