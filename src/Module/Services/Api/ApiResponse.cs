using Newtonsoft.Json;

namespace Pivran.Support.API;

/// <summary>The envelope of every answer of the back end.</summary>
public class ApiResponse<T>
{
    [JsonProperty("status")] public string? Status { get; set; }

    [JsonProperty("message")] public string? Message { get; set; }

    /// <summary>The back end's own result code, not the HTTP status.</summary>
    [JsonProperty("code")] public int Code { get; set; }

    [JsonProperty("data")] public T? Data { get; set; }

    [JsonIgnore] public bool IsSuccess => string.Equals(Status, "success", StringComparison.OrdinalIgnoreCase);
}
