namespace Zanth.Localization;

/// <summary>
/// The languages. The names are the language codes of the text files. Names and numbers are stored and sent to the server.
/// </summary>
public enum LanguageType_Zanth
{
    unKown = -2,
    des,
    en,
    fr,
    de,
    pt,
    es,
    ja,
    ko,
    ru,
    hi,
    it,
    zh_tw,
    uk,
    tr,
    pl,
    cs,
    hu,
}

/// <summary>The languages' names in the debug panels.</summary>
public enum LanguageTypeEn_Zanth
{
    unKown = -2,
    简述,
    英文,
    法语,
    德语,
    葡萄牙语,
    西班牙语,
    日语,
    韩语,
    俄语,
    印度语,
    意大利语,
    中文繁体,
    乌克兰语,
    土耳其语,
    波兰语,
    捷克语,
    匈牙利语,
}
