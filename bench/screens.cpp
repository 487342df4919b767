// What drawing costs on a phone's screen: the time of a frame, its draw calls, the textures on the chip. And
// what the way there costs: the longest frame, and in how many the last picture stood still because the next
// was not there yet. Goals: no frame of the way above 16 ms, 50 calls in the lobby and 150 in a battle of 60
// units, and 60 MB of textures. The software that draws here takes long for its pixels; a chip does not.
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>
#include <dlfcn.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <climits>
#include <cstring>
#include <ctime>
#include <map>
#include <thread>

#include "bench/game.h"
#include "engine/platform/window.h"
#include "game/screens/arena/dialog_battle_pass.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/shop/dialog_chest_free.h"
#include "game/screens/shop/dialog_special.h"

// --- What the game asks of the chip is counted here on its way

static int s_calls = 0;
static unsigned s_texture = 0;
static std::map<unsigned, double> s_bytes;  // of each texture

template <class F>
static F* driver(F*, const char* name) {
    return reinterpret_cast<F*>(dlsym(RTLD_NEXT, name));
}

extern "C" {
void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices) {
    static auto* draw = driver(&glDrawElements, "glDrawElements");
    ++s_calls;
    draw(mode, count, type, indices);
}
void glBindTexture(GLenum target, GLuint id) {
    static auto* bind = driver(&glBindTexture, "glBindTexture");
    bind(target, s_texture = id);
}
void glTexImage2D(GLenum target, GLint level, GLint inside, GLsizei width, GLsizei height, GLint border,
                  GLenum format, GLenum type, const void* pixels) {
    static auto* send = driver(&glTexImage2D, "glTexImage2D");
    if (level == 0) s_bytes[s_texture] = 0;
    s_bytes[s_texture] += (format == GL_RGBA ? 4.0 : 2.0) * width * height;
    send(target, level, inside, width, height, border, format, type, pixels);
}
void glDeleteTextures(GLsizei count, const GLuint* ids) {
    static auto* end = driver(&glDeleteTextures, "glDeleteTextures");
    for (int i = 0; i < count; ++i) s_bytes.erase(ids[i]);
    end(count, ids);
}
}

static double textureMegabytes() {
    double sum = 0;
    for (auto& [id, bytes] : s_bytes) sum += bytes / 1e6;
    return sum;
}

// --- Screens

// Of this thread: what else goes on here doesn't count.
static double milliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

// Fresh memory costs a virtual machine ten times what it costs a phone, so it is taken beforehand.
static void takeMemory() {
    constexpr size_t kMuch = 400'000'000;
    mallopt(M_MMAP_MAX, 0);
    mallopt(M_TRIM_THRESHOLD, INT_MAX);
    void* memory = std::memset(std::malloc(kMuch), 1, kMuch);
    benchmark::DoNotOptimize(memory);  // else the compiler leaves it out
    std::free(memory);
}

// Opens before the game does, which asks for its size.
struct Screen {
    Screen() {
        static const bool isReady = (takeMemory(), true);
        (void)isReady;
        Window::open("speed", {1600, 720}, true);
    }
    ~Screen() {
        Window::close();
        s_bytes.clear();
    }
};

class ShownGame : Screen, public Game {
public:
    ShownGame() {
        // Far in the game, and nothing new lies over the lobby.
        Settings::get().setText("db_stage_level", "Stage_1:26;");
        Settings::get().setText(
            "db_misc",
            "ShowTutPlayCampaign:1;ShowTutGetGift:1;ShowTutGetQuest:1;ShowTutUpgradeSkill:1;"
            "ShowTutGetChest:1;");
        cDialogDailyBonus::_isAutoShow = false;
        for (auto* isShown : {&cDialogBattlePass::_isShowed, &cDialogChestFree::_isShowedChestFree,
                              &cDialogChestFree::_isShowedChestArmy, &cDialogSpecial::_isShowed})
            *isShown = true;
        do tick();
        while (_held > 0);
        setOut();  // with the first picture the driver itself gets ready
        while (!dynamic_cast<sLobby*>(Loop::scene())) tick();
    }

    void tick() override {
        auto start = std::chrono::steady_clock::now();
        double before = milliseconds();
        s_calls = 0;
        Game::tick();
        _held = Window::show() ? 0 : _held + 1;
        _longest = std::max(_longest, milliseconds() - before);
        _longestHeld = std::max(_longestHeld, _held);
        glFinish();  // else frames pile up, and take memory, where the processor is busy
        // Other threads get the time that they have while a display waits.
        if (_isOnTheWay) std::this_thread::sleep_until(start + std::chrono::microseconds(16667));
    }

    // What came before has been another way.
    void setOut() { _longest = _longestHeld = 0; }

    void measure(benchmark::State& state) {
        double longest = _longest;
        _isOnTheWay = false;
        int calls = 0;
        for (auto _ : state) {
            tick();
            calls = std::max(calls, s_calls);
        }
        state.counters["calls"] = calls;
        state.counters["textures MB"] = textureMegabytes();
        state.counters["longest ms"] = longest;
        state.counters["held frames"] = _longestHeld;
    }

private:
    double _longest = 0;
    int _held = 0, _longestHeld = 0;
    bool _isOnTheWay = true;
};

static void lobby(benchmark::State& state) {
    ShownGame game;
    game.pass(120);
    game.measure(state);
}
BENCHMARK(lobby)->Unit(benchmark::kMillisecond)->Iterations(60);

static void cats(benchmark::State& state) {
    ShownGame game;
    game.pass(120);
    game.setOut();
    cDialog::createDialog<cDialogArmyList>();
    game.pass(120);
    game.measure(state);
}
BENCHMARK(cats)->Unit(benchmark::kMillisecond)->Iterations(60);

static void battleOf60(benchmark::State& state) {
    ShownGame game;
    game.pass(120);
    game.setOut();
    game.enterBattle();
    for (int i = 0; i < 30; ++i)
        for (int team : {0, 1}) game.addHero(team, i)->setMaxHealth(game.kEndless, 0);
    game.pass(240);
    game.measure(state);
}
BENCHMARK(battleOf60)->Unit(benchmark::kMillisecond)->Iterations(60);

static void lobbyAfterwards(benchmark::State& state) {
    ShownGame game;
    game.enterBattle();
    game.setOut();
    cSceneSystem::toLobby();
    game.pass(360);
    game.measure(state);
}
BENCHMARK(lobbyAfterwards)->Unit(benchmark::kMillisecond)->Iterations(60);
