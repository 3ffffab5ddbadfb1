// The frame of the bosses' bar. Maps hand it their bosses when these wake up.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace engine {
class Rect;
}

namespace ZD {

class Boss;
class UIHPBossBar;

class UIHPBoss : public engine::Component {
 public:
  static inline Sole<UIHPBoss> Instance;

  engine::Ref<engine::Rect> Container;
  engine::Ref<engine::Object> NumberOfCondition;   // its children are the marks of what the map wants done
  engine::Vec2 PositionNormal, PositionCondition;  // of the frame: without such marks, and below them
  engine::Ref<UIHPBossBar> HPBossBar;

  void AddBoss(Boss& boss);
  void AddWorldBoss(Boss& boss, float maxHp, std::function<float()> currentHp);  // the season's, and the battle's
  void ShowHPBar();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 private:
  engine::Routine Show();
};

}  // namespace ZD
