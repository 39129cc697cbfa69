namespace HostGameFramework.Runtime
{
    /// <summary>The language has changed, so every visible text has to be looked up again.</summary>
    public sealed record LocalizationSwitchLanguageEvent;
}

namespace Zanth.Localization
{
    /// <summary>A text widget that shows a localized string and updates when the language changes.</summary>
    public class LocalizationText_Zanth : Text
    {
        IUnRegister? listening;
        LanguageType_Zanth mCurTypeZanth_Zanth;

        /// <summary>The language of this text. Setting another one switches the whole game to it at the next update of the text.</summary>
        [Runtime]
        public LanguageType_Zanth LanguageTypeZanth { get; set; }

        /// <summary>The localization key, or "" for a text that code sets.</summary>
        [TextKey]
        public string Key_Zanth { get; set; } = "";

        public string ValueZanth
        {
            get => Value;
            set => Value = value;
        }

        [Unused]
        public string GetKey_Zanth() => Key_Zanth;

        public void ChangeKey_Zanth(string key)
        {
            Key_Zanth = key;
            UpdateText_Zanth();
        }

        public void UpdateText_Zanth()
        {
            if (LanguageTypeZanth != mCurTypeZanth_Zanth)
            {
                mCurTypeZanth_Zanth = LanguageTypeZanth;
                Localization_Zanth.SwitchLanguage_Zanth(LanguageTypeZanth);
            }
            if (Key_Zanth != "")
                Value = Localization_Zanth.GetString_Zanth(Key_Zanth);
        }

        void OnLocalizationSwitchLanguageEvent(LocalizationSwitchLanguageEvent _)
        {
            LanguageTypeZanth = mCurTypeZanth_Zanth = Localization_Zanth.GetCurrentLangageType_Zanth();
            UpdateText_Zanth();
        }

        protected override void OnCreate()
        {
            OnLocalizationSwitchLanguageEvent(new());
            listening = GameArchitecture.Interface.RegisterEvent<LocalizationSwitchLanguageEvent>(OnLocalizationSwitchLanguageEvent);
        }

        protected override void OnDestroy() => listening?.UnRegister();
    }
}
