#include "game/battle/waves/map_spawn_rules.h"

#include "game/core/singleton.h"
#include "game/rules/campaign/location_map.h"

cMapSpawnRules::cMapSpawnRules(std::string name, const ulo::Json& list, const ulo::Json& rules)
    : _name(std::move(name)),
      _list(&list),
      _roundLarger(rules.toInt("round_larger", -1)),
      _roundSmaller(rules.toInt("round_smaller", -1)),
      _roundDevide(rules.toInt("round_devide", -1)),
      _isBoss(rules.toBoolean("is_boss")) {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    for (int i = 0; i < list.size(); ++i)
        if (list.at(i).toInt("stage") <= stage) _listStage.push_back(i);
}

bool cMapSpawnRules::isInRound(int round) const {
    return (_roundLarger < 1 || round >= _roundLarger) && (_roundSmaller < 1 || round <= _roundSmaller) &&
           (_roundDevide < 1 || round % _roundDevide == 0);
}
