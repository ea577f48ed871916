namespace Rehearsal;

/// <summary>Plays nothing.</summary>
internal class Silence : ISound
{
    public virtual Task PlayBGM(string cue, bool loop = true, bool goOn = false) => Task.CompletedTask;
    public Task StopBGM() => Task.CompletedTask;
    public virtual void PlaySE(string cue, string sheet = "SE", bool loop = false) { }
    public void StopSe(string cue) { }
    public void StopSeAll() { }
    public virtual Task PlayVoice(string cue, string sheet = "") => Task.CompletedTask;
    public void StopVoice() { }
}
