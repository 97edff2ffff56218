/*
 * Answers by comparing the language now set in I18NMgr, and the player's country code, with fixed
 * values. Speaks serves the language questions; LivesIn serves the country ones by way of
 * IsContain, which reads the code anew, so an answer may change once a location arrives.
 * Vietnamese and Thai have no question of their own and count as English in IsEn.
 */
namespace WrynFramework;

/// <summary>Questions about the game's language and the player's country.</summary>
public sealed partial class LocationMgr
{
    /// <summary>Whether it is English or one of the languages that have a question of their own here.</summary>
    public bool CheckHasLanguage(AllLanguage lan) =>
        Enum.IsDefined(lan) && lan is not (AllLanguage.Unknown or AllLanguage.Vietnamese or AllLanguage.Thai);

    public bool IsPt() => Speaks(AllLanguage.Portuguese);
    public bool IsEs() => Speaks(AllLanguage.Spanish);
    public bool IsIn() => Speaks(AllLanguage.Indonesian);
    public bool IsFr() => Speaks(AllLanguage.French);
    public bool IsMs() => Speaks(AllLanguage.Malaysia);
    public bool IsTr() => Speaks(AllLanguage.Turkish);
    public bool IsRu() => Speaks(AllLanguage.Russian);
    public bool IsPl() => Speaks(AllLanguage.Polish);
    public bool IsUk() => Speaks(AllLanguage.Ukrainian);
    public bool IsDe() => Speaks(AllLanguage.German);
    public bool IsRo() => Speaks(AllLanguage.Romanian);
    public bool IsBg() => Speaks(AllLanguage.Bulgarian);
    public bool IsIt() => Speaks(AllLanguage.Italian);
    public bool IsAr() => Speaks(AllLanguage.Arabic);
    public bool IsKo() => Speaks(AllLanguage.Korean);
    public bool IsJa() => Speaks(AllLanguage.Japanese);
    public bool IsZhCn() => Speaks(AllLanguage.ChineseSimplified);
    public bool IsZhTw() => Speaks(AllLanguage.ChineseTraditional);

    /// <summary>English, or a language that none of the others asks for.</summary>
    public bool IsEn() => Speaks(AllLanguage.English) || !CheckHasLanguage(I18NMgr.S.language);

    public bool IsPtBr() => IsPt() && CheckIsBrazil();
    public bool IsEsUs() => IsEs() && CheckIsAmerica();
    public bool IsEsEs() => IsEs() && CheckIsSpainAndChile();
    /// <summary>
    /// Takes the Spanish speakers whom IsEsUs and IsEsEs leave over: "MX" ends here, and so does a
    /// country that no source could name, as its empty code matches neither list.
    /// </summary>
    public bool IsEsAl() => IsEs() && !CheckIsSpainAndChile() && !CheckIsAmerica();

    public bool CheckIsBrazil() => LivesIn("BR");
    public bool CheckIsAmerica() => LivesIn("US");
    public bool CheckIsMexico() => LivesIn("MX");
    public bool CheckIsSpainAndChile() => LivesIn("ES", "CL");
    public bool CheckIsSpainAndAmericaAndFrench() => LivesIn("ES", "US", "FR");

    static bool Speaks(AllLanguage lan) => I18NMgr.S.language == lan;

    /// <summary>
    /// Codes must be given in capitals, because IsContain capitalises only the player's own code.
    /// Without arguments the answer would be true, since an empty list means all countries.
    /// </summary>
    bool LivesIn(params string[] countries) => IsContain(countries);
}
