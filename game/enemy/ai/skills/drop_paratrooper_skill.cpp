/*
 * Works through the waves in one routine, dropping troopers one at a time at random places in a
 * box that Play has fixed beforehand. Each trooper carries a callback to Land, which replaces him
 * with the enemy he brought and hands it the patrol settings and the target. The box does not
 * follow a moving owner or target once the waves have begun.
 */
#include "game/enemy/ai/skills/drop_paratrooper_skill.h"

#include "engine/core/box_format.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

static const engine::Registered<DropParatrooperSkill> registered;

void DropParatrooperSkill::Wave::Fields(engine::FieldList& f) {
  f("Prefab", Prefab)("Num", Num)("Delay", Delay)("Interval", Interval)("Scale", Scale)("Rotation", Rotation);
}

void DropParatrooperSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("dropType", dropType)("DropBox", DropBox)("Units", Units)("Height", Height)("PatrolBox", PatrolBox);
  f("HoldRegionRadius", HoldRegionRadius);
}

void DropParatrooperSkill::Play() {
  // A target that is already set is kept, so the owner's is taken only when there is none.
  if (!Target && Owner) Target = Owner->Target.Get();  // also a wreck, which may come back
  engine::Vec2 middle = DropBox.Center();
  if (dropType == DropType::FromOwner) middle = Owner->transform.Position() - engine::Vec3(0, Height);
  // With a Target but no current one for the owner, the box is laid around the owner instead. Only
  // the size of DropBox counts here, its own centre being replaced.
  if (dropType == DropType::OnTarget && Target) middle = (OwnerTarget() ? *Target : Owner->object).transform.Position();
  const engine::Vec2 half = DropBox.Size() / 2;
  Run(DropAll({middle - half, middle + half}));
}

engine::Routine DropParatrooperSkill::DropAll(engine::Box box) {
  // A trooper may land after the skill is gone, so the callback holds this reference and tests it
  // before calling Land.
  const engine::Ref<DropParatrooperSkill> self = this;
  for (size_t wave = 0; wave < Units.size(); ++wave) {
    // Delay counts from the last drop of the wave before. A Delay of 2, an Interval of 0.5 and a
    // Num of 3 drop at 2, 2.5 and 3 seconds.
    if (Units[wave].Delay > 0) co_await engine::Seconds(Units[wave].Delay);
    for (int i = 0; i < Units[wave].Num && Units[wave].Prefab; ++i) {
      if (i > 0) co_await engine::Seconds(Units[wave].Interval);
      // Asked again after the waits, and a no ends all the remaining waves, not just this one.
      if (!CanPlay) co_return;
      const engine::Vec3 place = Utils::RandomPlace(box);
      ParaTrooper& trooper = Utils::Spawn(*Units[wave].Prefab, place, Units[wave].Rotation);
      trooper.transform.SetLocalScale(Units[wave].Scale);
      trooper.Go(place, {0, Height}, [self](ParaTrooper& landed) {
        if (self) self->Land(landed);
      });
    }
  }
}

void DropParatrooperSkill::Land(ParaTrooper& trooper) {
  auto* unit = dynamic_cast<DynamicEnemy*>(trooper.Unit.Get());
  if (!unit) return;
  Enemy& enemy = Utils::Spawn(*unit, trooper.transform.Position());
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = PatrolBox;
  enemy.HoldRegionRadius = HoldRegionRadius;
  enemy.Target = Target;
}

}  // namespace ZD
