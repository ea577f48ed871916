using Service;

namespace Ui;

/// <summary>How loud music, effects and voices are. What is moved is heard at once; <see cref="Save"/> keeps it for the next start.</summary>
public sealed class SoundSetting : Node
{
    private const float RowHeight = 194, Step = 216;

    public SoundSetting() => Size = new(Row.StandardWidth, 2 * Step + RowHeight);

    public Task Save() => Stage!.Session.Services.SaveData.SaveSetting();

    protected override void Entered()
    {
        if (Children.Count > 0) return;
        var volumes = Stage!.Session.Services.SaveData.SettingParam;
        Add(new VolumeRow("音楽", "entry_music", volumes.bgm, value => volumes.bgm = value));
        Add(new VolumeRow("効果音", "entry_sound", volumes.se, value => volumes.se = value)).At(0, Step);
        var voice = Add(new VolumeRow("声", "entry_voice", volumes.voice, value => volumes.voice = value)).At(0, 2 * Step);
        voice.Add(new CustomButton("試しに聞く", () => _ = Stage.Sound.PlayVoice("titlecall", "SV_MALE"), width: 208, height: 66)).Centre(442, 50);
    }

    private sealed class VolumeRow : Row
    {
        private const float Tenth = 0.1f;

        private readonly Text _number = new("", 46, Palette.Ink);
        private readonly Slider _slider;
        private readonly Action<float> _set;

        public VolumeRow(string name, string picture, float value, Action<float> set) : base(height: RowHeight)
        {
            _set = set;
            Show(new Sprite(picture));
            Add(new Text(name, 44, Palette.Ink) { Face = Engine.Face.Brush }).At(PaperLeft, 50, 0, 0.5f);
            Add(_number).At(640, 50, 1, 0.5f);
            _slider = Add(new Slider(296, value, Set)).Centre(389, 136);
            Add(new CustomButton("－", () => Move(-Tenth), width: 80, height: 78)).Centre(172, 136);
            Add(new CustomButton("＋", () => Move(Tenth), width: 80, height: 78)).Centre(606, 136);
            Tell(value);
        }

        private void Set(float value)
        {
            _set(value);
            Tell(value);
        }

        private void Tell(float value) => _number.Value = $"{MathF.Round(value * 10)}";

        private Task Move(float by)
        {
            var from = _slider.Value;
            return _slider.Animate(nameof(Move), 0.1, t => Set(_slider.Value = from + by * t));
        }
    }
}
