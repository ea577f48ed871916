using Art.Sheets;

if (args is not ["images", var folder])
{
    Console.Error.WriteLine("usage: Gojin.Art images FOLDER");
    return 1;
}

Parallel.Invoke([.. BuiltIn.Sheets.Select(sheet => (Action)(() => sheet.Write(folder)))]);
return 0;
