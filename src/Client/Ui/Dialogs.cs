using Service;

namespace Ui;

/// <summary>The questions of a screen, each in one line.</summary>
public static class Dialogs
{
    extension(Scene scene)
    {
        /// <summary>Yes or no.</summary>
        public Task<bool> Ask(string question, bool canYes = true, int price = 0) => new Confirm(question, canYes) { Price = price }.Show(scene);

        /// <summary>Yes or no within some seconds.</summary>
        public Task<bool> Ask(string question, int seconds) => new CountConfirm(question, seconds).Show(scene);

        /// <summary>Ends when the player has read it.</summary>
        public Task Tell(string message) => new Alert(message).Show(scene);

        /// <summary>Opens a page of the game's site in the system's browser; where there is none, over the scene.</summary>
        public async Task OpenPage(FormattableString path)
        {
            if (!Browser.Open(scene.Stage!.Session.Settings.HttpRoot + Http.Escape(path))) await new PagePopup(path).Show(scene);
        }
    }
}
