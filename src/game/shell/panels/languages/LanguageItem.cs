namespace HostGameFramework.Runtime
{
    /// <summary>The player has selected a language in the list.</summary>
    public sealed record LanguageItemClickEvent(LanguageType_Zanth type_Zanth);
}

namespace Zanth
{
    /// <summary>One row of the language list, labelled with the language's native name.</summary>
    public sealed class LanguageItem : Component, ICanSendEvent
    {
        static readonly string[] names =
        [
            "English",
            "Français",
            "Deutsch",
            "Português",
            "Español",
            "日本語",
            "한국어",
            "Русский",
            "हिन्दी",
            "Italiano",
            "繁體中文",
            "Українська",
            "Türkçe",
            "Polski",
            "Čeština",
            "Magyar",
        ];

        public Text text_language = null!;
        public Toggle toggle = null!;

        LanguageType_Zanth mLanguageType;

        public static string NameOf(LanguageType_Zanth language) => names[(int)language];

        public void Init(LanguageType_Zanth type)
        {
            mLanguageType = type;
            text_language.Value = NameOf(type);
            text_language.Language = Localization_Zanth.CodeOf(type);
            toggle.IsOn = type == Localization_Zanth.GetCurrentLangageType_Zanth();
        }

        public void OnClickToggle(bool isOn)
        {
            if (isOn)
                this.SendEvent(new LanguageItemClickEvent(mLanguageType));
        }
    }
}
