#include "game/bosses/zone_25/skill_3_roket_chase.h"

#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "game/enemy/bullets/rockets/rocket_mini_boss_25.h"
#include "game/enemy/bullets/skill_bullet.h"

namespace ZD {

using engine::RandomInCircle;
using engine::Vec2;

static const engine::Registered<Skill3_RoketChase> registered;

void Skill3_RoketChase::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  f.Required("rocketPrefabs", rocketPrefabs)("rocketCurve", rocketCurve)("fxExplose", fxExplose);
  f("warningObj", warningObj)("pointShoot", pointShoot)("sprites", sprites)("fxScale", fxScale);
  f("exploseDamageRadius", exploseDamageRadius)("radiusRandom", radiusRandom)("bulletSpeedMin", bulletSpeedMin);
  f("bulletSpeedMax", bulletSpeedMax)("firstCircleOffset", firstCircleOffset);
}

engine::Routine Skill3_RoketChase::IEAttack() {
  for (const auto& launcher : pointShoot) ShotBullet(launcher->transform.Position(), *launcher);
  if (thisIsSkill3) ReportDone();
  for (const auto& icon : sprites) co_await TurnOffIcon(icon.Get(), 0.2f);
}

void Skill3_RoketChase::ShotBullet(const engine::Vec3& start, const engine::Object& launcher) {
  const Vec2 end = TargetPosition() + RandomInCircle(radiusRandom), way = end - Vec2(start);
  const auto astray = [&](float along) { return start + way.Normalized() * along + RandomInCircle(along); };
  const float first = way.Length() * firstCircleOffset / 2, second = first + way.Length() / 2;
  RocketMiniBoss25& rocket = SpawnSkillBullet(*this, *rocketPrefabs, start);
  rocket.bulletSpeed = engine::RandomFloat(bulletSpeedMin, bulletSpeedMax);
  rocket.ShotRocket({start + launcher.transform.Up() * 2, astray(first), astray(second), end}, rocketCurve, fxExplose,
                    exploseDamageRadius, fxScale, Mark(warningObj, end, exploseDamageRadius));
}

}  // namespace ZD
