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
        public Text text_language = null!;
        public Toggle toggle = null!;

        LanguageType_Zanth mLanguageType;

        public void Init(LanguageType_Zanth type)
        {
            mLanguageType = type;
            text_language.Value = LanguageTable.Of(type).Name;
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
