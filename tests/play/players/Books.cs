using System.Text.Json;

namespace Pelvane.Tests;

/// <summary>The books hold every gain and payment of the player by prop and source.</summary>
/// <param name="Held">What the player has, by prop.</param>
sealed record Books(Dictionary<string, int> Held, Books.Entry[] Entries)
{
    public const string Wrenches = "WrenchToken",
        Gems = "Gem";

    /// <param name="Times">How often something was gained or spent for this reason.</param>
    public sealed record Entry(string Prop, string Source, int Times, int Sum);

    /// <summary>Reads the running game's books. They begin with what the player holds at the first reading.</summary>
    public static Books Read(RunningGame game)
    {
        var books = Ask("books");
        return books.Entries.Length == 0 ? Ask("books open") : books;

        Books Ask(string command) => JsonSerializer.Deserialize<Books>(game.Do(command))!;
    }

    /// <summary>Describes the first prop whose count the entries do not explain, or returns null.</summary>
    public string? Fault =>
        Held.Where(held => held.Value != Booked(held.Key))
            .Select(held => $"{held.Value} of {held.Key} are held, but {Booked(held.Key)} are booked")
            .FirstOrDefault();

    /// <summary>
    /// Returns the wins, the cost of all steps and the wrenches of all gift boxes that the books do not hold, since they were opened later.
    /// These never change.
    /// </summary>
    public (int Wins, int Spent, int Gifts) Beside(Ledger ledger) =>
        (
            ledger.Wins - Of(Wrenches, "outputWin").Times,
            ledger.Spent + Of(Wrenches, "refitConsume").Sum,
            ledger.Gifts - Of(Wrenches, "truckComplete").Sum
        );

    public Entry Of(string prop, string source) =>
        Entries.FirstOrDefault(entry => (entry.Prop, entry.Source) == (prop, source)) ?? new(prop, source, 0, 0);

    int Booked(string prop) => Entries.Where(entry => entry.Prop == prop).Sum(static entry => entry.Sum);

    public override string ToString() =>
        string.Join(
            '\n',
            Entries
                .OrderBy(static entry => entry.Prop)
                .Select(static entry => $"{entry.Prop, -14}{entry.Source, -22}{entry.Times, 5} times{entry.Sum, 8}")
        );
}
