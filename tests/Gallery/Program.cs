/*
 * Collects the exhibits by reflection, reads the command line and passes the work on. The modes
 * --list, --schedule, --soak and --range finish at once; what remains is sorted into pictures,
 * measuring or a window, and the names choose the exhibits for it. The exit code is 0 on success
 * or for --help, 2 for arguments it cannot use and 3 when a device fails.
 */
using System.Reflection;
using Engine.Devices;
using Gallery;

// Every list called All counts, so that a new one needs no entry anywhere.
Exhibit[] exhibits =
[
    .. typeof(Exhibit)
        .Assembly.GetTypes()
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => type.GetField("All", BindingFlags.Static | BindingFlags.Public)?.GetValue(null))
        .OfType<IEnumerable<Exhibit>>()
        .SelectMany(list => list),
];

if (args is ["--list"])
{
    foreach (Exhibit exhibit in exhibits)
        Console.WriteLine(exhibit.Name);
    return 0;
}
if (args is ["--schedule"])
{
    Schedules.Print();
    return 0;
}
// Without a whole number of minutes this does not match, and the usage text below answers with 2.
if (args is ["--soak", var minutes] && int.TryParse(minutes, out int length))
{
    Soak.Run(length);
    return 0;
}
if (args is ["--range", ..])
{
    // A missing or unreadable count means all levels, as RangeReport stops at the last one there
    // is.
    RangeReport.Print(args.Length > 1 && int.TryParse(args[1], out int levels) ? levels : int.MaxValue);
    return 0;
}
bool saves = args.Length > 0 && args[0] == "--pictures";
bool measures = args.Length > 0 && args[0] == "--measure";
// Pictures need a folder after the option. Any other first argument with a dash has matched no
// mode by now, so it gets the usage text.
if (args.Length > 0 && !measures && (saves ? args.Length < 2 : args[0].StartsWith('-')))
{
    Console.WriteLine(
        "Gallery [NAME...]                 shows exhibits in a window: left and right change, F5 reads the shaders anew"
    );
    Console.WriteLine("Gallery --pictures DIR [NAME...]  saves them as pictures, without a window");
    Console.WriteLine("Gallery --measure [NAME...]       prints what their frames cost, without a window");
    Console.WriteLine("Gallery --list                    names them all");
    Console.WriteLine(
        "Gallery --range [LEVELS]          prints what each weapon does to dummies in a second, for its first levels or all"
    );
    Console.WriteLine("Gallery --schedule                prints the order of a battle step for each mode");
    Console.WriteLine("Gallery --soak MINUTES            fights in the arena as fast as it can and prints what must not grow");
    return args[0] == "--help" ? 0 : 2;
}
string[] names =
    saves ? args[2..]
    : measures ? args[1..]
    : args;
// Keeps the order of the full list, whatever the order of the names, and takes an exhibit once
// even if two names match it.
Exhibit[] chosen = names.Length == 0 ? exhibits : Array.FindAll(exhibits, e => names.Any(name => Matches(e.Name, name)));
// One unknown name stops the run before anything is drawn or saved.
if (names.FirstOrDefault(name => !chosen.Any(e => Matches(e.Name, name))) is { } unknown)
{
    Console.Error.WriteLine($"No exhibit is called '{unknown}'. --list names them all.");
    return 2;
}
try
{
    if (saves)
        Showroom.SavePictures(chosen, args[1]);
    else if (measures)
        Showroom.Measure(chosen);
    else
        Showroom.Open(chosen);
    return 0;
}
catch (DeviceException e)
{
    Console.Error.WriteLine(e.Message);
    return 3;
}

// "hero" shows everything below hero/ as well.
static bool Matches(string exhibit, string name) => exhibit == name || exhibit.StartsWith(name + "/", StringComparison.Ordinal);
