using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge;

/// <summary>The envelope of every message, in both directions. A reply repeats the <c>id</c> of its request.</summary>
public sealed record NativeBridgeData(string? id, string? type, bool response, JToken? payload);
