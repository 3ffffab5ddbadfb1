/*
 * Lets an egg either die plainly or hatch, as the flag realyDie tells at the moment of Die.
 * OnEnabled sets the flag for a hidden egg and starts a timer for any other; when that runs out,
 * IESpawn sets the flag and calls Die itself. From there IEDie shows the cracking, waits, leaves
 * the shell and calls Hatch.
 */
#include "game/bosses/zone_26/trung_zombie.h"

#include <utility>

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/bosses/zone_26/works_bosses.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<TrungZombie> registered;

void TrungZombie::Fields(engine::FieldList& f) {
  StaticEnemy::Fields(f);
  f("thisIsHidden", thisIsHidden)("timeSpawn", timeSpawn)("timeDelaySpawn", timeDelaySpawn)("numbZombie", numbZombie);
  f.Required("listEnemyPhase1", listEnemyPhase1).Required("listEnemyPhase2", listEnemyPhase2);
  f("phase2", phase2)("radius", radius)("fxscale", fxscale)("fxscaleXac", fxscaleXac);
  f.Required("animationEffect", animationEffect).Required("Xac", Xac)("HiddenActive", &TrungZombie::HiddenActive);
}

void TrungZombie::OnEnabled() {
  StaticEnemy::OnEnabled();
  realyDie = thisIsHidden;
  if (!thisIsHidden) Run(IESpawn());
}

engine::Routine TrungZombie::IESpawn() {
  co_await engine::Seconds(timeSpawn);
  realyDie = true;
  Die();
}

void TrungZombie::Die() {
  if (!realyDie) return StaticEnemy::Die();
  // The egg stays for timeDelaySpawn after its death, and a further hit or call in that time must
  // not start a second hatching.
  if (std::exchange(died, true)) return;
  SetCurrentHp(0);
  IsInitialize = false;
  GameUnit::Die();
  Run(IEDie());
}

engine::Routine TrungZombie::IEDie() {
  Utils::Spawn(*animationEffect, transform.Position()).transform.SetScale(fxscale);
  co_await engine::Seconds(timeDelaySpawn);
  Utils::Spawn(*Xac, transform.Position()).transform.SetScale(fxscaleXac);
  Hatch();
  // Comes last, as the steps before it still use the egg's position and lists.
  Despawn();
}

void TrungZombie::Hatch() {
  constexpr int MOST = 10;  // at once in the Clerk's hall
  auto* clerk = engine::World::Current().Find<Boss26>();
  // Without a Boss26 in the world there is no limit and nobody to enlist with. With one that has 9
  // alive, a single zombie comes out and the loop ends at 10.
  for (int i = 0; i < numbZombie && !(clerk && clerk->Enlisted() >= MOST); ++i) {
    const engine::Vec3 place = transform.Position() + engine::RandomInCircle(radius);
    GroundEnemy& zombie = Utils::Spawn(*Utils::Random(phase2 ? listEnemyPhase2 : listEnemyPhase1), place);
    SendOff(zombie, place, PatrolBox, HoldRegionRadius);
    if (clerk) clerk->Enlist(zombie);
  }
}

}  // namespace ZD
