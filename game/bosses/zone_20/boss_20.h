// The Paternoster, a column of cabins. When the front one falls the shaft jumps, and the next takes its place. The last
// opens over a laser, and as that wears down, towers around it come on.
#pragma once

#include "engine/time/curve.h"
#include "game/bosses/skill_boss.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

struct ActiveShockTower {
  float activeHpPercent = 0;  // of what was left when the second phase began
  engine::Ref<engine::Object> tower;
  void Fields(engine::FieldList& f);
};

class Boss20 : public SkillBoss {
 public:
  engine::Ref<engine::Object> trucChinh;  // the shaft, with all cabins but the first
  engine::Ref<engine::Object> cabin1, cabin2, cabin3, cabin4;
  float timeMoveDown = 1, distanceJump = 1;
  engine::Curve jumpCurve;
  float timeDelayCollider = 0;  // from the landing until the next part can be hit
  engine::Ref<engine::Collider> part2Collider, part3Collider, part4Collider, part5Collider;
  engine::Ref<engine::SpriteRenderer> lazerGunRenderer;
  engine::Ref<engine::Animator> coverAnim;
  std::string openTrigger = "Open";
  std::vector<ActiveShockTower> activeShockTowers;  // one at most with each hit

  Boss20() { DeathCount = 5; }
  int CurrentPhase() const { return currentPhase; }

  void Stop() override;  // lightning and rockets that are under way go on
  void Resume() override { StartOver(); }

  void Fields(engine::FieldList& f) override;

 protected:
  bool TakeRequest() override;
  int Choose() override { return DrawAny(PhaseSkills()); }
  void OnGroupFell(int count) override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;

 private:
  engine::Routine IEAactivePart(int fallen);
  void GoPhase2();

  float lastPartHp = 0;
};

}  // namespace ZD
