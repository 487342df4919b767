// The game's door to the maker's SDK: analytics, remote settings, reminders and the network. Without the SDK
// nothing is sent, and every question has its default.
#pragma once

#include <string>

class qmxSDKv2 {
public:
    // `parameters` are keys and values in turn: "stage;3;win;true".
    static void logEvent(const std::string& name, const std::string& parameters = "");
    static void logScreen(const std::string& name);
    static void setUserProperty(const std::string& name, const std::string& value);
    static void trackByteBrew(const std::string& event, const std::string& parameters);

    static void loadRemoteConfig();  // asks for fresh values
    // A remote 0, or an empty text, reads as the default.
    static int getRemoteInt(const std::string& key, int otherwise = 0);
    static std::string getRemoteStr(const std::string& key, const std::string& otherwise);

    // Replaces a reminder of the same id; a delay below 1 sends nothing.
    static void sendPushNotify(const std::string& title, const std::string& message, int milliseconds,
                               int id);
    static bool isNetworkConnected();
    static void openMarketLink();  // the game's page in the store
    static void rateUs() { openMarketLink(); }
    static void copyClipboard(const std::string& text);
    static bool sendEmail(const std::string& first, const std::string& second);  // false without the SDK

    // --- Progress, as the analytics follow it
    static void startProgress(const std::string& first, const std::string& second);
    static void failProgress(const std::string& first, const std::string& second);
    static void completeProgress(const std::string& first, const std::string& second);
};
