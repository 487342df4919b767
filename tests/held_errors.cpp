// Tests provoke warnings on purpose. What one writes on the error output is held back, and shown only when it
// fails or doesn't come to its end.
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/time.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <utility>

static const int s_screen = dup(STDERR_FILENO);
static int s_held = -1;

static void show() {
    char piece[4096];
    ssize_t length;
    for (off_t at = 0; (length = pread(s_held, piece, sizeof piece, at)) > 0; at += length)
        if (write(s_screen, piece, size_t(length)) < 0) return;
}

namespace {
class HeldErrors : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        s_held = memfd_create("errors", 0);
        dup2(s_held, STDERR_FILENO);
        itimerval most{{}, {300, 0}};  // seconds at work: who steps through a test has all the time
        setitimer(ITIMER_VIRTUAL, &most, nullptr);
    }
    void OnTestEnd(const testing::TestInfo& test) override {
        if (test.result()->Failed()) show();
        dup2(s_screen, STDERR_FILENO);
        close(std::exchange(s_held, -1));
    }
};
}

// The process ends: by a sanitizer, a crash, exit(), a test that goes on for ever, or somebody who had waited
// long enough.
static void showLast() {
    if (s_held == -1) return;
    auto* test = testing::UnitTest::GetInstance()->current_test_info();
    dprintf(s_screen, "%s.%s did not end:\n", test->test_suite_name(), test->name());
    show();
    dup2(s_screen, STDERR_FILENO);
    s_held = -1;
}

static const bool s_isReady = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new HeldErrors);
    std::atexit([] {
        if (s_held == -1) return;
        showLast();
        std::fflush(nullptr);
        std::_Exit(EXIT_FAILURE);  // whatever the test has said: those after it did not run
    });
    for (int signal : {SIGABRT, SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGINT, SIGTERM, SIGVTALRM}) {
        struct sigaction before;
        sigaction(signal, nullptr, &before);
        if (before.sa_handler != SIG_DFL) continue;  // a sanitizer's
        std::signal(signal, [](int number) {
            showLast();
            std::signal(number, SIG_DFL);
            raise(number);
        });
    }
    return true;
}();
