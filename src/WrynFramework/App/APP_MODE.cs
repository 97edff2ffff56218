/*
 * Run mode that AppConfig loads and logs.
 */
using System.Text.Json.Serialization;

namespace WrynFramework;

/// <summary>
/// JSON carries member names, so renaming one breaks existing configs.
/// </summary>
[JsonConverter(typeof(JsonStringEnumConverter<APP_MODE>))]
public enum APP_MODE { DebugMode, ReleaseMode }
