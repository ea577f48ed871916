using Service;

namespace Ui;

/// <summary>One of the loudnesses that the player sets, from 0 to 1. It is heard at once.</summary>
public sealed record Volume(string Name, string Sign, Func<Setting, float> Get, Action<Setting, float> Set);

/// <summary>How loud the game is. What has been set is kept as soon as the player lets go.</summary>
public sealed class Volumes(Session session, ISound sound)
{
    public static readonly Volume Voice = new("声", "entry_voice", setting => setting.voice, (setting, value) => setting.voice = value);

    public static readonly IReadOnlyList<Volume> All =
    [
        new("音楽", "entry_music", setting => setting.bgm, (setting, value) => setting.bgm = value),
        new("効果音", "entry_sound", setting => setting.se, (setting, value) => setting.se = value),
        Voice,
    ];

    public float this[Volume volume]
    {
        get => volume.Get(session.Services.SaveData.SettingParam);
        set => volume.Set(session.Services.SaveData.SettingParam, Math.Clamp(value, 0, 1));
    }

    public void PlaySample() => _ = sound.PlayVoice("titlecall", "SV_MALE");

    public Task Save() => session.Services.SaveData.SaveSetting();
}
