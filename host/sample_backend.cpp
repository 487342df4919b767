#include "host/sample_backend.h"

#include <algorithm>
#include <map>
#include <numeric>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/server/http_server.h"

using Form = std::map<std::string, std::string, std::less<>>;

// "+" is a blank, as in any form.
static std::string decode(std::string_view text) {
    std::string value;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '%' && i + 2 < text.size()) {
            value += char(std::strtol(std::string(text.substr(i + 1, 2)).c_str(), nullptr, 16));
            i += 2;
        } else {
            value += text[i] == '+' ? ' ' : text[i];
        }
    }
    return value;
}

static Form readForm(const std::string& body) {
    Form form;
    for (std::string_view field : cUtils::cut(body, "&"))
        if (size_t end = field.find('='); end != field.npos)
            form[std::string(field.substr(0, end))] = decode(field.substr(end + 1));
    return form;
}

static std::string quoted(const std::string& text) {
    std::string out = "\"";
    for (char sign : text) {
        if (sign == '"' || sign == '\\') out += '\\';
        if (uint8_t(sign) >= ' ') out += sign;
    }
    return out + "\"";
}

static std::string member(const char* name, const std::string& text) {
    return quoted(name) + ":" + quoted(text) + ",";
}

static const ulo::Json& table() {
    return cDataJson::getJson("sample_server.ulo");
}

// --- Logins

// Events and seasons count from here: --clock leads to later ones.
static int64_t firstLogin(int64_t now, Settings& notes) {
    int64_t first = notes.number("first_login", 0);
    if (first == 0 || now < first) notes.setNumber("first_login", first = now);
    return first;
}

// One runs on the day of the first login. Others follow it, with a day between them.
static std::string event(int64_t now, Settings& notes) {
    constexpr int kHour = 3600, kPause = 24;
    const ulo::Json& row = table().at("event");
    int before = row.toInt("hour_to_start"), runs = row.toInt("hour_to_end"),
        after = row.toInt("hour_to_close");
    int64_t first = firstLogin(now, notes) - before * kHour;
    int64_t length = (before + runs + after + kPause) * kHour, turn = (now - first) / length;
    return "{" + member("event_id", format("%s_%d", row.toString("event_id"), int(turn))) +
           format("\"time_start\":{\"_seconds\":%s},", std::to_string(first + turn * length)) +
           format("\"hour_to_start\":%d,\"hour_to_end\":%d,\"hour_to_close\":%d}", before, runs, after);
}

// Who has left a battle has lost it.
static void notePenalty(Settings& notes) {
    constexpr int kPenalty = 15;
    if (int score = int(notes.number("score")); score > 0)
        notes.setText("score", std::to_string(std::max(score - kPenalty, 0)));
}

static std::string login(const Form& form, Settings& notes) {
    constexpr int64_t kSeason = 30 * 86400;
    if (form.contains("quit_arena")) notePenalty(notes);
    int64_t now = int64_t(Clock::unixTime()), first = firstLogin(now, notes);
    int season = int((now - first) / kSeason) + 1;
    std::string arena = notes.text("score", "");
    std::string reply = "{" + member("config", "{\"gift\":true}") + member("ban_status", "false");
    if (!arena.empty())
        reply += format("\"pvp\":{\"score\":%s,\"power\":%d},", arena, int(notes.number("power", 0)));
    reply += member("pvp_season", format("{\"season\":%d,\"end_season\":{\"_seconds\":%s}}", season,
                                         std::to_string(first + season * kSeason)));
    reply += member("event_season", event(now, notes));
    return reply + format("\"time_server\":{\"_seconds\":%s}}", std::to_string(now));
}

// --- Gift codes

// Brings its gift as often as it is asked for, since an answer may get lost: the game grants each code once.
static std::string useCode(const Form& form, Settings&) {
    std::string code = form.contains("gift_id") ? form.at("gift_id") : "";
    std::erase(code, ' ');  // keyboards add one after each word
    std::ranges::transform(code, code.begin(), [](char sign) { return char(std::toupper(sign)); });
    std::string gift;
    for (const ulo::Json& row : table().at("gift_codes"))
        if (row.toString("id") == code) gift = row.toString("gift");
    if (gift.empty()) return "{\"status\":\"invalid\"}";
    return "{" + member("status", "success") + member("gift_id", code) + "\"gift\":" + quoted(gift) + "}";
}

// --- Account saves: one for each address. The same player may renew it, another one is asked.

static std::string field(const Form& form, const char* name) {
    auto found = form.find(name);
    return found == form.end() ? "" : found->second;
}

// An address alone opens no save: others know it, too.
static bool isSignedIn(const Form& form) {
    return !field(form, "email_id").empty() && !field(form, "token").empty();
}

static std::string savedCopy(const Form& form, Settings& notes) {
    std::string account = field(form, "email_id");
    notes.setText("reader_" + account, field(form, "session_id"));  // who was sent it may replace it
    return "{" + member("state", "login") + member("user_id", notes.text("owner_" + account, "")) +
           "\"data_base\":" + quoted(notes.text("save_" + account, "")) + "}";
}

static std::string syncAccount(const Form& form, Settings& notes) {
    if (!isSignedIn(form)) return "";
    std::string account = field(form, "email_id"), player = field(form, "user_id");
    std::string owner = notes.text("owner_" + account, "");
    if (!owner.empty() && owner != player) return savedCopy(form, notes);
    std::string session = field(form, "session_id");
    bool isKnown =
        notes.text("session_" + account, "") == session || notes.text("reader_" + account, "") == session;
    if (!owner.empty() && !isKnown && notes.text("save_" + account, "") != field(form, "data"))
        return "{\"state\":\"conflict\"}";
    notes.setText("reader_" + account, "");
    notes.setText("owner_" + account, player);
    notes.setText("session_" + account, session);
    notes.setText("save_" + account, field(form, "data"));
    return "{\"state\":\"save\"}";
}

static std::string loadAccount(const Form& form, Settings& notes) {
    return isSignedIn(form) ? savedCopy(form, notes) : "";
}

// --- The arena

namespace {
struct Training {
    std::string army, talents, gems;  // as a player's saves have them
};
}

// What the cats of a formation, such as "Knight:10|Healer:9", have learned, won and put on by their levels.
static Training trained(const std::vector<std::string>& cats) {
    Training saved;
    for (const std::string& cat : cats) {
        std::string id = cat.substr(0, cat.find(':'));
        const cArmyData* army = armies().getArmy(id);
        if (!army || id == cat) continue;
        int level = cUtils::toNumber(cat.substr(id.size() + 1));
        for (auto& [attribute, increase] : army->getIncreases())
            saved.army += format("%s_%s:%d;", id, attribute, level * 5 / 8);
        saved.army += format("evovle_%s:%d;", id, level / 40);
        for (int slot = 0; slot < std::min(level / 2, 4); ++slot)
            saved.army += format("%s_equip_%d:%d;", id, slot, std::min(level / 10, 1 + level / 20));
        if (level >= 10) saved.gems += format("gemV2_%s_0:ruby_%d;", id, std::min(1 + level / 12, 5));
        for (const std::string& talent : army->getTalentNames())
            if (army->getTalent(talent).getLevelUnlock() <= level)
                saved.talents += format("%s:%d;", talent, std::clamp(level / 6, 1, 4));
    }
    return saved;
}

// A plan says which cat of the formation comes, with how many stars, where and when: "0;1;210;140;2".
static std::string actionsOf(const ulo::Json& plan, const std::vector<std::string>& cats) {
    std::string actions;
    for (const ulo::Json& drop : plan) {
        std::string text = drop.toString();
        size_t end = std::min(text.find(';'), text.size()),
               cat = size_t(cUtils::toNumber(text.substr(0, end)));
        if (cat >= cats.size()) continue;
        actions += (actions.empty() ? "drop;" : "|drop;") + cats[cat].substr(0, cats[cat].find(':')) +
                   text.substr(end);
    }
    return actions;
}

// Of those near the player's score, who has waited longest.
static int chooseRival(const ulo::Json& rivals, int score) {
    constexpr size_t kNear = 5;
    static std::map<int, int> lastMet;
    static int battles = 0;
    std::vector<int> near(size_t(rivals.size()));
    std::iota(near.begin(), near.end(), 0);
    std::ranges::stable_sort(near, {}, [&](int i) { return std::abs(rivals.at(i).toInt("score") - score); });
    near.resize(std::min(near.size(), kNear));
    int next = *std::ranges::min_element(near, {}, [](int i) { return lastMet[i]; });
    lastMet[next] = ++battles;
    return next;
}

std::string SampleBackend::nextRival(int score) {
    const ulo::Json& table = cDataJson::getJson("sample_rivals.ulo");
    const ulo::Json& rivals = table.at("rivals");
    if (rivals.size() == 0) return "txt_no_opponent";
    const ulo::Json& rival = rivals.at(chooseRival(rivals, score));
    std::string formation = rival.toString("formation");
    auto cats = cUtils::split(formation, "|");
    auto [army, talents, gems] = trained(cats);
    std::string data;
    auto add = [&](const char* name, const std::string& saved) {
        data += member(name, cUtils::convertToBase64(saved));
    };
    add("actions_list", actionsOf(table.at("plans").at(rival.toString("plan")), cats));
    add("formation", formation);
    add("db_army", army);
    add("db_talents", talents);
    add("db_user_gem", gems);
    add("db_castle", rival.toString("db_castle"));
    return "{" + member("player_id", rival.toString("player_id")) +
           member("player_name", rival.toString("player_name")) +
           format("\"score\":%d,\"data\":{%s\"max_army\":8}}", rival.toInt("score"), data);
}

static std::string findRival(const Form& form, Settings&) {
    std::string rival = SampleBackend::nextRival(cUtils::toNumber(field(form, "score_rank")));
    return "{" + member("status", "success") + "\"enemy\":" + quoted(rival) + "}";
}

static std::string noteBattle(const Form& form, Settings& notes) {
    notes.setText("score", std::to_string(cUtils::toNumber(field(form, "score"))));
    if (form.contains("power")) notes.setNumber("power", cUtils::toNumber(field(form, "power")));
    notes.setText("name", field(form, "player_name"));
    notes.setText("id", field(form, "player_id"));
    return "{}";
}

// --- The top lists, with the player among them

namespace {
struct Leader {
    std::string id, name;
    int score;
};
}

static std::string ranked(std::vector<Leader> leaders) {
    std::ranges::stable_sort(leaders, std::greater(), &Leader::score);
    std::string rows;
    for (const Leader& leader : leaders)
        rows += (rows.empty() ? "{" : ",{") + member("player_id", leader.id) +
                member("player_name", leader.name) + format("\"score\":%d}", leader.score);
    return "[" + rows + "]";
}

static std::string listLeaders(const Form& form, Settings&) {
    std::vector<Leader> leaders;
    for (const ulo::Json& row : table().at("leaders"))
        leaders.push_back(
            {row.toString("player_id"), row.toString("player_name"), row.toInt(field(form, "type"))});
    leaders.push_back(
        {field(form, "player_id"), field(form, "player_name"), cUtils::toNumber(field(form, "score"))});
    return ranked(std::move(leaders));
}

static std::string listRanks(const Form&, Settings& notes) {
    std::vector<Leader> leaders;
    for (const ulo::Json& row : cDataJson::getJson("sample_rivals.ulo").at("rivals"))
        leaders.push_back({row.toString("player_id"), row.toString("player_name"), row.toInt("score")});
    if (std::string id = notes.text("id", ""); !id.empty())
        leaders.push_back({id, notes.text("name", ""), cUtils::toNumber(notes.text("score", ""))});
    return ranked(std::move(leaders));
}

// --- Requests

static std::string hear(const Form&, Settings&) {
    return "{}";
}

static std::string answerTo(const std::string& command, const Form& form, Settings& notes) {
    static const std::map<std::string_view, std::string (*)(const Form&, Settings&)> kCommands{
        {"login", &login},
        {"gift_v2", &useCode},
        {"sync_account", &syncAccount},
        {"load_account", &loadAccount},
        {"auto_save", &hear},
        {"pvp", &findRival},
        {"win_pvp", &noteBattle},
        {"draw_pvp", &noteBattle},
        {"lose_pvp", &noteBattle},
        {"report_user", &hear},
        {"leaderboard", &listLeaders},
        {"leaderboard_rank", &listRanks},
    };
    auto known = kCommands.find(command);
    return known == kCommands.end() ? "" : known->second(form, notes);
}

// Whatever scene there will be.
static void postAt(double time, std::function<void()> closure) {
    Loop::post([=] { Clock::steadySeconds() < time ? postAt(time, closure) : closure(); });
}

void SampleBackend::send(HttpRequest request, std::function<void(const HttpReply&)> reply) {
    if (!request.url.starts_with(kAddress)) return Http::own().send(std::move(request), std::move(reply));
    HttpReply answer;
    answer.tag = request.tag;
    if (_mood == WRONG)
        answer.body = "{\"status\":[{}";  // and nothing has been done
    else if (_mood != SILENT)
        answer.body =
            answerTo(request.url.substr(std::string_view(kAddress).size()), readForm(request.body), _notes);
    _notes.commit();
    answer.ok = !answer.body.empty();
    answer.status = answer.ok ? 200 : _mood == SILENT ? 0 : 404;
    constexpr double kSlow = 4;  // seconds
    postAt(Clock::steadySeconds() + (_mood == SLOW ? kSlow : 0),
           [answer, reply = std::move(reply)] { reply(answer); });
}
