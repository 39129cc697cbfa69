using System.CommandLine;
using Pelvane;
using Pelvane.Deals;
using Pelvane.Klondike;

var folder = new Argument<string>("folder") { Description = "Where the files go, usually content/deals" }.RejectOptions();
var seed = new Argument<int>("seed") { Description = "The same seed makes the same deals", DefaultValueFactory = _ => 1 };
var write = new Command("write", "Write the pools and their solutions") { folder, seed };
write.SetAction(parsed => Pools.Write(parsed.GetRequiredValue(folder), parsed.GetValue(seed), Console.Out));

var draw = new Argument<int>("draw") { Description = "Cards drawn from the stock at a time" }.AcceptOnlyFromAmong("1", "3");
var count = new Argument<int>("count") { Description = "How many deals to try", DefaultValueFactory = _ => 2000 };
var odds = new Command("odds", "Print how many random deals can be won when all cards are known") { draw, count, seed };
odds.SetAction(parsed => Odds.Print(parsed.GetValue(draw), parsed.GetValue(count), parsed.GetValue(seed), new SearchLimits(8_000_000)));

return new RootCommand("Makes the deals that the game ships, all with solutions.") { write, odds }.Run(args);
