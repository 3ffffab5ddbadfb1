// Counts kills that follow each other closely ("x7"), and praises many in a short time by the table glorifyUserData.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace ZD {

class GameUnit;

class GlorifyUserManager : public engine::Component {
 public:
  static inline Sole<GlorifyUserManager> Instance;  // none outside of battles

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct ColorGlorify {
    engine::Color outline1, outline2;
    void Fields(engine::FieldList& f);
  };
  struct InfoKillUnit {
    std::vector<double> timeKill;  // of the latest, as many as its condition asks at most
  };

  void OnUnitDie(GameUnit& unit);
  void AddCombo();
  void ResetCombo();
  engine::Routine EndCombo();
  void CheckConditions();
  engine::Routine Praise(size_t condition);

  engine::Ref<engine::Label> textCombo, textKills;
  engine::Ref<engine::Label> textGlorify, outlineGlorify2;  // the second stands behind it, with a wider outline
  engine::Ref<engine::Animator> animCombo, animKills, animGlorify;
  std::vector<ColorGlorify> colorOutline;  // by condition
  float timeFadeCombo = 0.8f, timeFadeGlorify = 0.8f, timeKeepGlorify = 2.4f;

  std::vector<InfoKillUnit> killEnemyInfo;  // by condition
  int counterCombo = 0;
  int glorifyPriority = 0;  // of what shows
  double nextHorn = 0;      // game time before which none sounds
  engine::RoutineHandle comboEnding, praising;
  engine::Voice voice;  // a better praise cuts the last one short
};

}  // namespace ZD
