using Kiban;

namespace Art.Sound;

/// <summary>What generals, leaders and the herald call, in a man's and in a woman's voice.</summary>
static class Voices
{
    static readonly (string Cue, string Words)[] herald =
    [
        ("kassenkaishi", "kassen kAishi--"), ("taiketsu", "tAiketsu-"), ("hankei", "hAnkei--"), ("kettyaku", "kEcchaku-"), ("titlecall", "gojin sAihai--"), ("titlecall_2", "gojin sAihai--"),
        ("syokaku", "shOukaku--"),
    ];

    static readonly (string Cue, string Words)[] man =
    [
        ("kougeki", "sEi--ya"), ("kougeki_teppou", "utE--"), ("hidan_1", "gU-u"), ("hidan_2", "nO-o"), ("hidan_3", "gA-a"), ("shibou_1", "uwA----a"), ("shibou_2", "munE--n"), ("shibou_3", "fukA-ku"),
        ("toujou_1", "izA--"), ("toujou_2", "mAiru--"), ("toujou_ninja", "sanjOu-"), ("toujou_souhei", "namusA--n"),
    ];

    static readonly (string Cue, string Words)[] woman =
    [
        ("toujou", "mAirimasu--"), ("kougeki_1", "E--i"), ("kougeki_2", "yA--a"), ("kougeki_3", "hA--a"), ("hidan_1", "kyA-a"), ("hidan_2", "A-a"), ("hidan_3", "kU-u"),
        ("shibou_1", "aA----a"), ("shibou_2", "munE--n"), ("shibou_3", "sonnA---"),
    ];

    static readonly (string Cue, string Words)[] leader =
    [
        ("syutsujin", "shutsujI--n"), ("kougeki_1", "kakarE---"), ("kougeki_2", "uO----o"), ("kougeki_3", "sEi--ya"), ("hidan_1", "nU-u"), ("hidan_2", "gU-u"), ("hidan_3", "madA mada-"),
    ];

    static readonly (string Cue, string Words)[] fallenLord = [("shibou", "mukO--nen")];
    static readonly (string Cue, string Words)[] fallenLady = [("shibou_1", "aA----a"), ("shibou_2", "munE--n"), ("shibou_3", "kokomade-")];

    static readonly Throat lord = new(132, 1, .5f), lady = new(265, 1.17f, .12f), crier = new(150, 1.02f, .3f);

    public static IEnumerable<Wave> Men() => Record(
    [
        (herald, "", crier), (man, "", lord), (leader, "A_", new(122, .97f, .45f)), (leader, "B_", new(104, .92f, .8f)), (leader, "C_", new(158, 1.04f, .3f)),
        (fallenLord, "A_", new(122, .97f, .45f)), (fallenLord, "B_", new(104, .92f, .8f)), (fallenLord, "C_", new(158, 1.04f, .3f)),
    ]);

    public static IEnumerable<Wave> Women() => Record(
    [
        (herald, "", lady), (woman, "", lady), (leader, "A_", new(250, 1.15f, .15f)), (leader, "B_", new(300, 1.22f, .08f)),
        (fallenLady, "A_", new(250, 1.15f, .15f)), (fallenLady, "B_", new(300, 1.22f, .08f)),
    ]);

    static IEnumerable<Wave> Record(((string Cue, string Words)[] Lines, string Set, Throat Throat)[] parts) =>
        parts.SelectMany(part => part.Lines.Select(line => (Name: part.Set + line.Cue, line.Words, part.Throat))).AsParallel().AsOrdered().Select((line, i) =>
        {
            var cry = Shout.Say(line.Words, line.Throat, i + 1);
            return new Track(cry.Length / (double)Track.Rate + .25, loop: false, stereo: false).Add(cry, 0).Hall(.22f, .6f).Finish(line.Name, .75f, 1.6f);
        });
}
