// What a skier does: he turns up with a flourish, and lunges downhill at whoever is right below him.
#include <cmath>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/game_unit.h"

namespace ZD {
namespace {

class WinterSoldierStab : public Weapon {
 public:
  engine::Ref<engine::Animator> anim;
  float offSet = 0.3f;                      // half the width of the strip below him
  engine::Ref<engine::SpriteRenderer> Gun;  // hidden meanwhile
  float timeShowGun = 0.3f;                 // the cut comes half-way
  engine::Ref<engine::Object> knife;        // its middle
  float DamageRadius = 1;
  engine::LayerMask Layer;
  engine::Ref<engine::Object> Transformer;  // what lunges, and stays there
  float OffsetStabMoveTo = 1, SpeedStab = 2;

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("anim", anim).Required("Gun", Gun).Required("knife", knife).Required("Transformer", Transformer);
    f("offSet", offSet)("timeShowGun", timeShowGun)("DamageRadius", DamageRadius)("Layer", Layer);
    f("OffsetStabMoveTo", OffsetStabMoveTo)("SpeedStab", SpeedStab);
  }
  using Weapon::Attack;
  void Attack() override {
    if (!OwnerTarget()) return;
    const engine::Vec3 way = OwnerTarget()->transform.Position() - transform.Position();
    if (way.y >= 0 || std::abs(way.x) >= offSet) return;
    OnStartAttack.Raise(*this);
    Run(Stab());
    const engine::Vec3 TargetStab = Transformer->transform.Position() - engine::Vec3(0, OffsetStabMoveTo);
    engine::MoveTo(Transformer->transform, TargetStab, engine::AtSpeed(SpeedStab)).Ease(engine::EEase::Linear);
  }

 private:
  engine::Routine Stab() {
    Gun->SetEnabled(false);
    anim->Play("Attack");
    co_await engine::Seconds(timeShowGun / 2);
    for (engine::Collider* cut : engine::InCircle(knife->transform.Position(), DamageRadius, Layer, &object))
      if (auto* unit = cut->Get<GameUnit>()) unit->TakeDamage(damage, true);
    co_await engine::Seconds(timeShowGun / 2);
    Gun->SetEnabled(true);
  }
};
const engine::Registered<WinterSoldierStab> registered;

// The animation calls ShowGun at its end.
class AnimControllerIconShow : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  engine::Ref<engine::SpriteRenderer> Gun;

  void Fields(engine::FieldList& f) override {
    f("anim", anim).Required("Gun", Gun)("ShowGun", &AnimControllerIconShow::ShowGun);
  }
  void OnEnabled() override {
    if (!anim) return;
    Gun->SetEnabled(false);
    anim->Play("Show");
  }
  void ShowGun() { Gun->SetEnabled(true); }
};
const engine::Registered<AnimControllerIconShow> registeredEntrance;

}  // namespace
}  // namespace ZD
