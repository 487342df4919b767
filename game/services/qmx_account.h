// The player's account on the platform, which the copy of the save on the server belongs to.
#pragma once

#include <functional>
#include <string>

class qmxAccount {
public:
    static bool isLogin();
    static std::string getEmail();  // empty while nobody is signed in, as the token
    static std::string getToken();  // proves the sign-in to the backend; short-lived
    static void logOut();

    // Signs in: whichever answer comes, it runs one of the two, once.
    static void login();
    inline static std::function<void()> _callBackSuccess, _callBackFail;
    static void listenToLogin();
};
