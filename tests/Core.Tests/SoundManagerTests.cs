using Kiban;

namespace Core.Tests;

public sealed class SoundManagerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly Session _session;
    private readonly Device _device = new();
    private readonly SoundManager _sound;

    public SoundManagerTests()
    {
        _session = new Session(new MainLoop(new JumpClock()), new Settings(), _folder);
        _sound = new SoundManager(_session, _device);
        Register("BGM", "M12", "M13");
        Register("SE", "se_002", "se_061", "se_061_sp");
        Register("SV_MALE", "kettyaku");
        Register("VOICE", "GW-12_name");
    }

    public void Dispose()
    {
        _session.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Register(string sheet, params string[] cues)
    {
        CueSheetWriter.Write(_folder, sheet, cues.Select(cue => new Wave(cue, new short[8000], 8000, 1)));
        _session.CueSheets.Register(sheet, Path.Combine(_folder, sheet + ".acb"), Path.Combine(_folder, sheet + ".awb"));
    }

    [Fact]
    public void Music_fades_in_to_the_players_volume_and_out_under_the_next() => _session.Loop.Run(async () =>
    {
        var first = _sound.PlayBGM("M12");
        await _session.Loop.Delay(0.25);
        Assert.InRange(_device["M12"].Volume, 0.1f, 0.2f);
        await _session.Loop.Delay(0.3);
        Assert.Equal(0.3f, _device["M12"].Volume);
        _session.Services.SaveData.SettingParam.bgm = 1;
        await _session.Loop.Delay(0.1);
        Assert.Equal(1, _device["M12"].Volume);

        _ = _sound.PlayBGM("M13");
        await first;
        await _session.Loop.Delay(0.1);
        Assert.Equal(["M13"], _device.Heard);
        await _sound.StopBGM();
        Assert.Empty(_device.Heard);
    });

    [Fact]
    public void Interrupted_music_goes_on_where_it_was_left_if_that_is_asked_for() => _session.Loop.Run(async () =>
    {
        _ = _sound.PlayBGM("M12", goOn: true);
        Assert.Equal(TimeSpan.Zero, _device["M12"].Position);
        _device["M12"].Position = TimeSpan.FromSeconds(20);
        _ = _sound.PlayBGM("M13");
        await _session.Loop.Delay(1);
        _ = _sound.PlayBGM("M12", goOn: true);
        Assert.Equal(TimeSpan.FromSeconds(20), _device["M12"].Position);
        await _sound.StopBGM();
        _ = _sound.PlayBGM("M12");
        Assert.Equal(TimeSpan.Zero, _device["M12"].Position);
    });

    [Fact]
    public void Effects_sound_together_and_one_voice_at_a_time() => _session.Loop.Run(async () =>
    {
        _sound.PlaySE("se_002");
        _sound.PlaySE("se_002"); // The same at the same moment.
        _sound.PlaySE("se_002", loop: true);
        _sound.PlaySE("se_061", loop: true);
        var cry = _sound.PlayVoice("kettyaku", "SV_MALE");
        var name = _sound.PlayVoice("GW-12_name");
        await cry;
        Assert.Equal(["se_002", "se_002", "se_061_sp", "GW-12_name"], _device.Heard);
        await name;
        await _session.Loop.Delay(1);
        Assert.Equal(["se_002", "se_061_sp"], _device.Heard);
        _sound.StopSe("se_061");
        await _session.Loop.Delay(0.3);
        Assert.Equal(["se_002"], _device.Heard);
        _sound.StopSeAll();
        await _session.Loop.Delay(0.3);
        Assert.Empty(_device.Heard);
    });

    [Fact]
    public void Nobody_waits_for_a_sound_that_is_missing_or_goes_away() => _session.Loop.Run(async () =>
    {
        await _sound.StopBGM();
        await _sound.PlayBGM("M99");
        await _sound.PlayVoice("kettyaku", "SV_FEMALE");
        var music = _sound.PlayBGM("M12");
        _session.CueSheets.Clear();
        await music;
        Assert.Empty(_device.Heard);

        Register("BGM", "M12");
        _device.IsSilent = true;
        await _sound.PlayBGM("M12");
        await _sound.StopBGM();
    });

    [Fact]
    public void What_comes_with_the_game_is_heard_before_all_else_is_installed_and_plays_on_when_it_is_cleared() => _session.Loop.Run(async () =>
    {
        _session.CueSheets.Clear();
        CueSheetWriter.Write(_folder, "music", [new Wave("M03", new short[8000], 8000, 1)]);
        _session.CueSheets.AddBuiltIn(Path.Combine(_folder, "music"));
        _ = _sound.PlayBGM("M03");
        Register("BGM", "M03", "M12");
        _session.CueSheets.Clear();
        await _session.Loop.Delay(1);
        Assert.Equal(["M03"], _device.Heard);
    });

    /// <summary>Plays each sound for as long as it lasts.</summary>
    private sealed class Device : ISoundDevice
    {
        private readonly List<Source> _sources = [];

        public bool IsSilent { get; set; }
        public IEnumerable<string> Heard => _sources.Select(source => source.Name);
        public Source this[string name] => _sources.Single(source => source.Name == name);

        public ISoundSource? Play(CueSheet sheet, Cue cue, bool loop, float volume, TimeSpan from)
        {
            if (IsSilent) return null;
            var source = new Source(this, cue, loop) { Volume = volume, Position = from };
            _sources.Add(source);
            return source;
        }

        public sealed class Source(Device device, Cue cue, bool loop) : ISoundSource
        {
            private int _polls;

            public string Name => cue.Name;
            public bool HasEnded => !loop && _polls++ > cue.Duration.TotalSeconds * 60;
            public float Volume { get; set; }
            public TimeSpan Position { get; set; }
            public void Dispose() => device._sources.Remove(this);
        }
    }
}
