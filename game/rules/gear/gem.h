// One kind of gem, which armies carry in their sockets.
#pragma once

#include <string>

class cSheetData;
class cUnitContent;
class Node;

class cGem {
public:
    explicit cGem(const std::string& id) { setGemId(id); }
    void setGemId(const std::string& id);

    bool getIsValid() const { return _isValid; }  // there is such a gem
    void setIsValid(bool isValid) { _isValid = isValid; }
    std::string getGemName() const;
    std::string getGemDesc() const;
    std::string getGemIconUrl() const;
    int getRarity() const;
    int getLevelGem() const;  // 1 to 5
    int getNumCurGem() const;
    void updateRender(Node* node) const { drawGem(node, getGemIconUrl(), getLevelGem() - 1); }
    // Into a layout's gem node. Frames are 0 to 4; the last two shine.
    static void drawGem(Node* node, const std::string& icon, int frame);

    // --- Merging: three gems of a lower kind, and a price, make one of this
    static int getGemNeedEvovle() { return 3; }
    cGem getGemRequire() const;
    cUnitContent getPriceContent() const;
    bool evovleGem(int count) const;     // or tells the player what is missing
    std::string getGemEvovleId() const;  // the next kind, which three of this one make
    bool isCanBuy() const;               // they, and its price, are there; tells, too
    int getGemEvovleRatio() const;       // in percent; never drawn

private:
    bool hasCost(int count) const;

    std::string _gemId;
    const cSheetData* _row = nullptr;
    bool _isValid = false;
};
