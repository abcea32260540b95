namespace Orvo.Server;

using System.Text.Json.Serialization;

/// <summary>Stored data; generated code, so that the first call need not wait for reflection.</summary>
[JsonSourceGenerationOptions(WriteIndented = true, UseStringEnumConverter = true)]
[JsonSerializable(typeof(Account))]
[JsonSerializable(typeof(GuildState))]
sealed partial class WorldJson : JsonSerializerContext;
