using System.Globalization;
using Pelvane.Deals;
using Pelvane.Klondike;

const string Usage = """
    Makes the deals that the game ships, all with solutions. The same seed makes the same deals.
      deals write FOLDER [SEED]            the pools and their solutions (content/deals)
      deals odds DRAW [COUNT] [SEED]       how many random deals can be won when all cards are known
    """;

switch (args)
{
    case ["write", var folder, ..]:
        var report = Console.Out;
        Console.SetOut(TextWriter.Null); // the game's rule book thinks aloud
        Pools.Write(folder, Number(2, 1), report);
        return 0;
    case ["odds", "1" or "3", ..]:
        Odds.Print(Number(1, 1), Number(2, 2000), Number(3, 1), new Effort(8_000_000));
        return 0;
    default:
        Console.Error.WriteLine(Usage);
        return 2;
}

int Number(int place, int usual) => place < args.Length ? int.Parse(args[place], CultureInfo.InvariantCulture) : usual;
