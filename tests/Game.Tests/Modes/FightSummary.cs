/*
 * Prints a table to the console with one column for each range of floors, and sets what was
 * measured beside what is wanted. It judges nothing itself: a reader compares the rows. Print
 * hands Row a function that is called once per range; the helpers gather the evenings, lent fights
 * or outings of that range from the careers, and Show turns them into text. The careers must have
 * been played before, and busy and plain must stand in the same order, as Ratios pairs them by
 * position.
 */
using System.Globalization;

namespace Game.Tests.Modes;

/// <summary>What several lives have in common, by ranges of floors, beside what is wanted.</summary>
/// <param name="busy">Who play all modes.</param>
/// <param name="plain">The same without any other mode, in the same order.</param>
internal sealed class FightSummary(Career[] busy, Career[] plain, Career[] blind)
{
    /// <summary>Of full health.</summary>
    private const float Scratch = 0.01f;
    /// <summary>
    /// So many fights in a row below Scratch make a stretch.
    /// </summary>
    private const int Stretch = 3;

    /// <summary>Before a fight of any kind.</summary>
    private const float SecondsInMenu = 30;

    /// <summary>
    /// Both ends belong to a range and none overlap, so a floor from 1 to 60 falls in exactly one
    /// column. Rows of wanted values name only the first five.
    /// </summary>
    private static readonly Range[] s_ranges = [new(1, 5), new(6, 12), new(13, 20), new(21, 30), new(31, 40), new(41, 60)];

    /// <summary>Of floors.</summary>
    private readonly record struct Range(int From, int To)
    {
        public bool Has(int floor) => floor >= From && floor <= To;
    }

    /// <summary>
    /// busy may be empty when nothing is played between floors. Its rows then show a dash, or 0 and
    /// 0/0 where something is counted.
    /// </summary>
    public void Print()
    {
        Row("floors", range => $"{range.From}-{range.To}");
        Wanted("dodging: wins", "100 %", "100 %", "95 %", "95 %", "80 %");
        Row("  all modes", range => Wins(busy, range));
        Row("  floors alone", range => Wins(plain, range));
        Wanted("blind, in the same gear: wins", "100 %", "75 %", "65 %", "55 %", "30 %");
        Row("  all modes", range => Mean(Lent(busy, range), fight => fight.IsWon ? 1 : 0));
        Row("  floors alone", range => Mean(Lent(plain, range), fight => fight.IsWon ? 1 : 0));
        Wanted("dodging: damage taken", "0-25 %", "10-25 %", "15-35 %", "10-35 %", "20-70 %");
        Row("  all modes", range => Mean(Fights(busy, range), fight => fight.Taken));
        Row("  floors alone", range => Mean(Fights(plain, range), fight => fight.Taken));
        Wanted("most tries in a row", "5, blind 8");
        Row("  all modes", range => MostTries(busy, range));
        Row("  floors alone", range => MostTries(plain, range));
        Row("  blind, floors alone", range => MostTries(blind, range));
        Wanted("all modes to floors alone: strength", "1.5 at most");
        Row("  mean", range => Show(Ratios(range), ratios => ratios.Average(), "0.00"));
        Row("  most", range => Show(Ratios(range), ratios => ratios.Max(), "0.00"));
        Wanted("parts an hour", "the arena's within a third of the floors'");
        foreach (string mode in Career.Modes)
            Row($"  {mode}", range => PartsAnHour(mode, range));
        Wanted("three floors without a scratch", "none");
        Row("  all modes", range => Unscathed(busy, range));
        Row("  floors alone", range => Unscathed(plain, range));
        Wanted("the hero didn't grow before", "hardly ever from floor 8 to 40");
        Row("  all modes", range => NotGrown(busy, range));
        Row("  floors alone", range => NotGrown(plain, range));
        Row("seconds a fight", range => Show(Fights(plain, range), fights => fights.Average(fight => fight.Seconds), "0"));
    }

    /// <summary>
    /// The widths, 38 for the name and 10 for each column, must match those in Wanted, or the
    /// values no longer stand under each other.
    /// </summary>
    private static void Row(string name, Func<Range, string> show) =>
        Console.WriteLine($"{name, -38}{string.Concat(s_ranges.Select(range => $"{show(range), 10}"))}");

    /// <summary>
    /// A single value is a remark on the whole row and is printed as a sentence; several are set in
    /// columns from the first range on.
    /// </summary>
    private static void Wanted(string name, params string[] values) =>
        Console.WriteLine(
            values.Length == 1
                ? $"{name, -38}  wanted: {values[0]}"
                : $"{name, -38}{string.Concat(values.Select(value => $"{value, 10}"))}  wanted"
        );

    /// <summary>
    /// Counts tries and not floors: a floor lost twice and then won gives 33 %.
    /// </summary>
    private static string Wins(Career[] careers, Range range) => Mean(Fights(careers, range), fight => fight.IsWon ? 1 : 0);

    private static FloorFight[] Fights(Career[] careers, Range range) =>
        [.. careers.SelectMany(career => career.Evenings).Where(one => range.Has(one.Floor)).Select(one => one.Fight)];

    /// <summary>
    /// Fights from InBlindHands, which stand apart from the career's own evenings and so don't
    /// enter Fights.
    /// </summary>
    private static FloorFight[] Lent(Career[] careers, Range range) =>
        [.. careers.SelectMany(career => career.InBlindHands).Where(one => range.Has(one.Floor)).Select(one => one.Fight)];

    /// <summary>
    /// The percent sign in the format multiplies by 100, so values must be shares of one: three
    /// wins in four fights, 0.75, print as 75 %.
    /// </summary>
    private static string Mean(FloorFight[] fights, Func<FloorFight, double> value) =>
        Show(fights, some => some.Average(value), "0 %");

    /// <summary>And on which floor.</summary>
    private static string MostTries(Career[] careers, Range range) =>
        Show(
            [.. careers.SelectMany(career => career.Evenings).Where(one => range.Has(one.Floor))],
            some => some.MaxBy(one => one.Try) is var worst ? $"{worst.Try} ({worst.Floor})" : ""
        );

    /// <summary>
    /// Compares two careers at the same place in both arrays, floor by floor, by their strength at
    /// the first try: 300 against 200 gives 1.5. The join drops floors that only one of them has
    /// reached.
    /// </summary>
    private double[] Ratios(Range range) =>
        [
            .. busy.Zip(plain)
                .SelectMany(pair =>
                    Firsts(pair.First)
                        .Join(
                            Firsts(pair.Second),
                            one => one.Floor,
                            one => one.Floor,
                            (all, alone) => (all.Floor, all.Strength / alone.Strength)
                        )
                )
                .Where(one => range.Has(one.Floor))
                .Select(one => one.Item2),
        ];

    /// <summary>
    /// Leaves out repeated tries, so a floor that took many doesn't weigh more in a comparison.
    /// </summary>
    private static IEnumerable<Career.Evening> Firsts(Career career) => career.Evenings.Where(one => one.Try == 1);

    private string PartsAnHour(string mode, Range range)
    {
        Outings.Pay[] pays =
        [
            .. busy.Concat(plain)
                .SelectMany(career => career.Pays)
                .Where(one => one.Mode == mode && range.Has(one.Floor))
                .Select(one => one.Pay),
        ];
        // Divides the sum of parts by the sum of time, so long outings weigh more than short ones.
        // The time in the menu is added to each outing but taps: 2 parts in 90 seconds make 60 an
        // hour, by taps 80.
        return Show(
            pays,
            some => some.Sum(pay => pay.Parts) * 3600 / some.Sum(pay => pay.Seconds + (mode == "taps" ? 0 : SecondsInMenu)),
            "0"
        );
    }

    /// <summary>How many such stretches end in the range.</summary>
    private static string Unscathed(Career[] careers, Range range)
    {
        int count = 0;
        foreach (Career career in careers)
        {
            // Begins anew with each career, so a stretch never runs from one life into the next.
            int clean = 0;
            foreach (Career.Evening one in career.Evenings)
            {
                clean = one.Fight.Taken < Scratch ? clean + 1 : 0;
                // Each further clean fight ends another stretch: five in a row count as three, at
                // the third, fourth and fifth, each in the range of its own floor.
                if (clean >= Stretch && range.Has(one.Floor))
                    count++;
            }
        }
        return $"{count}";
    }

    private static string NotGrown(Career[] careers, Range range)
    {
        (int still, int all) = (0, 0);
        foreach (Career career in careers)
        {
            Career.Evening[] firsts = [.. Firsts(career)];
            // Pairs each first try with the one before it; the later floor decides the range, and
            // the first has nothing to be compared with. Equal strength counts as not grown: 10,
            // 12, 12, 11 gives 2/3.
            foreach ((Career.Evening before, Career.Evening now) in firsts.Zip(firsts.Skip(1)))
                if (range.Has(now.Floor))
                    (still, all) = (still + (now.Strength > before.Strength ? 0 : 1), all + 1);
        }
        return $"{still}/{all}";
    }

    /// <summary>
    /// The invariant culture keeps the point in 0.00 whatever the machine's language.
    /// </summary>
    private static string Show<T>(T[] some, Func<T[], double> sum, string format) =>
        Show(some, found => sum(found).ToString(format, CultureInfo.InvariantCulture));

    /// <summary>
    /// Guards the functions passed in: Average and Max throw on an empty array, so a range nobody
    /// reached shows a dash.
    /// </summary>
    private static string Show<T>(T[] some, Func<T[], string> show) => some.Length > 0 ? show(some) : "-";
}
