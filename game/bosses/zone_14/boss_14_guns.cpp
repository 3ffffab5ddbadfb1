#include "game/bosses/zone_14/boss_14_guns.h"

#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<Boss14Skill1GunNormal> registeredFang;
static const engine::Registered<Boss14Skill5QShot> registeredPod;
static const engine::Registered<Boss14Skill1BulletController> registeredBullet;

using engine::Routine;
using engine::Seconds;

// --- Fangs

void Boss14Skill1GunNormal::Fields(engine::FieldList& f) {
  SightedGun::Fields(f);
  f("bulletRotateSpeed", bulletRotateSpeed);
}

void Boss14Skill1GunNormal::OpenFire() {
  Trigger("Attack");
  Run(TriggerLater("AttackDone", TimeShot + 1));
}

void Boss14Skill1GunNormal::AttackNew() {
  const float direction = DrawAngle() + 90;
  Bullet& bullet = SpawnBullet(Muzzle(), direction);
  TellWhenFar(bullet);
  const float seconds = FlightTime(MaxDistance, bulletSpeed);
  engine::TurnBy(bullet.transform, direction + seconds * bulletRotateSpeed, seconds);
  Glide(bullet, engine::Direction(direction) * MaxDistance, bulletSpeed);
  OnShot.Raise(bullet);
}

void Boss14Skill1BulletController::Fields(engine::FieldList& f) { f.Required("icon", icon); }

void Boss14Skill1BulletController::OnEnabled() { icon->transform.Turn(static_cast<float>(engine::RandomInt(0, 360))); }

// --- Pod

void Boss14Skill5QShot::Fields(engine::FieldList& f) {
  SpreadGun::Fields(f);
  f("QuantityQShot", QuantityQShot)("TimeDelayBullet", TimeDelayBullet);
  f("OffsetWaitToOpenAndClose", OffsetWaitToOpenAndClose)("offsetSpeed", flight.speed);
  flight.Fields(f);
  f.Required("ListWeaponPos", ListWeaponPos)("ListWeaponRender", ListWeaponRender);
  f("gunEffect", gunEffect)("smokeEffect", smokeEffect);
}

Routine Boss14Skill5QShot::Salvo() {
  Trigger("OpenRocket");
  co_await Seconds(OffsetWaitToOpenAndClose);
  ShowRockets(true);
  Run(TriggerLater("CloseRocket", QuantityQShot * TimeDelayBullet + 0.5f));
  size_t point = 0;
  for (int i = 0; static_cast<float>(i) < QuantityQShot; ++i) {
    co_await Seconds(TimeDelayBullet);
    Launch(ListWeaponPos.at(point)->transform.Position());
    if (point < ListWeaponRender.size()) ListWeaponRender[point]->SetEnabled(false);
    point = (point + 1) % ListWeaponPos.size();
    if (point == 0) ShowRockets(true);
  }
  ShowRockets(false);
}

void Boss14Skill5QShot::Launch(const engine::Vec3& from) {
  OnStartAttack.Raise(*this);
  const float direction = DrawAngle();
  if (gunEffect) Utils::Spawn(*gunEffect, from, direction);
  if (smokeEffect) Utils::Spawn(*smokeEffect, from);
  Fire(from, bulletSpeed, direction).object.Need<QShotBullet>().SetupInfor(flight);
}

void Boss14Skill5QShot::ShowRockets(bool show) {
  for (const auto& rocket : ListWeaponRender) rocket->SetEnabled(show);
}

}  // namespace ZD
