using HostGameFramework.Runtime;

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

        /// <summary>The localization key, or "" for a text that code sets.</summary>
        [TextKey]
        public string Key { get; set; } = "";

        public string ValueZanth
        {
            get => Value;
            set => Value = value;
        }

        public string GetKey_Zanth() => Key;

        public void ChangeKey_Zanth(string key)
        {
            Key = key;
            UpdateText_Zanth();
        }

        public void UpdateText_Zanth()
        {
            if (Key != "")
                Value = Localization_Zanth.GetString_Zanth(Key);
        }

        protected override void OnCreate()
        {
            UpdateText_Zanth();
            listening = GameArchitecture.Interface.RegisterEvent<LocalizationSwitchLanguageEvent>(_ => UpdateText_Zanth());
        }

        protected override void OnDestroy() => listening?.UnRegister();
    }
}
