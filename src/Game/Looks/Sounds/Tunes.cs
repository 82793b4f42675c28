/*
 * Composes the game's four pieces of music from note texts and returns each as a finished clip. A
 * tune creates its own Score, chooses a stretch of bars with Section, then passes texts together
 * with callbacks: the score works out when and how high each note is, and the callback picks the
 * instrument that adds it to the shared sketch, score.Sound. Section must come first, because
 * Line, Chords and Rhythm write into the stretch chosen last. InRoom and Finish close the tune
 * once all layers are in. No state is shared between tunes, so GameSounds can make several at once
 * on its worker threads.
 */
using Engine.Sound;

namespace Game.Looks.Sounds;

/// <summary>The music as text; <see cref="Score"/> tells how to read it.</summary>
internal static class Tunes
{
    /// <summary>
    /// GameSounds calls this through its cache, or directly when there is none, and keeps the clip
    /// in a slot per enum value. A new Tune value needs an arm here: without one the exception is
    /// caught and logged there, the slot stays empty and that music never starts.
    /// </summary>
    public static SoundClip Make(Tune tune) =>
        tune switch
        {
            Tune.Menu => Menu(),
            Tune.Battle => Battle(),
            Tune.Boss => Boss(),
            Tune.Horde => Horde(),
            _ => throw new ArgumentOutOfRangeException(nameof(tune), tune, "No music."),
        };

    // A workshop on a good morning: marimba over plucked strings, with a light swing.
    private static SoundClip Menu()
    {
        // The sections below must fill all 32 bars: 0 to 15, 16 to 23 and 24 to 31, with one more
        // laid over 8 to 15.
        var score = new Score(bars: 32, beatsPerMinute: 96, root: 60, Score.Major, swing: 0.16f);
        SoundSketch sound = score.Sound;
        const string Calm = "5.7.a.75|6.5.a.6.|6.7.a.c.|4.2.54..|5.7.a.75|6.a.b.a.|76.54.65|3.5.1...";
        const string Bright = "c.a.5-..|b.a.6-..|5.6.a.c.|b---....|c.a.5-.6|a.6.4-..|5.4.3.2.|1.3.5...";
        const string Cheerful = "5.7.a.c-|c.b.a.6.|6.7.a.c.|b.a.7.5.|5.7.a.c-|d.c.a.6.|7.a.b.7.|a---....";
        const string Bass = "1...5...|4...1...|6...3...|5...2...|1...5...|4...1...|5...5...|1...5...";

        // Each text in these tunes has a number of bars that goes evenly into its section, here
        // 16, 8, 4 or 1 into 16. Keep to that when lengthening a phrase, or its layers no longer
        // end together.
        score.Section(0, 16);
        // The constants have no bar line at their ends, so joining two takes exactly one between
        // them. Calm fills bars 0 to 7 and Bright bars 8 to 15.
        score.Line(Calm + "|" + Bright, Tune, octave: 1);
        Accompany("14651451", Bass);
        Drum();
        // The second half gets a bell an octave up, so that the tune has somewhere to go.
        score.Section(8, 8);
        // This adds to what bars 8 to 15 already hold. It matches the marimba note for note only
        // because Bright begins at bar 8 above; moving one means moving the other.
        score.Line(Bright, Sparkle, octave: 2);

        // Lunch break: the drums rest, the strings think aloud.
        score.Section(16, 8);
        score.Line(
            "c---b.a.|a---6...|5.6.a-..|b-----..|c---d.c.|a-b-a-6-|4.6.b-a-|7---5-..",
            (start, hertz, _) => sound.Pluck(start, hertz, 0.6f, length: 0.9f, bright: 0.6f, pan: 0.3f),
            octave: 0
        );
        // The chord digits repeat the first note of each bass bar: 6, 4, 1, 5, 6, 4, 2, 5. Change
        // both together, or the strings and the bass will disagree.
        Accompany("64156425", "6...3...|4...1...|1...5...|5...2...|6...3...|4...1...|2...6...|5...6.7.");

        score.Section(24, 8);
        score.Line(Cheerful, Tune, octave: 1);
        score.Line(Cheerful, Sparkle, octave: 2);
        Accompany("14651451", Bass);
        Drum();
        return sound.InRoom(0.22f).Finish(-14.8f);

        // Inside this method the name Tune means this function and hides the enum. The length goes
        // unused, since a struck bar rings out by itself however long the note is written.
        void Tune(float start, float hertz, float length) => sound.Marimba(start, hertz, 0.5f, pan: 0.15f);

        void Sparkle(float start, float hertz, float length) => sound.Bell(start, hertz, 0.12f, decay: 0.16f, pan: 0.4f);

        // Writes into whichever section was chosen last, so it must be called after Section, as
        // must Drum.
        void Accompany(string chords, string bass)
        {
            score.Line(bass, (start, hertz, _) => sound.Pluck(start, hertz, 0.95f, length: 0.55f, bright: 0.22f), octave: -1);
            // The tones of a chord start slightly apart, like a strum: tone 2 comes 0.022 after
            // the chord's own start. Without the offset they would sound as one block.
            score.Chords(
                chords,
                "..xx..xx",
                (start, hertz, _, tone) =>
                    sound.Pluck(start + tone * 0.011f, hertz, 0.22f, length: 0.5f, bright: 0.55f, pan: -0.5f)
            );
        }

        void Drum()
        {
            score.Rhythm("X...X...", (start, accent) => sound.Kick(start, 0.5f * accent));
            score.Rhythm("..X...X.|..X...X.|..X...X.|..X...Xx", (start, accent) => sound.Snare(start, 0.28f * accent));
            score.Rhythm("xXxXxXxX", (start, accent) => sound.Hat(start, 0.15f * accent));
        }
    }

    // On the hunt: a running bass, short horns that answer a cheeky marimba.
    private static SoundClip Battle()
    {
        // Dorian on key 62, a D, uses only white keys, as does the menu's major on 60, a C.
        var score = new Score(bars: 32, beatsPerMinute: 132, root: 62, Score.Dorian);
        SoundSketch sound = score.Sound;
        const string Chase = "a.75.7..|..65.45.|6.54.3..|4--..345|a.75.7..|..65.45.|7.65.43.|1--.....";
        const string Calls = "5---3---|4---6---|6---4---|7-------|5---3---|4---6---|5---7---|a---....";
        const string Run = "11.1.1a1|44.4.4d4|44.4.4d4|77.7.7g7|11.1.1a1|44.4.4d4|77.7.7g7|11.1.5a5";

        score.Section(0, 16);
        // Eight new bars come first and end in a bar line, so Chase can be joined on directly and
        // starts at bar 8. The horn and bass texts below are built the same way, which makes Calls
        // and Run enter with it.
        score.Line("1.34.5..|..54.34.|1.34.5.7|a-.7.5..|1.34.5..|..54.34.|4.43.1.7|1--.....|" + Chase, Tune);
        score.Line("........|5--.....|........|....c-b-|........|5--.....|........|..5-7-a-|" + Calls, Call, octave: -1);
        score.Line("11.1.1a1|11.1.1a1|77.7.7g7|44.4.4d4|11.1.1a1|11.1.1a1|44.4.4d4|11.1.5a5|" + Run, Bass, octave: -2);
        Drum();

        // On tiptoe: half the drums, and the horns tell the tale.
        score.Section(16, 8);
        score.Line("1.3.5.3.|1.3.5.3.|3.5.7.5.|3.5.7.5.|4.6.a.6.|4.6.a.6.|7.b.d.b.|7.b.d.b.", Tune);
        score.Line("5-------|..5.4.3.|5-----4-|3-------|4-------|..6.5.4.|4---2---|2---3.4.", Call, octave: -1);
        score.Line("1...1.5.|1...1.5.|3...3.7.|3...3.7.|4...4.1.|4...4.1.|7...7.4.|7...7.5.", Bass, octave: -2);
        score.Rhythm("X.......X.......", (start, accent) => sound.Kick(start, 0.7f * accent));
        score.Rhythm("x.x.x.x.x.x.x.x.", (start, accent) => sound.Hat(start, 0.15f * accent, pan: -0.4f));

        score.Section(24, 8);
        score.Line(Chase, Tune);
        // Doubles the marimba's tune on the other side of the room, pan -0.5 against 0.35, so that
        // the last section is wider than the first although the notes are the same.
        score.Line(
            Chase,
            (start, hertz, _) => sound.Pluck(start, hertz, 0.3f, length: 0.3f, bright: 0.7f, pan: -0.5f),
            octave: 1
        );
        score.Line(Calls, Call, octave: -1);
        score.Line(Run, Bass, octave: -2);
        Drum();
        return sound.InRoom(0.16f).Finish(-18);

        void Tune(float start, float hertz, float length) => sound.Marimba(start, hertz, 0.55f, pan: 0.35f);

        // The horn is the one voice here that holds a note for its written length. It is blown for
        // nine tenths of it, so a length of 1 lasts 0.9 and leaves a little air before the next
        // note.
        void Call(float start, float hertz, float length) => sound.Horn(start, hertz, length * 0.9f, 0.24f, pan: -0.45f);

        void Bass(float start, float hertz, float length) => sound.Pluck(start, hertz, 0.8f, length: 0.3f, bright: 0.3f);

        void Drum()
        {
            score.Rhythm("X.....x.X.......", (start, accent) => sound.Kick(start, 0.75f * accent));
            score.Rhythm("....X.......X...|....X.......X.xx", (start, accent) => sound.Snare(start, 0.36f * accent));
            score.Rhythm("x.X.x.X.x.X.x.Xx", (start, accent) => sound.Hat(start, 0.15f * accent));
        }
    }

    // Something large dances badly: low brass in triplets, a plucked tiptoe above, big drums.
    private static SoundClip Boss()
    {
        // Each bar of this tune has twelve steps, four groups of three, in melodies and drums
        // alike. A bar of eight or sixteen would break the triplets.
        var score = new Score(bars: 32, beatsPerMinute: 120, root: 57, Score.HarmonicMinor);
        SoundSketch sound = score.Sound;
        const string Stomp =
            "a--a.bc--b..|a--7--a-----|d--d.ef--e..|e-----......|a--a.bc--b..|a--7--a-----|f--e--d--b..|a-----......";
        const string Tiptoe =
            "a..c..a..c..|b..g..a.....|d..f..d..f..|e..7..5.....|a..c..a..c..|b..g..a.....|f..e..d..b..|a.....e.....";
        const string Walk =
            "1..5..1..5..|1..5..1..5..|4..1..4..1..|5..2..5..2..|1..5..1..5..|1..5..1..5..|4..6..5..7..|1..5..1.....";

        score.Section(0, 16);
        score.Line(Stomp, Brass, octave: -2);
        // The eight bars before Tiptoe are mostly rests, but they must stay: they hold it back
        // until bar 8 and leave the brass alone except for short runs in bars 3 and 7.
        score.Line(
            "............|............|............|......7.6.5.|............|............|............|......5.6.7.|" + Tiptoe,
            Toes
        );
        score.Line(Walk, Bass, octave: -2);
        Drum();

        // It stops to listen: one horn asks, small feet answer.
        score.Section(16, 8);
        score.Line(
            "............|......e-----|f-----d-----|e-----b-----|c-----------|c-----a-----|d-----f-----|e-----------",
            (start, hertz, length) => sound.Horn(start, hertz, length * 0.9f, 0.3f, pan: -0.3f),
            octave: -1
        );
        score.Line(
            "a..c..e..c..|a..c..e..c..|d..f..a..f..|e..b..7..5..|a..e..c..a..|6..a..c..a..|d..a..6..4..|5..7..b..e..",
            Toes
        );
        score.Line(
            "1.....5.....|1.....5.....|4.....1.....|5.....2.....|1.....5.....|6.....3.....|4.....1.....|5.....7.....",
            Bass,
            octave: -2
        );
        score.Rhythm("X...........", Thump);
        score.Rhythm("x..x..x..x..", (start, accent) => sound.Hat(start, 0.12f * accent));

        score.Section(24, 8);
        score.Line(Stomp, Brass, octave: -2);
        score.Line(Tiptoe, Toes);
        // The same notes as the line above, from the opposite side.
        score.Line(Tiptoe, (start, hertz, _) => sound.Marimba(start, hertz, 0.3f, pan: -0.35f));
        score.Line(Walk, Bass, octave: -2);
        Drum();
        return sound.InRoom(0.3f).Finish(-17.6f);

        // One written note becomes three horns an octave apart: 110 hertz also sounds at 55 and
        // 220, the written pitch loudest.
        void Brass(float start, float hertz, float length)
        {
            sound.Horn(start, hertz, length * 0.85f, 0.5f, pan: -0.1f);
            sound.Horn(start, hertz / 2, length * 0.85f, 0.22f, pan: 0.1f);
            // The octave above carries the tune on small loudspeakers.
            sound.Horn(start, hertz * 2, length * 0.85f, 0.3f, pan: 0.2f);
        }

        void Toes(float start, float hertz, float length)
        {
            sound.Pluck(start, hertz, 0.45f, length: 0.35f, bright: 0.7f, pan: 0.35f);
            sound.Bell(start, hertz * 2, 0.07f, decay: 0.1f, pan: 0.5f);
        }

        void Bass(float start, float hertz, float length) => sound.Pluck(start, hertz, 0.85f, length: 0.5f, bright: 0.25f);

        // Stands in for the kick of the other tunes. It has the shape that Rhythm calls for, a
        // start and an accent, so it can be passed by name. After the pair of pitches come slide
        // and decay.
        void Thump(float start, float accent) => sound.Glide(start, 0.5f, 0.8f * accent, (130, 44), 0.04f, 0.15f, drive: 1.8f);

        void Drum()
        {
            score.Rhythm("X.....x.....|X.....x..x.x", Thump);
            score.Rhythm("...X.....X..|...X.....X.x", (start, accent) => sound.Snare(start, 0.34f * accent));
            score.Rhythm("X.xX.xX.xX.x", (start, accent) => sound.Hat(start, 0.12f * accent));
        }
    }

    // Far too many of them: A minor on the white keys, so that every effect stays in tune.
    private static SoundClip Horde()
    {
        // The seventh step is 10, not the 11 of harmonic minor: 57 + 10 = 67 is a G, while 68
        // would be a black key.
        int[] minor = [0, 2, 3, 5, 7, 8, 10];
        var score = new Score(bars: 40, beatsPerMinute: 150, root: 57, minor);
        SoundSketch sound = score.Sound;
        const string Flight = "a.a.b.c.|b.a.5...|c.c.b.a.|7---b---|a.a.b.c.|d.c.b.a.|6.a.d.a.|5.7.b...";
        const string Answer = "c.e.a.e.|c.e.a.e.|c.f.a.f.|b.d.g.d.|c.e.a.e.|c.e.a.e.|d.f.a.f.|b.e.7.5.";
        const string Gallop = "1.11.1.1|1.11.1.5|6.66.6.6|7.77.7.7|1.11.1.1|1.11.1.5|4.44.4.4|5.55.5.5";
        const string Brass = "........|....5-7-|a---6---|7---....|........|....5-7-|6---4---|5---7---";
        // The full band plays four blocks of eight bars and leaves 16 to 23 free for the quiet
        // part written after the loop. Bars need not be written in order, since Section sets the
        // place. Each block changes the layers: 0 has Flight without horns, 8 has Answer with
        // horns, 24 has Flight with horns, and 32 adds Answer on top.
        foreach (int first in (int[])[0, 8, 24, 32])
        {
            score.Section(first, 8);
            score.Line(Gallop, (start, hertz, _) => sound.Pluck(start, hertz, 0.85f, length: 0.25f, bright: 0.35f), octave: -2);
            score.Line(first == 8 ? Answer : Flight, (start, hertz, _) => sound.Marimba(start, hertz, 0.5f, pan: 0.35f));
            if (first != 0)
                score.Line(
                    Brass,
                    (start, hertz, length) => sound.Horn(start, hertz, length * 0.85f, 0.3f, pan: -0.45f),
                    octave: -1
                );
            // The two melodies meet only here. Both follow the same eight bars of bass, so a
            // change to Gallop has to suit Flight and Answer alike.
            if (first == 32)
                score.Line(Answer, (start, hertz, _) => sound.Pluck(start, hertz, 0.3f, length: 0.25f, bright: 0.7f, pan: -0.5f));
            score.Rhythm("X...X...X...X.x.", (start, accent) => sound.Kick(start, 0.7f * accent));
            score.Rhythm("....X..x....X...|....X..x....X.xx", (start, accent) => sound.Snare(start, 0.32f * accent));
            score.Rhythm("x.X.x.X.x.X.x.XX", (start, accent) => sound.Hat(start, 0.14f * accent));
        }
        // They have lost sight of the hero for a moment.
        score.Section(16, 8);
        score.Line(
            "1.......|1.......|6.......|7.......|1.......|1.......|4.......|5...5.5.",
            (start, hertz, _) => sound.Pluck(start, hertz, 0.9f, bright: 0.3f),
            octave: -2
        );
        score.Line(
            "5-------|5---3---|4---6---|5-------|5-------|7---5---|6-------|7-------",
            (start, hertz, length) => sound.Horn(start, hertz, length * 0.9f, 0.28f, pan: -0.3f),
            octave: -1
        );
        score.Line(
            "1.3.5.3.|1.3.5.3.|1.3.6.3.|2.4.7.4.|1.3.5.3.|1.3.5.3.|1.4.6.4.|2.5.7.5.",
            (start, hertz, _) => sound.Pluck(start, hertz, 0.35f, length: 0.4f, bright: 0.6f, pan: 0.4f)
        );
        score.Rhythm("X...............", (start, accent) => sound.Kick(start, 0.7f * accent));
        return sound.InRoom(0.18f).Finish(-19);
    }
}
