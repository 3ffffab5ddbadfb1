// The escort's roads, what the chosen one pays for the hit points that the truck keeps, and the way into the battle.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIResourceItem;

class UIInfoRewardsConditionEscort : public engine::Component {
 public:
  void Init(int indexMap, int milestone);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbConditional;
  engine::Ref<UIResourceItem> itemRewards, itemAlliesPoint;
};

class UIEscortSelect : public UIBase {
 public:
  static bool HasRideOrTell();  // gas, and one of the day's

  void Show() override;
  void SelectMap(int map);
  void PlayBattle();
  void EndSeason() { Hide(); }

  void Fields(engine::FieldList& f) override;

 private:
  void LoadMap();
  engine::Routine NextFrame();

  using Objects = std::vector<engine::Ref<engine::Object>>;
  Objects arrBtnMap, lstLbIndexMap, lstIconLock;  // one a road
  std::vector<engine::Ref<UIInfoRewardsConditionEscort>> lstConditional;
  std::vector<engine::Ref<engine::Label>> lstLbLevelComingSoon;
  engine::Ref<engine::Object> transSelect;
  engine::Ref<engine::Label> lbNameMap, lbQuantityGas;
  int indexMap = -1;
};

}  // namespace ZD
