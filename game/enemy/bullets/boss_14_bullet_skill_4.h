// A burning patch. It hurts the vehicle that stands in it for the first half of its time, and fades in the second.
// Launchers can send it off like any bullet, but nothing that it touches ends it.
#pragma once

#include <vector>

#include "game/enemy/bullets/bullet.h"

namespace ZD {

class CommonFXAction;
class EffectFadeDontDespawn;

class Boss14BulletSkill4 : public Bullet {
 public:
  engine::Ref<CommonFXAction> FxHitTarget;  // on who drives in
  engine::Callback<> OnCollisionPlayer;
  bool EnableTriggerStay = true;  // without it the patch never hurts
  float HitInterval = 1;
  bool playFxIfStay = false;
  float TimeExist = 3;
  std::vector<engine::Ref<engine::Object>> EffectRandom;            // its looks, of which one is shown
  std::vector<engine::Ref<EffectFadeDontDespawn>> EffectTimeExist;  // one of them gives it back

  void SetupParameter(float time);  // by who has spawned it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;
  void OnFar() override {}

 private:
  engine::Routine BurnDown();

  engine::Ref<GameUnit> targetnew;  // who stands in it
  float timer = 0;                  // since its last hit
};

}  // namespace ZD
