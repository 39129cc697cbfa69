using Pelvane.Deals;
foreach (int d in new[]{3,1}) Odds.Print(d, int.Parse(args[0]), 1, new(int.Parse(args[1])));
