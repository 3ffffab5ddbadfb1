// Fuses that are paid out as a warning and lit as the attack. Each ends at a keg whose blast brings rocks down.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/ai/skills/detonate_controller.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class CommonFXAction;
class RockDrop;

class TNTDetonateWeapon : public Weapon {
 public:
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Ref<engine::Object> warningSign;  // until the blast
  engine::Ref<CommonFXAction> fxAction;
  engine::LayerMask effectLayer;
  float exploseDamageRadius = 0;

  std::vector<engine::Ref<RockDrop>> rockPf;
  std::vector<engine::Ref<engine::Object>> rockShadow;  // one for each
  float yOffset = 10, timeDrop = 3;                     // of a fall
  engine::Curve dropCurve;
  engine::Vec3 damageZoneCenter;  // from the keg
  float damageZoneRadius = 0, dropDamage = 0;
  float dropTime = 0, dropIntervalMin = 0, dropIntervalMax = 0;  // of the rain

  using Weapon::Attack;
  void Attack() override { Run(BlastAndRain()); }
  void AttackAOE();
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ShowKeg(true); }

 private:
  engine::Routine BlastAndRain();
  void Drop(engine::Vec2 place);
  void ShowKeg(bool show);
};

class TNTDetonateSkill : public BaseSkillAction {
 public:
  engine::Ref<engine::Object> robePrefabs;
  engine::Ref<TNTDetonateWeapon> detonateWeaponPrf;
  engine::Ref<DetonateController> detonateControllerPrf;
  std::vector<engine::Vec3> sharedFirstPath;  // all paths lie around the skill
  std::vector<ExplosionConductor> conductors;
  engine::EPath drawType = engine::EPath::Straight;
  float timeDraw = 1, drawStep = 0.4f, exploseSpeed = 1, exploseRadius = 0;
  float dropdamage = 0, dropTime = 0, dropIntervalMin = 0, dropIntervalMax = 0;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Warning(bool show) override;
  void Play() override { Explose(); }
  void StartDraw();
  void Explose();  // what has been drawn to its end

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Draw(engine::LifeRef<DetonateController> head, engine::Path shared, engine::Path own);
  void DrawRobe(DetonateController& head, const engine::Path& path, float share);
  void DrawnDone(DetonateController& head);
  engine::Path PathFrom(const engine::Vec3& start, std::vector<engine::Vec3> points) const;

  std::vector<engine::LifeRef<DetonateController>> currentDrawObj;  // not yet lit
  std::vector<engine::LifeRef<TNTDetonateWeapon>> kegs;
  float rockDamage = 0;
};

}  // namespace ZD
