using Art.Sheets;
using Art.Sound;
using Kiban;

if (args is not ["images", var folder])
{
    Console.Error.WriteLine("usage: Gojin.Art images FOLDER");
    return 1;
}

Parallel.ForEach(BuiltIn.Sheets, sheet => sheet.Write(folder));
WindowIcon.Write(folder);

// A new player hears these before any sound is delivered: the music on the way into the game, and the buttons.
CueSheetWriter.WriteMusic(folder, "music", Music.Some("M02_ONE", "M03"));
string[] clicks = [Config.SE.OK, Config.SE.CANCEL, Config.SE.CURSOR, Config.SE.BEEP, Config.SE.PAGE];
CueSheetWriter.Write(folder, "clicks", Effects.All().Where(effect => clicks.Contains(effect.Name)));
return 0;
