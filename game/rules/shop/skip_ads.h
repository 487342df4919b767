// Tickets that take an ad's reward without the ad, and the right to skip all ads.
#pragma once

struct cSale;

class cSkipAds {
public:
    int getNumSkipAds() const;
    void addSkipAds(int count);
    void usingSkipAds();  // one ticket

    bool isSkipAllAds() const;
    // Switched off, ads stay skipped until the next start.
    void setSkipAllAds(bool skip);

    // --- Tickets for real money, offered for some hours at a time until they are bought once
    void checkSpecialOffer();             // begins the hours when the player is ready for it
    int getTimeSpecialOfferLeft() const;  // seconds; 0 before the first time, -1 when it is over
    static cSale getSale();
    void buyed();
    bool isBuyed() const;
};
