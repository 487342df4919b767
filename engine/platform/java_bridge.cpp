#include "engine/platform/java_bridge.h"

#include <jni.h>

#include <algorithm>
#include <mutex>
#include <unordered_map>

#include "engine/base/log.h"

static JavaVM* s_machine = nullptr;

// --- Threads

namespace {
// A thread that Java didn't start is made known to it, until the thread ends.
class JavaThread {
public:
    JavaThread() {
        if (s_machine->GetEnv(reinterpret_cast<void**>(&_env), JNI_VERSION_1_6) == JNI_OK) return;
        _isAttached = s_machine->AttachCurrentThreadAsDaemon(Out{&_env}, nullptr) == JNI_OK;
    }
    ~JavaThread() {
        if (_isAttached) s_machine->DetachCurrentThread();
    }
    JavaThread(const JavaThread&) = delete;

    static JNIEnv* env() {  // null if Java doesn't take the thread
        thread_local JavaThread thread;
        return thread._env;
    }

private:
    struct Out {  // the phone's jni.h wants another type here than the desktop's
        JNIEnv** env;
        operator JNIEnv**() const { return env; }
        operator void**() const { return reinterpret_cast<void**>(env); }
    };

    JNIEnv* _env = nullptr;
    bool _isAttached = false;
};

// Gives back every reference that was made while it lived.
class References {
public:
    explicit References(JNIEnv* env) : _env(env), _isOpen(env->PushLocalFrame(16) == JNI_OK) {}
    ~References() {
        if (_isOpen) _env->PopLocalFrame(nullptr);
    }
    References(const References&) = delete;

private:
    JNIEnv* _env;
    bool _isOpen;
};
}

// --- Texts go as bytes: JNI's own UTF-8 knows no emoji, and a phone ends the program over a wrong byte.

namespace {
struct JavaText {
    jclass kind;
    jmethodID make, bytes;
    jstring utf8;
};
}
static JavaText s_text;

static jstring toJava(JNIEnv* env, const std::string& text) {
    jbyteArray bytes = env->NewByteArray(jsize(text.size()));
    if (!bytes) return nullptr;
    env->SetByteArrayRegion(bytes, 0, jsize(text.size()), reinterpret_cast<const jbyte*>(text.data()));
    return static_cast<jstring>(env->NewObject(s_text.kind, s_text.make, bytes, s_text.utf8));
}

static std::string fromJava(JNIEnv* env, jobject text) {
    if (env->ExceptionCheck() || !text) return {};
    auto bytes = static_cast<jbyteArray>(env->CallObjectMethod(text, s_text.bytes, s_text.utf8));
    if (env->ExceptionCheck() || !bytes) return {};
    std::string result(size_t(env->GetArrayLength(bytes)), '\0');
    env->GetByteArrayRegion(bytes, 0, jsize(result.size()), reinterpret_cast<jbyte*>(result.data()));
    return result;
}

// Clears what Java has thrown, and answers it as a text; empty if nothing.
static std::string takeException(JNIEnv* env) {
    jthrowable thrown = env->ExceptionOccurred();
    if (!thrown) return {};
    env->ExceptionClear();
    jmethodID toString = env->GetMethodID(env->GetObjectClass(thrown), "toString", "()Ljava/lang/String;");
    std::string text = fromJava(env, env->CallObjectMethod(thrown, toString));
    if (env->ExceptionCheck()) env->ExceptionClear();
    return text.empty() ? "an exception" : text;
}

// --- Calls

// A thread of the game's own finds only Java's classes by itself: the game's come from the loader of the
// thread that has loaded the library.
static jobject s_loader = nullptr;
static jmethodID s_loadClass = nullptr;

namespace {
class JavaBridge : public Bridge {
public:
    std::optional<BridgeValue> call(const std::string& javaClass, const std::string& method,
                                    const std::string& signature,
                                    const std::vector<BridgeValue>& arguments) override {
        JNIEnv* env = JavaThread::env();
        if (!env) return {};
        References references(env);
        Method found = find(env, javaClass, method, signature);
        if (!found.id) return {};
        std::vector<jvalue> values;
        for (const BridgeValue& argument : arguments) values.push_back(toValue(env, argument));
        auto answer = run(env, found, signature[signature.find(')') + 1], values.data());
        std::string thrown = takeException(env);
        if (thrown.empty()) return answer;
        warnOnce("%s.%s: %s", javaClass, method, thrown);
        return {};
    }

private:
    struct Method {
        jclass owner = nullptr;
        jmethodID id = nullptr;
    };

    Method find(JNIEnv* env, const std::string& javaClass, const std::string& method,
                const std::string& signature) {
        std::lock_guard lock(_guard);
        auto [place, isNew] = _methods.try_emplace(javaClass + "." + method + signature);
        if (!isNew) return place->second;
        Method found{classOf(env, javaClass)};
        if (found.owner) found.id = env->GetStaticMethodID(found.owner, method.c_str(), signature.c_str());
        std::string thrown = takeException(env);
        if (!found.id) logWarning("the Java side lacks %s: %s", place->first, thrown);
        return place->second = found;
    }

    jclass classOf(JNIEnv* env, const std::string& name) {
        auto [place, isNew] = _classes.try_emplace(name);
        if (!isNew) return place->second;
        std::string dotted = name;
        std::replace(dotted.begin(), dotted.end(), '/', '.');
        jobject found = env->CallObjectMethod(s_loader, s_loadClass, toJava(env, dotted));
        if (env->ExceptionCheck()) return nullptr;
        return place->second = static_cast<jclass>(env->NewGlobalRef(found));
    }

    static jvalue toValue(JNIEnv* env, const BridgeValue& argument) {
        jvalue value{};
        if (auto* flag = std::get_if<bool>(&argument)) value.z = *flag;
        if (auto* number = std::get_if<int32_t>(&argument)) value.i = *number;
        if (auto* number = std::get_if<float>(&argument)) value.f = *number;
        if (auto* text = std::get_if<std::string>(&argument)) value.l = toJava(env, *text);
        return value;
    }

    static BridgeValue run(JNIEnv* env, const Method& method, char result, const jvalue* arguments) {
        switch (result) {
            case 'Z':
                return env->CallStaticBooleanMethodA(method.owner, method.id, arguments) == JNI_TRUE;
            case 'I':
                return int32_t(env->CallStaticIntMethodA(method.owner, method.id, arguments));
            case 'F':
                return env->CallStaticFloatMethodA(method.owner, method.id, arguments);
            case 'L':
                return fromJava(env, env->CallStaticObjectMethodA(method.owner, method.id, arguments));
            default:
                env->CallStaticVoidMethodA(method.owner, method.id, arguments);
                return {};
        }
    }

    std::mutex _guard;
    std::unordered_map<std::string, jclass> _classes;  // null: missing
    std::unordered_map<std::string, Method> _methods;
};
}

Bridge* javaBridge() {
    static auto* bridge = new JavaBridge;  // outlives every thread that may still call
    return s_machine ? bridge : nullptr;
}

// --- Java's way in

static bool prepare(JNIEnv* env) {
    jclass text = env->FindClass("java/lang/String");
    s_text.kind = static_cast<jclass>(env->NewGlobalRef(text));
    s_text.make = env->GetMethodID(text, "<init>", "([BLjava/lang/String;)V");
    s_text.bytes = env->GetMethodID(text, "getBytes", "(Ljava/lang/String;)[B");
    s_text.utf8 = static_cast<jstring>(env->NewGlobalRef(env->NewStringUTF("UTF-8")));

    jclass threads = env->FindClass("java/lang/Thread");
    jmethodID current = env->GetStaticMethodID(threads, "currentThread", "()Ljava/lang/Thread;");
    jmethodID loaderOf = env->GetMethodID(threads, "getContextClassLoader", "()Ljava/lang/ClassLoader;");
    jobject thread = env->CallStaticObjectMethod(threads, current);
    if (env->ExceptionCheck()) return false;
    jobject loader = env->CallObjectMethod(thread, loaderOf);
    if (env->ExceptionCheck()) return false;
    s_loader = env->NewGlobalRef(loader);
    s_loadClass = env->GetMethodID(env->FindClass("java/lang/ClassLoader"), "loadClass",
                                   "(Ljava/lang/String;)Ljava/lang/Class;");
    return s_loader != nullptr;
}

extern "C" {
JNIEXPORT jint JNI_OnLoad(JavaVM* machine, void*) {
    if (s_machine) return JNI_VERSION_1_6;  // a library that links to this one has it called again
    JNIEnv* env = nullptr;
    if (machine->GetEnv(reinterpret_cast<void**>(&env), JNI_VERSION_1_6) != JNI_OK || !prepare(env))
        return JNI_ERR;
    s_machine = machine;
    return JNI_VERSION_1_6;
}

JNIEXPORT void Java_org_qmxSDK_qmxAdReward_nativeAddRewarded(JNIEnv*, jclass, jint result) {
    BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {int32_t(result)});
}

JNIEXPORT void Java_org_qmxSDK_qmxAdReward_nativeAdRewardChange(JNIEnv*, jclass, jint state) {
    BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAdRewardChange", {int32_t(state)});
}

JNIEXPORT void Java_org_qmxSDK_qmxIAP_nativePurchaseSuccess(JNIEnv* env, jclass, jstring sku, jstring token,
                                                            jstring payload, jstring order) {
    BridgeInbox::deliverForSure(
        "org/qmxSDK/qmxIAP.nativePurchaseSuccess",
        {fromJava(env, sku), fromJava(env, token), fromJava(env, payload), fromJava(env, order)});
}

JNIEXPORT void Java_org_qmxSDK_qmxIAP_nativePurchaseFail(JNIEnv* env, jclass, jstring message) {
    BridgeInbox::deliver("org/qmxSDK/qmxIAP.nativePurchaseFail", {fromJava(env, message)});
}

JNIEXPORT void Java_org_qmxSDK_qmxAccount_nativeGetGoogleAccountSuccess(JNIEnv*, jclass) {
    BridgeInbox::deliver("org/qmxSDK/qmxAccount.nativeGetGoogleAccountSuccess", {});
}

JNIEXPORT void Java_org_qmxSDK_qmxAccount_nativeGetGoogleAccountFail(JNIEnv*, jclass) {
    BridgeInbox::deliver("org/qmxSDK/qmxAccount.nativeGetGoogleAccountFail", {});
}
}
