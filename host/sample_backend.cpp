#include "host/sample_backend.h"

#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"

static std::string member(const char* name, const std::string& text) {
    return format("\"%s\":\"%s\",", name, text);
}

std::string SampleBackend::nextRival() {
    static int next = 0;
    const ulo::Json& rivals = cDataJson::getJson("sample_rivals.ulo").at("rivals");
    if (rivals.size() == 0) return "txt_no_opponent";
    const ulo::Json& rival = rivals.at(next++ % rivals.size());
    std::string actions;
    for (const ulo::Json& action : rival.at("actions"))
        actions += (actions.empty() ? "" : "|") + action.toString();

    std::string data = member("actions_list", cUtils::convertToBase64(actions));
    for (const char* name : {"formation", "db_army", "db_talents", "db_castle"})
        data += member(name, cUtils::convertToBase64(rival.toString(name)));
    return "{" + member("player_id", rival.toString("player_id")) +
           member("player_name", rival.toString("player_name")) +
           format("\"score\":%d,\"data\":{%s\"max_army\":8}}", rival.toInt("score"), data);
}

static std::string answerTo(const std::string& command) {
    if (command == "pvp")
        return format("{\"status\":\"success\",\"enemy\":\"%s\"}",
                      cUtils::replaceString(SampleBackend::nextRival(), "\"", "\\\""));
    for (const char* upload : {"win_pvp", "draw_pvp", "lose_pvp", "report_user"})
        if (command == upload) return "{}";
    return "";
}

void SampleBackend::send(HttpRequest request, std::function<void(const HttpReply&)> reply) {
    if (!request.url.starts_with(kAddress)) return Http::own().send(std::move(request), std::move(reply));
    HttpReply answer;
    answer.tag = request.tag;
    answer.body = answerTo(request.url.substr(std::string_view(kAddress).size()));
    answer.ok = !answer.body.empty();
    answer.status = answer.ok ? 200 : 404;
    Loop::post([answer, reply = std::move(reply)] { reply(answer); });
}
