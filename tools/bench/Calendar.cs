using System.Globalization;

namespace Pelvane.Bench;

/// <summary>A career's calendar, which begins on a Monday morning. It is kept in a file, so that a later run can resume the career.</summary>
sealed class Calendar
{
    const int MorningHour = 6;

    readonly string file;

    public Calendar(string file)
    {
        this.file = file;
        if (File.Exists(file))
        {
            string[] lines = File.ReadAllLines(file);
            Day = int.Parse(lines[0]);
            Ahead = TimeSpan.Parse(lines[1], CultureInfo.InvariantCulture);
            return;
        }
        var now = DateTime.UtcNow;
        int daysToMonday = ((int)DayOfWeek.Monday - (int)now.DayOfWeek + 7) % 7 + 7;
        Ahead = now.Date.AddDays(daysToMonday).AddHours(MorningHour) - now;
        Save();
    }

    public int Day { get; private set; } = 1;

    /// <summary>How far the career is ahead of the real time.</summary>
    public TimeSpan Ahead { get; private set; }

    /// <summary>Goes on to the next morning.</summary>
    public void Turn()
    {
        Day++;
        Ahead += TimeSpan.FromDays(1);
        Save();
    }

    void Save() => File.WriteAllLines(file, [$"{Day}", Ahead.ToString(null, CultureInfo.InvariantCulture)]);
}
