// A bed of spikes that rise and sink together. While they are up they hurt one unit on them, at even times.
#pragma once

#include <vector>

#include "engine/anim/animator.h"
#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace ZD {

struct EnemyStats;

class TrapNail : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;

  void MoveUp() { anim->Trigger("Up"); }
  void MoveDown() { anim->Trigger("Down"); }
  void Fields(engine::FieldList& f) override;
};

class SpawnTrapNail : public engine::Component {
 public:
  engine::Ref<TrapNail> prefabNail;
  int column = 1, row = 1;
  float distanceCol = 1, distanceRow = 1;
  engine::Asset<EnemyStats> stats;  // none: Damage as the template says
  float Damage = 0;
  engine::LayerMask LayerTakeDamage;
  engine::Vec2 Offset, SizeBox{1, 1};
  float timeDPS = 0.3f, timeDelayActiveDPS = 0;  // seconds between two hits, and from the rise to the first
  float timeUp = 0, timeDown = 0;
  bool isAutoActiveTrap = false;  // it rises and sinks; by its template it begins down
  float beginDelay = 0;           // of ActiveTrap

  void InitWithStats(const EnemyStats& record);
  std::vector<engine::Vec2> GetPosNail() const;
  void ActiveTrap();
  void DeActiveTrap();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void CreatNail();
  engine::Routine Begin();
  void MoveUp();
  void MoveDown();
  void DealDamage();

  struct Stroke {
    bool isUp = false, isActiveDPS = false;
    float tmpTime = 0, tmpTimeDps = 0;
  };
  Stroke stroke;
  std::vector<engine::Ref<TrapNail>> listNail;
  bool isInited = false;
};

}  // namespace ZD
