// What each program of this project begins with: the game, its bot, the tests and the benchmark.
#include <filesystem>

namespace fs = std::filesystem;

// Editors start a program where it was built. All paths count from the project's folder, which lies above.
static const bool s_isHome = [] {
    std::error_code error;
    fs::path place = fs::exists("build/assets", error) ? "" : fs::read_symlink("/proc/self/exe", error);
    while (place.has_relative_path() && !fs::exists(place / "build/assets", error))
        place = place.parent_path();
    if (place.has_relative_path()) fs::current_path(place, error);
    return true;
}();

extern "C" {
// Reports end as crashes do, where a debugger stops. Before GCC 14 the leak check misjudges now and then
// where a thread's own memory lies, and crashes.
const char* __asan_default_options() {
    return "abort_on_error=1:detect_stack_use_after_return=0:intercept_tls_get_addr=0";
}
const char* __ubsan_default_options() {
    return "abort_on_error=1";
}
const char* __lsan_default_options() {
    return "print_suppressions=0";
}
// Memory that libraries of others never give back.
const char* __lsan_default_suppressions() {
    return "leak:libEGL\nleak:libgallium\nleak:_dri.so\nleak:libSDL2\nleak:libdbus\nleak:libLLVM\n";
}
}
