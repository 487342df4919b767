// Tickets that take an ad's reward without the ad, and the right to skip all ads.
#pragma once

class cSkipAds {
public:
    int getNumSkipAds() const;
    void addSkipAds(int count);
    void usingSkipAds();  // one ticket

    bool isSkipAllAds() const;
    // Switched off, ads stay skipped until the next start.
    void setSkipAllAds(bool skip);
};
