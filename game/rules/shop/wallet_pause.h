// While one lives, the lobby's wallet stands still: rewards are counted up when they have been seen. It is to
// be there before they are granted.
#pragma once

class cWalletPause {
public:
    cWalletPause();
    ~cWalletPause();
    cWalletPause(const cWalletPause&) = delete;

private:
    inline static int _count = 0;
};
