using Art.Sheets;

if (args is not ["images", var folder])
{
    Console.Error.WriteLine("usage: Gojin.Art images FOLDER");
    return 1;
}

Parallel.ForEach(BuiltIn.Sheets, sheet => sheet.Write(folder));
WindowIcon.Write(folder);
return 0;
