#include <algorithm>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/rect.h"
#include "game/battle_ui/ui_hp_boss.h"
#include "game/battle_ui/ui_hp_boss_bar.h"
#include "game/units/battle_targets.h"
#include "game/units/boss/boss.h"

namespace ZD {

// A part of the battle's screen that lets through the vehicle and the bosses of the bar while they are behind it, and
// what is about to hit the vehicle. The vehicle and its hit points show best. It takes touches all the same.
class SeeThrough : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("overVehicle", overVehicle)("overBoss", overBoss); }
  void OnEnabled() override { Run(Watch()); }

 private:
  engine::Routine Watch() {
    engine::Group& group = engine::Group::On(object);
    engine::KillTweens(group);
    float alpha = group.alpha = Alpha();
    while (true) {
      co_await engine::Seconds(0.1);
      if (Alpha() == alpha) continue;
      alpha = Alpha();
      engine::KillTweens(group);
      engine::FadeTo(group, alpha, 0.2);
    }
  }

  float Alpha() const {
    const engine::Box own = object.Need<engine::Rect>().LocalBox();
    const engine::Box covered{transform.ToWorld(own.min), transform.ToWorld(own.max)};
    const auto hides = [&](const engine::Collider* body) {
      return body && body->object.IsActiveInScene() && covered.Overlaps(body->Bounds());
    };
    const auto hidesPart = [&](const auto& part) { return part && hides(part->Collider.Get()); };
    const auto hidesGroup = [&](const BossAttacker& group) { return std::ranges::any_of(group.Parts, hidesPart); };
    const auto hidesBoss = [&](const auto& boss) {
      return boss && boss->object.IsActiveInScene() &&
             (covered.Contains(boss->transform.Position()) || std::ranges::any_of(boss->Attackers, hidesGroup));
    };
    const auto& vehicle = BattleTargets::Current().Vehicle;
    const engine::Vec2 room{AROUND_VEHICLE, AROUND_VEHICLE};
    const engine::Box nearVehicle{covered.min - room, covered.max + room};
    const engine::Collider* body = vehicle ? vehicle->HitCollider2D.Get() : nullptr;
    if (body && body->object.IsActiveInScene() && nearVehicle.Overlaps(body->Bounds())) return overVehicle;
    if (!UIHPBoss::Instance) return 1;
    const UIHPBossBar& bar = *UIHPBoss::Instance->HPBossBar;
    return hidesBoss(bar.worldBoss.boss) || std::ranges::any_of(bar.Bosses, hidesBoss) ? overBoss : 1;
  }

  static constexpr float AROUND_VEHICLE = 0.8f;  // with its hit points
  float overVehicle = 0.12f, overBoss = 0.3f;    // how much of it shows then
};

static const engine::Registered<SeeThrough> registered;

}  // namespace ZD
