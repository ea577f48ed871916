using System.Diagnostics;
using Core.Tests;
using Kiban;
using Model;
using Server;
using Server.Master;
using Service;

namespace Bench;

/// <summary>How long each call of a player takes while ten thousand accounts are in the file: request, judgement, reply.</summary>
internal sealed class Calls : IDisposable
{
    private const int Accounts = 10_000;
    private const int Rounds = 40;

    private readonly Dictionary<string, List<double>> _times = [];
    private readonly HttpClient _http = new();
    private readonly Settings _settings;

    private Calls(Settings settings)
    {
        _settings = settings;
        _http.BaseAddress = new Uri(settings.HttpHost);
        _http.DefaultRequestHeaders.Add("authtoken", settings.AccessToken);
        _http.DefaultRequestHeaders.Add("appver", Config.APP_VER);
    }

    public static async Task<string> Measure()
    {
        var home = Directory.CreateTempSubdirectory("gojin").FullName;
        try
        {
            var settings = Settings.LoadOrCreate(home) with { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free() };
            await using var server = await GameServer.Start(new(settings, Path.Combine(home, "server"), MasterData.Load));
            using var calls = new Calls(settings);
            await Parallel.ForAsync(0, Accounts, async (number, _) => await calls.Create($"足軽{number}"));
            calls._times.Clear();
            for (var round = 0; round < Rounds; round++) await calls.Round();
            return calls.Figures();
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    public void Dispose() => _http.Dispose();

    /// <summary>A whole life of a player, and every call in it.</summary>
    private async Task Round()
    {
        var (me, friend) = (await Create("武蔵"), await Create("小次郎"));
        var (id, root, token) = (me.id, me.ug_root_id, me.up_root_ex!.token);
        await Post(token, "up_root/get_mobile", ("id", id));
        await Post(token, "up_root/update", ("id", id), ("name", "宮本武蔵"));
        await Post(token, "up_root/favorite", ("id", root), ("favorite", me.ug_root.favorite));
        await Post(token, "up_root/update_tutorial", ("id", id), ("status", "2"));
        var receipt = StoreReceipt.Write(_settings, StoreReceipt.Product(_settings, 3200), Guid.NewGuid().ToString("N"));
        await Post(token, "charge/android", ("up_root_id", id), ("receipt", receipt));

        var owned = JsonHelper.FromJson<List<UgCard>>(await Get(token, "ug_card/all", root));
        var packs = JsonHelper.FromJson<List<MgPack>>(await Get(token, "mg_pack/all"));
        var added = JsonHelper.FromJson<List<UgCard>>(await Post(token, "ug_pack/purchase", ("up_root_id", id), ("mg_pack_id", packs[0].id)));
        var wish = packs[0].mg_pack_card.First(card => owned.Concat(added).All(copy => copy.mg_card_id != card.mg_card_id)).mg_card_id;
        await Post(token, "ug_card/buy", ("ug_root_id", root), ("mg_card_ids", $"[\"{wish}\"]"));
        await Post(token, "ug_card/sell", ("ug_root_id", root), ("ug_card_ids", $"[\"{added[0].id}\"]"));

        var deck = JsonHelper.FromJson<List<UgDeck>>(await Get(token, "ug_deck/get", root))[0];
        await Get(token, "ug_deck/deck", friend.ug_root_id, "1");
        (string, string)[] content = [("mg_card_id_general", deck.mg_card_id_general), ("mg_card_ids", deck.mg_card_ids), ("mg_card_color_id", deck.mg_card_color_id)];
        await Post(token, "ug_deck/upsert", [("id", deck.id), .. content, ("name", "一番槍"), ("number", "1"), ("ug_root_id", root)]);
        await Get(token, "ug_ability_rank/get", root);
        await Post(token, "ug_ability_rank/rank_up", ("ug_root_id", root), ("type", "1"));

        var rival = JsonHelper.FromJson<List<InvasionResult>>(await Post(token, "matching/invasion", ("id", id)))[0];
        await Post(token, "matching/invasion/result", ("id", root), ("ug_player_id", rival.ug_root.id), ("result", "1"), ("deck_number", "1"));
        var missions = JsonHelper.FromJson<List<UgMissionLog>>(await Get(token, "ug_mission/all", root));
        await Get(token, "ug_mission/progress", root);
        await Post(token, "ug_mission/complete", ("ug_root_id", root), ("id", missions.First(mission => mission.status == UgMissionLog.Achieved).id));
        var campaign = JsonHelper.FromJson<MgCampaign>(await Get(token, "mg_campaign/get"));
        await Post(token, "ug_campaign/get", ("ug_root_id", root), ("mg_campaign_id", campaign.id));
        await Get(token, "ug_campaign_progress/get", root, campaign.id);

        await Post(token, "up_friend/user_data", ("friend_id", friend.up_root_ex!.user_id));
        await Post(token, "up_friend/pre_request", ("id", root), ("friend_id", friend.ug_root_id));
        await Post(token, "up_friend/request", ("id", root), ("friend_id", friend.up_root_ex.user_id));
        await Get(friend.up_root_ex.token, "up_friend/accept_list", friend.ug_root_id);
        await Post(friend.up_root_ex.token, "up_friend/accept", ("id", friend.ug_root_id), ("friend_id", root));
        await Get(token, "up_friend/applicate_list", root);
        await Get(token, "up_friend/list", root);
        await Post(token, "up_friend/favorite", ("id", root), ("friend_id", friend.ug_root_id));
        await Post(token, "up_friend/online", ("id", root), ("status", "1"));
        await Post(token, "up_friend/delete", ("id", root), ("friend_id", friend.ug_root_id));
        await Get(token, "mp_info/unread", id);
        await Get(token, "mp_info/all", id);
        await Post(token, "ug_deck/delete", ("id", deck.id));
        await Post("", "up_root/login_mobile", ("id", id));
    }

    private async Task<UpRoot> Create(string name) =>
        JsonHelper.FromJson<UpRoot>(await Post("", "up_root/init", ("name", name), ("mg_card_color_id", Config.COLOR_BLUE), ("device_id", "sp"), ("iss", "")));

    private Task<string> Get(string token, string call, params string[] ids) => Time(call, new(HttpMethod.Get, string.Join('/', [call, .. ids])), token);

    private Task<string> Post(string token, string call, params (string Name, string Value)[] form) => Time(call, new(HttpMethod.Post, call)
    {
        Content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, field.Value))),
    }, token);

    private async Task<string> Time(string call, HttpRequestMessage request, string token)
    {
        request.Headers.TryAddWithoutValidation("sptoken", token);
        var start = Stopwatch.GetTimestamp();
        using var response = await _http.SendAsync(request);
        var text = await response.Content.ReadAsStringAsync();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (!response.IsSuccessStatusCode) throw new InvalidOperationException($"{call}: {response.StatusCode} {text}");
        lock (_times)
        {
            if (!_times.TryGetValue(call, out var times)) _times[call] = times = [];
            times.Add(time);
        }
        return text;
    }

    private string Figures()
    {
        var medians = _times.Select(call => (Name: call.Key, Time: call.Value.Order().ElementAt(call.Value.Count / 2))).OrderByDescending(call => call.Time).ToArray();
        return $"{Accounts} accounts, {medians.Length} calls, ms each: {string.Join(", ", medians.Select(call => $"{call.Name} {call.Time:0.0}"))}";
    }
}
