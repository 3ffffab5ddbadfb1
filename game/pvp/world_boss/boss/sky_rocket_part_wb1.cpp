#include "game/pvp/world_boss/boss/sky_rocket_part_wb1.h"

#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/pvp/world_boss/boss/world_boss.h"
#include "game/pvp/world_boss/boss/world_boss_weapons.h"

namespace ZD {

using engine::Seconds;
using engine::Vec3;

static const engine::Registered<WB1SkyRocket> registeredRocket;
static const engine::Registered<SkyRocketPartWB1> registered;

void WB1SkyRocket::Fields(engine::FieldList& f) { f.Required("rocketRenderer", rocketRenderer)("smoke", smoke); }

void WB1SkyRocket::OnEnabled() { rocketRenderer->object.SetActive(true); }

void WB1SkyRocket::Deactive(float time) { Run(GoBack(time)); }

engine::Routine WB1SkyRocket::GoBack(float time) {
  rocketRenderer->object.SetActive(false);
  if (smoke) smoke->Stop();
  co_await Seconds(time);
  Utils::Despawn(object);
}

// --- The battery

namespace {
// Kept in a routine, the rocket goes whatever ends that.
struct Flight {
  engine::LifeRef<WB1SkyRocket> rocket;
  ~Flight() {
    if (rocket) rocket->Deactive(2);
  }
};
}  // namespace

void SkyRocketPartWB1::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("bulletPrefabs", bulletPrefabs).Required("Weapons", Weapons)("bulletFlyHigh", bulletFlyHigh);
  f("bulletTimeFlyUp", bulletTimeFlyUp)("bulletTimeFlyDown", bulletTimeFlyDown)("randomAngle", randomAngle);
  f("bulletInterval", bulletInterval)("waveDelay", waveDelay)("endDelay", endDelay)("waveNumb", waveNumb);
  f("rowNumb", rowNumb)("colNumb", colNumb)("bulletDistance", bulletDistance)("damageRadius", damageRadius);
  f("exploseDelay", exploseDelay)("fxGun", fxGun)("fxFlyDown", fxFlyDown)("warningObj", warningObj);
  f("groundMark", groundMark)("warningTime", warningTime)("warningScale", warningScale);
  f("groundMarkScale", groundMarkScale);
}

void SkyRocketPartWB1::Stop() {
  StopRoutines();
  attacking = false;
  for (const auto& tube : Weapons) tube->SetActive(true);
}

void SkyRocketPartWB1::Kill() {
  Stop();
  BaseSkillAction::Kill();
}

std::vector<Vec3> SkyRocketPartWB1::GetPosSkill1() const {
  const auto along = [this](int index, int count) {
    return static_cast<float>(2 * index - count + 1) * bulletDistance / 2;
  };
  std::vector<Vec3> points;
  for (int column = 0; column < colNumb; ++column)
    for (int row = 0; row < rowNumb; ++row)
      points.push_back(transform.Position() + Vec3(along(column, colNumb), along(row, rowNumb)));
  return points;
}

engine::Routine SkyRocketPartWB1::Attack() {
  attacking = true;
  size_t tube = 0;
  for (int wave = 0; wave < waveNumb; ++wave) {
    const float shift = std::exchange(offsetPos, !offsetPos) ? bulletDistance / 2 : 0;
    for (const Vec3& point : GetPosSkill1()) {
      PlayFx(Weapons.at(tube)->transform.Position());
      Run(ShotBullet(tube, point + Vec3(shift, shift)));
      tube = (tube + 1) % Weapons.size();
      co_await Seconds(bulletInterval);
    }
    co_await Seconds(waveDelay);
  }
  co_await Seconds(endDelay);
  attacking = false;
  if (auto* _wBoss = dynamic_cast<WorldBoss*>(Owner.Get())) _wBoss->SetAttackDone(true);
}

engine::Routine SkyRocketPartWB1::Reload(size_t id) {
  Weapons[id]->SetActive(false);
  co_await Seconds(0.8f * waveDelay);
  Weapons[id]->SetActive(true);
}

engine::Routine SkyRocketPartWB1::ShotBullet(size_t id, Vec3 endPos) {
  const Vec3 tube = Weapons[id]->transform.Position();
  Run(Reload(id));
  const Flight flight{Utils::Spawn(*bulletPrefabs, tube)};
  co_await MoveTo(flight.rocket->transform, tube + Vec3(0, bulletFlyHigh), bulletTimeFlyUp).Ease(engine::EEase::Linear);
  if (!flight.rocket) co_return;

  const float slant = engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  engine::Transform& rocket = flight.rocket->transform;
  rocket.SetAngle(180 + slant);
  rocket.SetPosition(engine::Vec2(endPos) - rocket.Up() * bulletFlyHigh);
  Mark warning(warningObj, endPos, 2 * damageRadius * warningScale, warningTime);
  co_await MoveTo(rocket, endPos, bulletTimeFlyDown).Ease(engine::EEase::Linear);

  Run(CallFxExplose(endPos, std::move(warning)));
  Scorch(endPos);
}

void SkyRocketPartWB1::Scorch(const Vec3& pos) {
  if (groundMark) Utils::Spawn(*groundMark, pos).transform.SetScale(groundMarkScale * engine::RandomFloat(0.8f, 1.2f));
}

engine::Routine SkyRocketPartWB1::CallFxExplose(Vec3 pos, Mark /*fxWarning*/) {
  if (fxFlyDown) Utils::Spawn(*fxFlyDown, pos);
  co_await Seconds(exploseDelay);
  DeadDamageAoe(pos);
}

void SkyRocketPartWB1::DeadDamageAoe(const Vec3& pos) { BlastVehicle(pos, damageRadius, Damage, Owner.Get()); }

void SkyRocketPartWB1::PlayFx(const Vec3& pos) {
  if (fxGun) Utils::Spawn(*fxGun, pos);
}

}  // namespace ZD
