/*
 * Drives a fighter of the player's side who hunts, bites and finally bursts. Raise spawns him from
 * a template and hands him his orders; then OnFrame finds prey, walks to its edge and bites, while
 * RunDown counts off his time. A bite that fells a unit comes back through toxicZomnbie to
 * SpawnNew, which may raise another from the same template. One life's state sits in hunt and in
 * the attack component's life, and InitData sets up both.
 */
#include "game/vehicle/allies/ally_zombie.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/effects/base_effect.h"
#include "game/units/strikes/strikes.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/area_damage.h"

namespace ZD {

static const engine::Registered<AllyZombieAttack> registeredTeeth;
static const engine::Registered<AllyZombie> registered;

void AllyZombieAttack::Fields(engine::FieldList& f) {
  f("timeIntervalBullet", timeIntervalBullet)("radiusTakeDmg", radiusTakeDmg)("firstReach", firstReach);
  f.Required("layer", layer);
}

// Adds 1 a call, and OnFrame calls it once a frame while he has no prey: from 2 he searches at 3,
// 4, 5 and so on up to 50. A later search goes on from the reach he had, until Setup resets it.
void AllyZombieAttack::OpenSize() {
  constexpr float FARTHEST = 50;
  life.reach = std::min(life.reach + 1, FARTHEST);
}

// Takes the first suitable unit that the query yields and compares no distances; nearness comes
// from the circle growing in small steps.
GameUnit* AllyZombieAttack::GetNearlestTarget() const {
  for (engine::Collider* near : engine::InCircle(transform.Position(), life.reach, layer))
    if (GameUnit* unit = GameUnit::Of(*near); Helper::CanAttackUnit(unit) && Strikes::CanCarry(*unit)) return unit;
  return nullptr;
}

bool AllyZombieAttack::Chew() {
  life.timeTmp += engine::DeltaTime();
  // The surplus is dropped, so bites come at least the interval apart: at 0.5 s and frames of 0.2
  // s he bites on the third, at 0.6 s.
  if (life.timeTmp <= timeIntervalBullet) return false;
  life.timeTmp = 0;
  TakeDmgEnemy();
  return true;
}

void AllyZombieAttack::TakeDmgEnemy() {
  for (engine::Collider* near : engine::InCircle(transform.Position(), radiusTakeDmg, layer)) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit)) continue;
    unit->TakeDamage(life.dmgAttack, true);
    if (!unit->IsAlive()) toxicZomnbie.Raise(*unit);
  }
}

void AllyZombie::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f.Required("attackWeapon", attackWeapon)("effectHit2", effectHit2).Required("layer", layer);
}

void AllyZombie::OnCreated() { attackWeapon->toxicZomnbie.Add(this, &AllyZombie::SpawnNew); }

AllyZombie& AllyZombie::Raise(const engine::Ref<AllyZombie>& original, const engine::Vec3& place,
                              const ZombieOrders& orders) {
  AllyZombie& zombie = Utils::Spawn(*original, place);
  zombie.hunt.original = original;
  zombie.InitData(orders);
  return zombie;
}

void AllyZombie::InitData(const ZombieOrders& given) {
  hunt.orders = given;
  // The chance is drawn once for his whole life, not for each kill. From here on canToxic holds
  // the result, and a hit through TakeDamage takes it away.
  hunt.orders.canToxic = given.canToxic && Utils::Chance(given.percentInfection);
  attackWeapon->Setup(given.damage);
  ChaseZombie();
}

void AllyZombie::ChaseZombie() {
  hunt.excuting = true;
  Run(RunDown());
}

void AllyZombie::OnDisabled() {
  Ally::OnDisabled();
  hunt = {};
}

engine::Routine AllyZombie::RunDown() {
  co_await engine::Seconds(hunt.orders.timeExist);
  DamageArea(Place(), hunt.orders.rangeExplode, layer, hunt.orders.damage);
  PlayFx(effectHit2);
  Hide();
}

void AllyZombie::OnFrame() {
  constexpr float NEAR = 0.45f;  // to the prey's outline, for he would never get to the middle of a large one
  if (const float upward = TurnAhead().y; upward != 0) SetDirection(upward > 0 ? 1 : -1);
  if (!hunt.excuting) return;
  if (!Helper::CanAttackUnit(hunt.prey.Get())) {
    Stand();
    attackWeapon->OpenSize();
    hunt.prey = attackWeapon->GetNearlestTarget();
    if (!hunt.prey) return;
  }
  const GameUnit& prey = *hunt.prey;
  const engine::Vec2 edge = prey.HitCollider2D ? prey.HitCollider2D->ClosestPoint(Place()) : prey.HitCenter();
  if ((edge - Place()).Length() > NEAR) return MoveAI(edge);
  Stand();
  Face(prey.HitCenter());
  if (attackWeapon->Chew()) anim->Trigger("Attack");
}

// He aims anew each time that he has arrived. The last step leaves the paths, which keep clear of towers and huts.
void AllyZombie::MoveAI(engine::Vec2 goal) {
  constexpr float LAST_STEP = 1;
  if (IsUnderWay()) return;
  FindPath(goal, {this, [this, goal](Path path) {
                    if (path.empty()) return Stand();
                    // A path that ends 0.8 from the goal gets the goal as its last point; one that
                    // ends 1.5 from it stays as it is.
                    if ((path.back() - goal).Length() < LAST_STEP) path.push_back(goal);
                    Walk(path);
                  }});
}

// Those whom he wins over win over nobody.
void AllyZombie::SpawnNew(GameUnit& fallen) {
  if (!hunt.orders.canToxic) return;
  // The newcomer gets a full timeExist of his own, not what is left of this one's.
  ZombieOrders passedOn = hunt.orders;
  passedOn.canToxic = false;
  Raise(hunt.original, fallen.transform.Position(), passedOn);
}

}  // namespace ZD
