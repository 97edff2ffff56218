/*
 * A two-state switch that JSON writes by member name.
 */
using System.Text.Json.Serialization;

namespace WrynFramework;

[JsonConverter(typeof(JsonStringEnumConverter<DebugTool_MODE>))]
public enum DebugTool_MODE { Off, Open }
