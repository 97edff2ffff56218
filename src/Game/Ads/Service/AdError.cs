/*
 * Describes a failure; AdServiceStart counts as successful where it is null.
 */
namespace SdkAdapter;

public sealed record AdError(int Code, string? Message, string CodeName = "");
