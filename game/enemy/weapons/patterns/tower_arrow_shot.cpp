#include <utility>

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/arrow_bullet.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// Arrows straight out from a tower's middle, through two sets of muzzles in turn.
class TowerArrowShot : public GunWeapon {
 public:
  using Weapon::Attack;
  void Attack() override {
    const bool second = std::exchange(checkShot, !checkShot);
    if (anim) anim->Play(second ? "SHOT 2" : "SHOT 1");
    for (const auto& muzzle : second ? Pos2 : Pos1) AttackFromPos(muzzle->transform.Position());
  }
  void PlayFx() override { engine::PlayOnce(gunSfx); }  // each arrow has its own flash

  void Fields(engine::FieldList& f) override {
    GunWeapon::Fields(f);
    f("Pos1", Pos1)("Pos2", Pos2).Required("MainWeapon", MainWeapon)("checkShot", checkShot)("anim", anim);
    f("offSet", offSet)("TimeFollow", TimeFollow);
  }

 private:
  void AttackFromPos(const engine::Vec3& muzzle) {
    OnStartAttack.Raise(*this);
    const float heading = engine::AngleOf(muzzle - MainWeapon->transform.Position()) - 90 + angle;
    if (effectGun) Utils::Spawn(*effectGun, muzzle, rotateFx + heading, &object).transform.SetLocalScale(scale);
    if (auto* arrow = Fire(muzzle, bulletSpeed, heading).Get<ArrowBullet>()) arrow->Setup(offSet, TimeFollow);
    OnEndAttack.Raise(*this);
  }

  std::vector<engine::Ref<engine::Object>> Pos1, Pos2;
  engine::Ref<engine::Object> MainWeapon;  // the middle
  bool checkShot = true;                   // the second set is next
  engine::Ref<engine::Animator> anim;
  float offSet = 0, TimeFollow = 3;  // how deep its arrows stick, and how long
};

static const engine::Registered<TowerArrowShot> registered;

}  // namespace ZD
