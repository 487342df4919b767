#include "game/screens/castle/material_cost.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/goods/unit_content.h"
#include "game/ui/layout_parts.h"

void showMaterialCost(Node* row, const cUnitContent& cost) {
    int owned = cSingleton<cCastleObj>::GetInstance()->getMaterialNum(cost.getId());
    const char* words = owned >= cost._amount ? "#00FF00#%d/#FFFFFF#%d" : "#FF0000#%d/#FFFFFF#%d";
    if (auto* label = row->find<Text>("lblEvovleMaterial"))
        label->setMarkedText(format(words, owned, cost._amount));
    setPartPicture(row, "sprIconMaterial", cost.getIconUrl());
}
