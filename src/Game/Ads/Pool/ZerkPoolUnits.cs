namespace MainGame.Manager;

/// <summary>
/// The units at MAX that players of the pool test are served from: by group, for the second one also by pool, then by how long
/// they have played, and by format.
/// </summary>
public static class ZerkPoolUnits
{
    public const string NEW1_NEW_INT = "8b0e7153bf7c3706";
    public const string NEW1_MID_INT = "d85c524e44006655";
    public const string NEW1_OLD_INT = "9a6656c90bd5482a";
    public const string NEW1_NEW_RV = "90a29b9fa5ff5180";
    public const string NEW1_MID_RV = "bc0dbc0e15637ebb";
    public const string NEW1_OLD_RV = "8e3b91d26ab4a829";
    public const string NEW2_H_NEW_INT = "a95249f512c17b8e";
    public const string NEW2_H_MID_INT = "d411fa644d35db41";
    public const string NEW2_H_OLD_INT = "d94e5efaf89fc43c";
    public const string NEW2_R_NEW_INT = "5fa52f8b2b19b8f8";
    public const string NEW2_R_MID_INT = "9a50f8a8e9bb8bdb";
    public const string NEW2_R_OLD_INT = "5eba456bf92d5d98";
    public const string NEW2_H_NEW_RV = "065e5751f75143a5";
    public const string NEW2_H_MID_RV = "f61debc267b0bc8d";
    public const string NEW2_H_OLD_RV = "3b1939a9b4ddbe45";
    public const string NEW2_R_NEW_RV = "cf642b0c3a4acdd7";
    public const string NEW2_R_MID_RV = "f9fcc589f8d0a9f9";
    public const string NEW2_R_OLD_RV = "4f03e7914c0f87f1";

    /// <param name="stage">"NEW", "MID" or "OLD"; null comes back for any other.</param>
    public static string? GetInter(string? stage) => ByStage(stage, NEW1_NEW_INT, NEW1_MID_INT, NEW1_OLD_INT);
    public static string? GetReward(string? stage) => ByStage(stage, NEW1_NEW_RV, NEW1_MID_RV, NEW1_OLD_RV);

    /// <param name="pool">"H" or "R".</param>
    public static string? GetNew2Inter(string? pool, string? stage) => pool switch
    {
        "H" => ByStage(stage, NEW2_H_NEW_INT, NEW2_H_MID_INT, NEW2_H_OLD_INT),
        "R" => ByStage(stage, NEW2_R_NEW_INT, NEW2_R_MID_INT, NEW2_R_OLD_INT),
        _ => null,
    };

    public static string? GetNew2Reward(string? pool, string? stage) => pool switch
    {
        "H" => ByStage(stage, NEW2_H_NEW_RV, NEW2_H_MID_RV, NEW2_H_OLD_RV),
        "R" => ByStage(stage, NEW2_R_NEW_RV, NEW2_R_MID_RV, NEW2_R_OLD_RV),
        _ => null,
    };

    /// <summary>Whether this names no unit yet.</summary>
    public static bool IsPlaceholder(string? unit) => string.IsNullOrEmpty(unit) || unit.StartsWith("TODO_", StringComparison.Ordinal);

    static string? ByStage(string? stage, string young, string mid, string old) => stage switch
    {
        "NEW" => young,
        "MID" => mid,
        "OLD" => old,
        _ => null,
    };
}
