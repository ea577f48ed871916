using Service;

namespace Kiban;

/// <summary>
/// Plays one piece of music, one voice and any number of effects. The volumes follow the player's settings all the time.
/// What can't be heard, for want of a cue or a device, ends at once.
/// </summary>
public sealed class SoundManager : ISound
{
    private const string Music = "BGM";
    private const double MusicFade = 0.5;
    private const double EffectFade = 0.2;
    private const double NoClick = 0.03;

    private readonly Session _session;
    private readonly ISoundDevice _device;
    private readonly List<Sound> _effects = [];
    private readonly Dictionary<string, TimeSpan> _left = [];
    private Sound? _music;
    private Sound? _voice;

    public SoundManager(Session session, ISoundDevice device)
    {
        (_session, _device) = (session, device);
        session.CueSheets.Closing += sheet =>
        {
            foreach (var sound in Playing.Where(sound => sound.Sheet == sheet).ToArray()) sound.Cut();
        };
    }

    private IEnumerable<Sound> Playing => _effects.Concat(new[] { _music, _voice }.OfType<Sound>());

    private Setting Volumes => _session.Services.SaveData.SettingParam;

    public Task PlayBGM(string cue, bool loop = true, bool goOn = false)
    {
        _ = StopBGM();
        _music = Start(Music, cue, loop, () => Volumes.bgm, MusicFade, fadeIn: true, goOn ? _left.GetValueOrDefault(cue) : default);
        return EndOf(_music);
    }

    public Task StopBGM()
    {
        if (_music is { IsLeaving: false }) _left[_music.Name] = _music.Source.Position;
        return Stop(_music);
    }

    public void PlaySE(string cue, string sheet = "SE", bool loop = false)
    {
        // Ten units that are hit at one moment are heard, not ten times as loud as one.
        if (!loop && _effects.Exists(other => other.Name == NameOf(cue) && (_session.Loop.Now - other.Start).TotalSeconds < NoClick)) return;
        if (Start(sheet, NameOf(cue), loop, () => Volumes.se, EffectFade) is not { } effect) return;
        _effects.Add(effect);
        _ = Forget();

        async Task Forget()
        {
            await effect.End;
            _effects.Remove(effect);
        }
    }

    public void StopSe(string cue) => Stop(_effects.Find(effect => effect.Name == NameOf(cue) && !effect.IsLeaving));

    public void StopSeAll()
    {
        foreach (var effect in _effects.ToArray()) Stop(effect);
    }

    public Task PlayVoice(string cue, string sheet = "")
    {
        StopVoice();
        _voice = Start(sheet, cue, loop: false, () => Volumes.voice, NoClick);
        return EndOf(_voice);
    }

    public void StopVoice() => Stop(_voice);

    // The bank's own cue of this name is not the one that is meant.
    private static string NameOf(string cue) => cue == "se_061" ? "se_061_sp" : cue;

    private static Task EndOf(Sound? sound) => sound?.End ?? Task.CompletedTask;

    private static Task Stop(Sound? sound)
    {
        if (sound is not null) sound.IsLeaving = true;
        return EndOf(sound);
    }

    private Sound? Start(string sheetName, string cueName, bool loop, Func<float> volume, double fade, bool fadeIn = false, TimeSpan from = default)
    {
        if (_session.CueSheets.Find(sheetName, cueName) is not var (sheet, cue)) return null;
        if (_device.Play(sheet, cue, loop, fadeIn ? 0 : volume(), from) is not { } source) return null;
        var sound = new Sound(cueName, sheet, source, _session.Loop.Now) { Level = fadeIn ? 0 : 1 };
        _ = Follow(sound, volume, fade);
        return sound;
    }

    private async Task Follow(Sound sound, Func<float> volume, double fade)
    {
        var last = _session.Loop.Now;
        while (!sound.End.IsCompleted && !sound.Source.HasEnded && !(sound.IsLeaving && sound.Level == 0))
        {
            await _session.Loop.NextFrame();
            var step = (float)((_session.Loop.Now - last).TotalSeconds / fade);
            last = _session.Loop.Now;
            sound.Level = Math.Clamp(sound.Level + (sound.IsLeaving ? -step : step), 0, 1);
            sound.Source.Volume = sound.Level * volume();
        }
        sound.Cut();
    }

    private sealed class Sound(string name, CueSheet sheet, ISoundSource source, TimeSpan start)
    {
        private readonly TaskCompletionSource _end = new();

        public string Name => name;
        public TimeSpan Start => start;
        public CueSheet Sheet => sheet;
        public ISoundSource Source => source;
        public Task End => _end.Task;
        public bool IsLeaving { get; set; }

        /// <summary>How far it is faded in, from 0 to 1.</summary>
        public float Level { get; set; }

        public void Cut()
        {
            if (_end.Task.IsCompleted) return;
            source.Dispose();
            _end.SetResult();
        }
    }
}
