using Service;

namespace Ui;

/// <summary>The window as a screen's model knows it: who is asked, what is heard, where it goes on. In a test, the test answers.</summary>
public interface IScreen
{
    Session Session { get; }
    ISound Sound { get; }

    /// <summary>Yes or no.</summary>
    /// <param name="price">What yes costs, in koban.</param>
    Task<bool> Ask(string question, int price = 0);

    /// <summary>Whether the player wants to end the game.</summary>
    Task<bool> AskQuit() => Ask("蒼雷丸争覇を終了しますか？");

    /// <summary>Ends when the player has read it.</summary>
    Task Tell(string message);

    /// <summary>Tells why something can't be done. Where the player can see that himself no reason is given, and it only beeps.</summary>
    Task Refuse(string reason = "")
    {
        Sound.PlaySE(Config.SE.BEEP);
        return reason == "" ? Task.CompletedTask : Tell(reason);
    }

    void ChangeScene(string name, bool showLoading = false);

    /// <summary>Takes all input away until it is disposed of.</summary>
    IDisposable Lock();

    /// <summary>The same while the player waits for somebody outside. When that takes long he is told so.</summary>
    IDisposable Wait() => Lock();

    /// <summary>What is on its way to the server while the player does other things.</summary>
    Task Sent { get; set; }

    /// <summary>Tells that the server can't be reached and leads back to the title.</summary>
    Task Disconnected();
}

/// <summary>A screen with a model, which asks and leaves through it.</summary>
public abstract class Screen(Vector2? size = null) : Scene(size), IScreen, IKeyTaker
{
    /// <summary>In seconds: the window is never hard to close.</summary>
    private const double LongestFarewell = 3;

    private (string Question, Task<bool> Answer) _asked = ("", Task.FromResult(false));

    /// <summary>What the cancel key does, if it does anything: the same as the way back on the sill.</summary>
    protected Action? Back { get; set; }

    Session IScreen.Session => Session;
    ISound IScreen.Sound => Sound;
    Task IScreen.Sent { get; set; } = Task.CompletedTask;

    /// <summary>A question that stands already isn't opened over itself: its answer holds for both.</summary>
    Task<bool> IScreen.Ask(string question, int price)
    {
        if (_asked.Answer.IsCompleted || _asked.Question != question) _asked = (question, Dialogs.Ask(this, question, price: price));
        return _asked.Answer;
    }

    Task IScreen.Tell(string message) => Dialogs.Tell(this, message);
    void IScreen.ChangeScene(string name, bool showLoading) => Scenes.ChangeScene(name, showLoading);
    IDisposable IScreen.Lock() => Stage!.Input.Lock();
    IDisposable IScreen.Wait() => Stage!.Input.Wait();
    Task IScreen.Disconnected() => Scenes.ShowError(ErrorText.NETWORK_CONNECT);

    /// <summary>What the cancel key does where there is no way back.</summary>
    protected async Task Quit()
    {
        if (await ((IScreen)this).AskQuit()) Stage!.Quit();
    }

    /// <summary>What is still being written counts.</summary>
    public override async Task<bool> MayLeave()
    {
        Stage!.Input.Focus = null;
        await Task.WhenAny(((IScreen)this).Sent, Delay(LongestFarewell));
        return true;
    }

    public virtual bool TakeKey(Key key)
    {
        if (!key.IsCancel || Back is null) return false;
        Back();
        return true;
    }

    /// <summary>Whatever covers the screen while it loads goes now.</summary>
    public override void Shown() => Start(Scenes.CloseLoading);
}

public static class Requests
{
    private const string Refused = "サーバーに受け付けられませんでした。\n画面を開き直して、もう一度お試しください。";

    extension(IScreen screen)
    {
        /// <summary>The player waits until the server has answered. Whoever asks deals with a failure.</summary>
        public async Task<T> Await<T>(Task<T> answer)
        {
            using var noInput = screen.Wait();
            return await answer;
        }

        public async Task Await(Task answer)
        {
            using var noInput = screen.Wait();
            await answer;
        }

        /// <summary>
        /// Does what needs the server, and takes no input meanwhile. False when that has failed: the player has been told,
        /// and is on the way to the title unless the server has only refused.
        /// </summary>
        public Task<bool> Online(Func<Task> work) => screen.Try(() => screen.Await(work()));

        /// <summary>
        /// The same for what the player needn't wait for. One after the other: of two names the server keeps the last,
        /// though the player may have left the screen before its turn comes.
        /// </summary>
        public Task Send(Func<Services, Task> work)
        {
            var services = screen.Session.Services;
            var sending = After(screen.Sent);
            screen.Sent = Task.WhenAny(sending); // whoever waits for it isn't held up until the player has read of a failure
            return screen.Try(() => sending);

            async Task After(Task before)
            {
                await before;
                await work(services);
            }
        }

        private async Task<bool> Try(Func<Task> work)
        {
            try
            {
                await work();
                return true;
            }
            catch (WebFailure failure)
            {
                await (failure.IsRefusal ? screen.Tell(Refused) : screen.Disconnected());
                return false;
            }
        }
    }
}
