// The native half of Phone.java: starts the game as a phone's shell does, and does in it what a player would.
#include <jni.h>

#include <memory>
#include <thread>

#include "engine/app.h"
#include "engine/scene/loop.h"
#include "engine/services/files.h"
#include "engine/services/settings.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/http_server.h"
#include "game/rules/shop/ad_reward.h"
#include "game/rules/shop/sale.h"
#include "game/services/qmx_account.h"
#include "game/services/qmx_sdk.h"
#include "host/run.h"
#include "host/start.h"

static std::unique_ptr<App> s_app;
static std::string s_heard;

static std::function<void()> hear(const char* what) {
    return [what] { s_heard += std::string(what) + " "; };
}

// The game runs where Java knows nothing of.
template <class Work>
static void onOwnThread(Work work) {
    std::thread(work).join();
}

static std::string textOf(JNIEnv* env, jstring text) {
    const char* letters = env->GetStringUTFChars(text, nullptr);
    std::string result = letters;
    env->ReleaseStringUTFChars(text, letters);
    return result;
}

extern "C" {
JNIEXPORT void Java_org_qmxSDK_Phone_start(JNIEnv* env, jclass, jstring assets, jstring profile) {
    Files::setFolders(textOf(env, assets), textOf(env, profile));
    onOwnThread([] {
        setHeadless(true);
        Settings::get().setText("db_stage_level", "Stage_1:3;");  // who has played begins in the lobby
        s_app.reset(createApp());
        s_app->launched();
        cHttpServer::_baseUrl.clear();  // a release keeps its own
        awaitStart();
        play(1);
    });
}

JNIEXPORT void Java_org_qmxSDK_Phone_play(JNIEnv*, jclass, jfloat seconds) {
    onOwnThread([=] { play(seconds); });
}

JNIEXPORT void Java_org_qmxSDK_Phone_watchAd(JNIEnv*, jclass) {
    onOwnThread([] { cGameUtils::watchAd([](bool) { hear("watched")(); }, hear("left")); });
}

JNIEXPORT void Java_org_qmxSDK_Phone_buyDiamonds(JNIEnv*, jclass) {
    onOwnThread([] {
        cSale sale{cUnitContent("money:iap:pack_1"), cListUnitContent("money:diamond:100"), "diamond"};
        sale.close([](bool isSold) { hear(isSold ? "sold" : "refused")(); });
    });
}

JNIEXPORT void Java_org_qmxSDK_Phone_signIn(JNIEnv*, jclass) {
    onOwnThread([] {
        qmxAccount::_callBackSuccess = hear("in");
        qmxAccount::_callBackFail = hear("out");
        qmxAccount::login();
    });
}

// Sends back what the Java side answers, and calls what it lacks or fails at.
JNIEXPORT void Java_org_qmxSDK_Phone_askAll(JNIEnv*, jclass) {
    onOwnThread([] {
        qmxSDKv2::copyClipboard(qmxAccount::getEmail());
        qmxSDKv2::copyClipboard(std::to_string(qmxSDKv2::getRemoteInt("max", 5)));
        qmxSDKv2::copyClipboard(qmxSDKv2::getRemoteStr("none", "otherwise"));
        qmxSDKv2::copyClipboard(qmxSDKv2::sendEmail("to", "text") ? "sent" : "not sent");
        qmxSDKv2::rateUs();
    });
}

JNIEXPORT jint Java_org_qmxSDK_Phone_diamonds(JNIEnv*, jclass) {
    return player().getCurDiamond();
}

JNIEXPORT jstring Java_org_qmxSDK_Phone_heard(JNIEnv* env, jclass) {
    return env->NewStringUTF(std::exchange(s_heard, {}).c_str());
}

JNIEXPORT void Java_org_qmxSDK_Phone_stop(JNIEnv*, jclass) {
    onOwnThread([] {
        Loop::reset();
        s_app.reset();
    });
}
}
