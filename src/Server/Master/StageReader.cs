/*
 * Makes a stage and its map from each block of the stages file. The title line gives the name and,
 * as further words, the marks for flip and online; the last five lines are the board, and those
 * above it form the description. Each sign of the board becomes its number in Words.Terrain, row
 * after row in one flat list.
 */
using Kiban;
using Model;

namespace Server.Master;

/// <summary>Makes the stages from their drawn boards.</summary>
static class StageReader
{
    public const int Size = 5;

    public static Dictionary<string, MgStage> Read(MasterFiles files) =>
        files.Blocks("stages").ToDictionary(block => block.Key, block => Stage(block, files.Faults));

    private static MgStage Stage(Block block, Faults faults)
    {
        // The marks must be whole words of the title, in any order after the name: "上下" sets flip,
        // "対戦" sets online.
        var title = block.Title.Split(' ');
        var board = block.Lines.TakeLast(Size).ToList();
        // The count is tested too, because TakeLast gives fewer lines when the block is short.
        var drawn = board.Count == Size && board.All(line => line.Length == Size && line.All(Words.Terrain.ContainsKey));
        faults.Check(drawn, block.Where, $"the board is not {Size} lines of {Size} signs out of {string.Concat(Words.Terrain.Keys)}");
        // A badly drawn board has been reported and is replaced by 25 fields of number 0, so that
        // no unknown sign is looked up and the other stages are still read.
        var terrain = drawn ? board.SelectMany(line => line).Select(sign => Words.Terrain[sign]) : new int[Size * Size];
        var picture = Asset.Picture($"map_{block.Key}");
        var map = new MgStageMap
        {
            id = MasterId.Of("map", block.Key), name = title[0],
            field_info = JsonHelper.ToJsonArray(terrain), flip = title.Contains("上下"),
            map_ms_asset_manager_id = picture.id, map_ms_asset_manager = picture,
        };
        return new()
        {
            id = MasterId.Of("stage", block.Key), name = title[0], description = string.Concat(block.Lines.SkipLast(Size)),
            online = title.Contains("対戦"), mg_stage_map_id = map.id, mg_stage_map = map,
        };
    }
}
