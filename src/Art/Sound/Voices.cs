/*
 * Turns short spelled-out cries into finished mono waves. Men and Women each pair tables of lines
 * with a throat and a name prefix, and Record flattens the pairs, then has Shout synthesize each
 * line and Track add the hall and set the loudness. Nothing is computed until the result is
 * enumerated, and enumerating again synthesizes everything anew. Both sets contain the Herald's
 * cue names, so a caller has to keep them apart.
 */
using Kiban;

namespace Art.Sound;

/// <summary>What generals, leaders and the herald call, in a man's and in a woman's voice.</summary>
static class Voices
{
    /// <summary>
    /// A dash lengthens the sound before it by .16 s, so the last vowel of "kAishi--" lasts .13 +
    /// .32 = .45 s. No line may begin with a dash or end in "s", since the parser looks at the
    /// neighbouring sound or letter.
    /// </summary>
    private static readonly (string Cue, string Words)[] Herald =
    [
        ("kassenkaishi", "kassen kAishi--"), ("taiketsu", "tAiketsu-"), ("hankei", "hAnkei--"), ("kettyaku", "kEcchaku-"), ("titlecall", "gojin sAihai--"), ("titlecall_2", "gojin sAihai--"),
        ("syokaku", "shOukaku--"), ("keiryaku", "kEiryaku-"), ("denrei", "dEnrei--"),
    ];

    private static readonly (string Cue, string Words)[] Man =
    [
        ("kougeki", "sEi--ya"), ("kougeki_teppou", "utE--"), ("hidan_1", "gU-u"), ("hidan_2", "nO-o"), ("hidan_3", "gA-a"), ("shibou_1", "uwA----a"), ("shibou_2", "munE--n"), ("shibou_3", "fukA-ku"),
        ("toujou_1", "izA--"), ("toujou_2", "mAiru--"), ("toujou_ninja", "sanjOu-"), ("toujou_souhei", "namusA--n"),
    ];

    private static readonly (string Cue, string Words)[] Woman =
    [
        ("toujou", "mAirimasu--"), ("kougeki_1", "E--i"), ("kougeki_2", "yA--a"), ("kougeki_3", "hA--a"), ("hidan_1", "kyA-a"), ("hidan_2", "A-a"), ("hidan_3", "kU-u"),
        ("shibou_1", "aA----a"), ("shibou_2", "munE--n"), ("shibou_3", "sonnA---"),
    ];

    /// <summary>
    /// Spoken by the leaders of both sets, so a change here is heard in Men and Women alike.
    /// </summary>
    private static readonly (string Cue, string Words)[] Leader =
    [
        ("syutsujin", "shutsujI--n"), ("kougeki_1", "kakarE---"), ("kougeki_2", "uO----o"), ("kougeki_3", "sEi--ya"), ("hidan_1", "nU-u"), ("hidan_2", "gU-u"), ("hidan_3", "madA mada-"),
    ];

    private static readonly (string Cue, string Words)[] FallenLord = [("shibou", "mukO--nen")];
    private static readonly (string Cue, string Words)[] FallenLady = [("shibou_1", "aA----a"), ("shibou_2", "munE--n"), ("shibou_3", "kokomade-")];

    /// <summary>
    /// A larger Size raises the resonances: at 1.17 the first one of "a" moves from 800 to 936 Hz.
    /// </summary>
    private static readonly Throat Lord = new(132, 1, .5f), Lady = new(265, 1.17f, .12f), Crier = new(150, 1.02f, .3f);

    /// <summary>
    /// Each prefix repeats its throat for the Fallen lines, so that a leader dies in the voice he
    /// commands with; change both together.
    /// </summary>
    public static IEnumerable<Wave> Men() => Record(
    [
        (Herald, "", Crier), (Man, "", Lord), (Leader, "A_", new(122, .97f, .45f)), (Leader, "B_", new(104, .92f, .8f)), (Leader, "C_", new(158, 1.04f, .3f)),
        (FallenLord, "A_", new(122, .97f, .45f)), (FallenLord, "B_", new(104, .92f, .8f)), (FallenLord, "C_", new(158, 1.04f, .3f)),
    ]);

    public static IEnumerable<Wave> Women() => Record(
    [
        (Herald, "", Lady), (Woman, "", Lady), (Leader, "A_", new(250, 1.15f, .15f)), (Leader, "B_", new(300, 1.22f, .08f)),
        (FallenLady, "A_", new(250, 1.15f, .15f)), (FallenLady, "B_", new(300, 1.22f, .08f)),
    ]);

    private static IEnumerable<Wave> Record(((string Cue, string Words)[] Lines, string Set, Throat Throat)[] parts) =>
        parts.SelectMany(part => part.Lines.Select(line => (Name: part.Set + line.Cue, line.Words, part.Throat))).AsParallel().AsOrdered().Select((line, i) =>
        {
            // The seed is the place in the flattened list, which AsOrdered preserves:
            // "A_syutsujin" among the men follows 9 + 12 lines and gets 22. Inserting a line
            // alters the noise of all later ones.
            var cry = Shout.Say(line.Words, line.Throat, i + 1);
            // The extra quarter second leaves room for the hall to ring out, as a tape without
            // loop drops whatever passes its end.
            return new Track(cry.Length / (double)Track.Rate + .25, loop: false, stereo: false).Add(cry, 0).Hall(.22f, .6f).Finish(line.Name, -13);
        });
}
