/*
 * Draws fuses, sets a keg at the end of each and lets the kegs blast and rain rocks. Warning
 * spawns one head for each conductor, and a routine on that head lays rope pieces along the shared
 * path and then along its own. DrawnDone puts the keg there and ties it to the head, which is how
 * Explose knows that a fuse may be lit. currentDrawObj holds the heads that are still unlit, and
 * kegs holds the kegs, so that OnDisabled can clear away both.
 */
#include "game/enemy/ai/skills/tnt/tnt_fuses.h"

#include <algorithm>
#include <utility>

#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/explosives/area_bullets.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/weapons/launchers/stamping_skill.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<TNTDetonateWeapon> registeredKeg;
static const engine::Registered<TNTDetonateSkill> registered;

using engine::Vec3;

void TNTDetonateWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("thisRenderer", thisRenderer)("warningSign", warningSign).Required("fxAction", fxAction);
  f("effectLayer", effectLayer).Required("rockPf", rockPf).Required("rockShadow", rockShadow);
  f("yOffset", yOffset)("timeDrop", timeDrop)("dropCurve", dropCurve);
}

// After the blast the keg's object has to live on, because its routine still drops rocks. So only
// its looks are hidden, and OnEnabled brings them back.
void TNTDetonateWeapon::ShowKeg(bool show) {
  thisRenderer->SetEnabled(show);
  if (warningSign) warningSign->SetActive(show);
}

void TNTDetonateWeapon::PlayFx() {
  fxAction->PlayAnimationFX();
  fxAction->PlaySoundFX(0);
}

void TNTDetonateWeapon::AttackAOE() {
  PlayFx();
  BurstAround(object, {{.Radius = exploseDamageRadius}}, damage, effectLayer, nullptr, 1);
  ShowKeg(false);
}

engine::Routine TNTDetonateWeapon::BlastAndRain() {
  // From here on the skill's OnDisabled leaves this keg alone: the rain runs to its end and the
  // keg despawns itself.
  isShooting = true;
  AttackAOE();
  // There is one rock after each pause, so the number of pauses is the number of rocks.
  for (const float pause : Utils::PausesFor(dropTime, dropIntervalMin, dropIntervalMax)) {
    co_await engine::Seconds(pause);
    Drop(transform.Position() + damageZoneCenter + engine::RandomInCircle(damageZoneRadius));
  }
  // The last rock has only just begun its fall, which takes timeDrop.
  co_await engine::Seconds(timeDrop);
  Utils::Despawn(object);
}

void TNTDetonateWeapon::Drop(engine::Vec2 place) {
  // One index picks both the rock and its shadow, so rockShadow must be at least as long as
  // rockPf, and rockPf must not be empty; otherwise at() throws.
  const int kind = engine::RandomInt(0, static_cast<int>(rockPf.size()));
  RockDrop& rock = DropRock(*this, *rockPf.at(kind), *rockShadow.at(kind), place, yOffset, timeDrop, dropCurve);
  rock.damage = dropDamage;
  // The shadow grows for as long as the rock falls, and so reaches full size as it lands.
  rock.shadow->transform.SetScale(0);
  engine::ScaleTo(rock.shadow->transform, 1, timeDrop);
}

// --- Who pays them out

void TNTDetonateSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("robePrefabs", robePrefabs).Required("detonateWeaponPrf", detonateWeaponPrf);
  f.Required("detonateControllerPrf", detonateControllerPrf)("sharedFirstPath", sharedFirstPath);
  f("conductors", conductors)("drawType", drawType)("timeDraw", timeDraw)("drawStep", drawStep);
  f("exploseSpeed", exploseSpeed)("exploseRadius", exploseRadius)("dropdamage", dropdamage)("dropTime", dropTime);
  f("dropIntervalMin", dropIntervalMin)("dropIntervalMax", dropIntervalMax);
}

void TNTDetonateSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  BaseSkillAction::Init(stats, multiplier);
  // The rocks' damage is scaled apart from Damage, which the keg's blast uses.
  rockDamage = multiplier.Damage * dropdamage;
}

void TNTDetonateSkill::Warning(bool show) {
  // Heads leave the list only in Explose and OnDisabled, so a warning repeated before then draws
  // no second set.
  if (show && currentDrawObj.empty()) StartDraw();
}

engine::Path TNTDetonateSkill::PathFrom(const Vec3& start, std::vector<Vec3> points) const {
  // The points are given relative to the skill. They come in by value, so the shift doesn't touch
  // the fields they were copied from.
  for (Vec3& point : points) point += transform.Position();
  return {start, points, drawType};
}

void TNTDetonateSkill::StartDraw() {
  const engine::Path shared = PathFrom(transform.Position(), sharedFirstPath);
  for (const ExplosionConductor& conductor : conductors) {
    // The own path starts at the far end of the shared one, so the rope has no gap.
    const engine::Path own = PathFrom(shared.At(1), conductor.Paths);
    DetonateController& head = Utils::Spawn(*detonateControllerPrf, transform.Position(), 0, &object);
    head.conductor = conductor;
    head.firtPath = sharedFirstPath;
    head.exploseType = drawType;
    head.fireSpeed = exploseSpeed;
    head.ropeDistance = shared.Length() + own.Length();
    // The shared path's share of the whole rope: 2 units shared and 6 of its own give 0.25. A rope
    // without length gets 0 instead of a division by zero.
    head.t1Multiple = head.ropeDistance > 0 ? shared.Length() / head.ropeDistance : 0;
    // Explose reads an empty reference as a fuse still being drawn, so no earlier keg may remain
    // here.
    head.detonateWeapon = nullptr;
    currentDrawObj.emplace_back(head);
    head.Run(Draw(head, shared, own));
  }
}

engine::Routine TNTDetonateSkill::Draw(engine::LifeRef<DetonateController> head, engine::Path shared,
                                       engine::Path own) {
  // Whole pieces only, and at least one: a rope of 3 units with a step of 0.4 gets 7, each after a
  // seventh of timeDraw.
  const float pieces = drawStep > 0 ? std::max(std::floor(head->ropeDistance / drawStep), 1.0f) : 1;
  const float first = head->t1Multiple;
  for (float laid = 0; laid < pieces; ++laid) {
    co_await engine::Seconds(timeDraw / pieces);
    // Pieces lie at the middle of their stretch. Of 4 pieces the first is at 0.125 and the second
    // at 0.375. If the shared path takes 0.25, these become 0.5 of the shared path and a sixth of
    // the own one. The share stays below 1, so a rope that is all shared never gets to the
    // division by 1 - first.
    const float share = (laid + 0.5f) / pieces;
    if (share < first)
      DrawRobe(*head, shared, share / first);
    else
      DrawRobe(*head, own, (share - first) / (1 - first));
  }
  DrawnDone(*head);
}

void TNTDetonateSkill::DrawRobe(DetonateController& head, const engine::Path& path, float share) {
  head.transform.SetPosition(path.At(share));
  head.conductor.robes.emplace_back(
      Utils::Spawn(*robePrefabs, path.At(share), engine::AngleOf(path.Heading(share)) - 90));
}

void TNTDetonateSkill::DrawnDone(DetonateController& head) {
  const ExplosionConductor& fuse = head.conductor;
  // A fuse without points of its own ends where the head stopped, which is the middle of the last
  // piece.
  const Vec3 end = fuse.Paths.empty() ? head.transform.Position() : transform.Position() + fuse.Paths.back();
  TNTDetonateWeapon& keg = Utils::Spawn(*detonateWeaponPrf, end);
  keg.Owner = Owner;
  keg.damage = Damage;
  keg.exploseDamageRadius = exploseRadius;
  keg.damageZoneCenter = fuse.damageZoneCenter.empty() ? Vec3() : fuse.damageZoneCenter.front();
  keg.damageZoneRadius = fuse.damageZoneRadius;
  keg.dropDamage = rockDamage;
  keg.dropTime = dropTime;
  keg.dropIntervalMin = dropIntervalMin;
  keg.dropIntervalMax = dropIntervalMax;
  head.detonateWeapon = keg;
  // Dropping the kegs that are gone keeps the list from growing with every warning.
  std::erase_if(kegs, [](const auto& earlier) { return !earlier; });
  kegs.emplace_back(keg);
}

void TNTDetonateSkill::Explose() {
  std::erase_if(currentDrawObj, [this](const auto& head) {
    // A head that is gone is dropped, while a living one without a keg stays in the list for a
    // later play.
    if (!head || !head->detonateWeapon) return !head;
    // Drawing has left the head at the far end, so it goes back to the skill before it is lit.
    head->transform.SetPosition(transform.Position());
    head->Explose();
    return true;
  });
}

// What has not gone off goes with it.
void TNTDetonateSkill::OnDisabled() {
  for (const auto& head : std::exchange(currentDrawObj, {}))
    if (head) Utils::Despawn(head->object);
  for (const auto& keg : std::exchange(kegs, {}))
    if (keg && !keg->isShooting) Utils::Despawn(keg->object);
}

}  // namespace ZD
