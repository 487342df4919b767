// The rectangle in which an attack reaches everybody.
#pragma once

class cRangeAOE {
public:
    void setSize(int w, int h) {  // half the width and height; enables the area
        radiusW = w;
        radiusH = h;
        isEnable = true;
    }
    bool getIsEnable() const { return isEnable; }
    void setIsEnable(bool enable) { isEnable = enable; }

    int radiusW = 0, radiusH = 0;

private:
    bool isEnable = false;
};
