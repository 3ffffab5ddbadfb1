/*
 * Fires from all launchers at once, then puts out the rocket icons in turn. Each rocket draws its
 * own aim point and speed, so a volley spreads out.
 */
#include "game/bosses/zone_25/skill_3_roket_chase.h"

#include "engine/render/sprite.h"
#include "engine/time/random.h"

namespace ZD {

static const engine::Registered<Skill3_RoketChase> registered;

void Skill3_RoketChase::Fields(engine::FieldList& f) {
  WaxBossSkill::Fields(f);
  shot.Fields(f);
  f("pointShoot", pointShoot)("sprites", sprites)("radiusRandom", radiusRandom);
  f("bulletSpeedMin", bulletSpeedMin)("bulletSpeedMax", bulletSpeedMax);
}

engine::Routine Skill3_RoketChase::IEAttack() {
  for (const auto& launcher : pointShoot) ShotBullet(launcher->transform.Position(), *launcher);
  // Reported before the icons go out, so they do not hold up the boss. Without the flag nothing is
  // reported.
  if (thisIsSkill3) ReportDone();
  for (const auto& icon : sprites) co_await TurnOffIcon(icon.Get(), 0.2f);
}

void Skill3_RoketChase::ShotBullet(engine::Vec2 start, const engine::Object& launcher) {
  const engine::Vec2 target = TargetPosition() + engine::RandomInCircle(radiusRandom);
  // The second point lies two units out along the launcher's up axis.
  shot.Send(*this, start, start + launcher.transform.Up() * 2, target,
            engine::RandomFloat(bulletSpeedMin, bulletSpeedMax));
}

}  // namespace ZD
