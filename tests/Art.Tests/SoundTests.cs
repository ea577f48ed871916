using Art.Sound;

namespace Art.Tests;

public class SoundTests
{
    private static IEnumerable<string> Three(string name) => Enumerable.Range(1, 3).Select(n => $"{name}_{n}");

    public static TheoryData<string, string[]> Sheets => new()
    {
        { "SE", "002 003 007 008 009 012 015 016 017 018 019 030 034 042 045 048 050 053 054 055 061_sp 116 126 127 200 214 215 216 218 219 1005 adv1".Split(' ').Select(n => "se_" + n).ToArray() },
        { "SV_MALE", ["kassenkaishi", "taiketsu", "keiryaku", "denrei", "hankei", "kettyaku", "titlecall", "kougeki", "kougeki_teppou", "toujou_1", "toujou_2", "toujou_ninja", "toujou_souhei", "A_syutsujin", "B_shibou", "C_kougeki_3", .. Three("hidan"), .. Three("shibou")] },
        { "SV_FEMALE", ["kassenkaishi", "taiketsu", "keiryaku", "denrei", "hankei", "kettyaku", "titlecall", "toujou", "A_syutsujin", "B_shibou_3", .. Three("kougeki"), .. Three("hidan"), .. Three("shibou")] },
        { "BGM", ["M02_ONE", "M03", "M04", "M05", "M06", "M07", .. Enumerable.Range(12, 15).Select(n => $"M{n}"), "Credit"] },
    };

    [Theory, MemberData(nameof(Sheets))]
    public void Every_cue_is_there_and_can_be_heard(string sheet, string[] cues)
    {
        var waves = (sheet switch { "SE" => Effects.All(), "SV_MALE" => Voices.Men(), "SV_FEMALE" => Voices.Women(), _ => Music.All() }).ToDictionary(wave => wave.Name);

        Assert.Empty(cues.Except(waves.Keys));
        Assert.All(waves.Values, wave => Assert.InRange(wave.Samples.Max(sample => Math.Abs((int)sample)), 3000, short.MaxValue - 1000));
    }

    [Fact]
    public void Sounds_of_one_kind_are_equally_loud_and_begin_in_silence()
    {
        var blows = Effects.All().Where(wave => wave.Name is "se_042" or "se_045" or "se_048" or "se_050" or "se_053" or "se_054").ToList();
        var loudness = blows.ConvertAll(wave =>
        {
            var tape = Array.ConvertAll(wave.Samples, sample => sample / 32768f);
            return Loudness.Of(tape, tape);
        });
        Assert.InRange(loudness.Max() - loudness.Min(), 0, 1.5);
        Assert.All(blows, wave => Assert.Equal((0, 0), (wave.Samples[0], wave.Samples[^1] / 200)));
    }

    [Fact]
    public void A_loop_hears_its_own_end_at_its_start()
    {
        float[] step = [1, .5f, .25f, .125f];
        var wave = new Track(4.0 / Track.Rate, loop: true, stereo: false).Add(step, 2.0 / Track.Rate).Finish("loop");

        Assert.Equal([2, 3, 0, 1], Enumerable.Range(0, 4).OrderByDescending(i => wave.Samples[i]));
    }
}
