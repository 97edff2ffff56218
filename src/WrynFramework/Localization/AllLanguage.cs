namespace WrynFramework;

/// <summary>The languages. The name of each is also that of its folder.</summary>
public enum AllLanguage
{
    Unknown,
    English,
    Spanish,
    Indonesian,
    Portuguese,
    French,
    Vietnamese,
    Malaysia,
    Turkish,
    Russian,
    Thai,
    Polish,
    Ukrainian,
    German,
    Romanian,
    Bulgarian,
    Italian,
    Arabic,
    Korean,
    Japanese,
    ChineseSimplified = 21,
    ChineseTraditional,
}
