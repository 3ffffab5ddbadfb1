/*
 * Finds a living target, spawns a bullet at the muzzle and, if that is a KnifeBullet, aims it with
 * the side switched from the last throw.
 */
#include "game/enemy/weapons/throws/shot_knife_boomerang.h"

#include "engine/anim/animator.h"
#include "game/enemy/bullets/knife_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ShotKnifeBoomerang> registered;

void ShotKnifeBoomerang::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f("EnemyAnimShot", EnemyAnimShot);
}

void ShotKnifeBoomerang::Attack() {
  // Another target is looked up only once this reference is empty.
  if (!Target1) Target1 = OwnerTarget();
  const engine::Object* target = GameUnit::Living(Target1.Get());
  if (!target) return;
  const engine::Vec2 aim = target->transform.Position();
  if (EnemyAnimShot) EnemyAnimShot->Play(aim.y > transform.Position().y ? "Shot_Back" : "Shot_Front");
  OnStartAttack.Raise(*this);
  Bullet& bullet = SpawnBullet(Muzzle());
  if (auto* knife = dynamic_cast<KnifeBullet*>(&bullet)) {
    // Starts at false, so the first knife gets true; other bullets leave it unchanged.
    attack = !attack;
    knife->ResetTransform(*this);
    knife->SetTarget(aim, attack);
  }
  TellWhenFar(bullet);
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
