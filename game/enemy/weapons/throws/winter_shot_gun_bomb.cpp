/*
 * Lobs one bomb and scatters crackers from where it lands. Throw raises the warning, waits, picks
 * the landing place and starts the jump; the end of the jump calls Land, which takes the warning
 * back and calls CrackToAround. The settings sit in a WinterThrow, which SoldierShotGunCustomSkill
 * copies into several weapons at once. ControllerBombShotGun stands apart and arms a single
 * cracker on demand.
 */
#include "game/enemy/weapons/throws/winter_shot_gun_bomb.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<WinterShotGunBomb> registered;
static const engine::Registered<SoldierShotGunCustomSkill> registeredSettings;
static const engine::Registered<ControllerBombShotGun> registeredFuse;

void WinterThrow::Fields(engine::FieldList& f) {
  f("TimeWaitAttack", TimeWaitAttack)("powerUnit", powerUnit)("OffsetPlayer", OffsetPlayer);
  f("MaxDistanThrowBomb", MaxDistanThrowBomb)("QuantityBulletCrack", QuantityBulletCrack);
  f("SpeedBulletMini", SpeedBulletMini)("OffsetRandom", OffsetRandom)("TimeWaitBetweenBullet", TimeWaitBetweenBullet);
  f("animationCurve", animationCurve)("animationCurveCrack", animationCurveCrack);
}

void WinterShotGunBomb::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  how.Fields(f);
  f("HeadWeapon", HeadWeapon)("FireDame", FireDame)("GunAnim", GunAnim);
  f("OnShowAttackWarning", OnShowAttackWarning)("OnHideAttackWarning", OnHideAttackWarning);
}

engine::Routine WinterShotGunBomb::Throw() {
  OnShowAttackWarning.Raise();
  co_await engine::Seconds(how.TimeWaitAttack);
  const Vec2 head = (HeadWeapon ? HeadWeapon->transform : transform).Position(), way = TargetPosition() - head;
  // The offset is added after the comparison: with a maximum of 10 and an offset of 2, a target at
  // 6 gives 8, one at 9.5 gives 11.5 and one at 12 gives 10.
  const float far = way.Length() > how.MaxDistanThrowBomb ? how.MaxDistanThrowBomb : way.Length() + how.OffsetPlayer;
  const Vec2 landing = head + way.Normalized() * far;
  Bullet& bomb = SpawnBullet(head, engine::AngleTo(head, landing));
  BulletObj = bomb.object;
  if (GunAnim) GunAnim->Trigger("Attack");
  const Toss toss(transform.Position(), landing, how.powerUnit, bulletSpeed);
  MarkLanding(bomb, landing, toss.seconds);
  engine::JumpTo(bomb.transform, landing, toss.height, toss.seconds)
      .Ease(how.animationCurve)
      .OnComplete([self = engine::Ref<WinterShotGunBomb>(this), &bomb] {
        // Land needs the weapon, but the bomb is despawned in either case, and only after Land has
        // read its position.
        if (self) self->Land(bomb);
        bomb.Despawn();
      });
}

void WinterShotGunBomb::Land(Bullet& bomb) {
  OnHideAttackWarning.Raise();
  if (FxOnMaxDistance) Utils::Spawn(*FxOnMaxDistance, bomb.transform.Position());
  CrackToAround(bomb.transform.Position());
}

void WinterShotGunBomb::CrackToAround(Vec2 point) {
  // Counting from 1 gives fuses of 1, 2 and 3 s at the defaults, so not even the first is zero.
  for (int i = 1; i <= how.QuantityBulletCrack; ++i) {
    const Vec2 landing = point + engine::RandomInCircle(how.OffsetRandom);
    if (!FireDame) continue;
    ExplodeBulletV2New& cracker = Utils::Spawn(*FireDame, point);
    cracker.weapon = this;
    cracker.damage = damage;
    cracker.SetCountDown(how.TimeWaitBetweenBullet * i);
    const Toss toss(transform.Position(), landing, how.powerUnit, how.SpeedBulletMini);
    engine::JumpTo(cracker.transform, landing, toss.height, toss.seconds)
        .Ease(how.animationCurveCrack)
        .OnComplete([&cracker] { cracker.Arrive(); });
  }
}

// The last bomb goes with the weapon, and stopping the routines keeps a Throw that still waits out
// its warning from throwing afterwards.
void WinterShotGunBomb::OnDisabled() {
  ThrowWeapon::OnDisabled();
  Utils::Despawn(BulletObj.Get());
  StopRoutines();
}

void SoldierShotGunCustomSkill::Fields(engine::FieldList& f) {
  how.Fields(f);
  f("SkillNormal", SkillNormal)("SetSkill1", &SoldierShotGunCustomSkill::SetSkill1);
}

void SoldierShotGunCustomSkill::SetSkill1() {
  // Copies the whole struct, so a later change to it here reaches the weapons only with the next
  // call.
  for (const auto& weapon : SkillNormal) weapon->how = how;
}

void ControllerBombShotGun::Fields(engine::FieldList& f) {
  f.Required("bullet", bullet)("ActiveBomb", &ControllerBombShotGun::ActiveBomb);
}

void ControllerBombShotGun::ActiveBomb(float fuseStep, int index, float damage) {
  bullet->damage = damage;
  // The index counts from 0, so the first of a row still gets one step: with 0.5, index 0 gets 0.5
  // s and index 2 gets 1.5 s.
  bullet->SetCountDown((index + 1) * fuseStep);
  bullet->Arrive();
}

}  // namespace ZD
