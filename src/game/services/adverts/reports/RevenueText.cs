using System.Globalization;

namespace Zanth;

/// <summary>Revenues are stored as decimal text with a point, whatever the player's culture.</summary>
static class RevenueText
{
    extension(PlayerPrefsStringProperty text)
    {
        /// <summary>The stored amount. Damaged text counts as 0.</summary>
        public double Dollars
        {
            get => double.TryParse(text.Value, CultureInfo.InvariantCulture, out double amount) && double.IsFinite(amount) ? amount : 0;
            set => text.Value = value.ToString(CultureInfo.InvariantCulture);
        }
    }
}
