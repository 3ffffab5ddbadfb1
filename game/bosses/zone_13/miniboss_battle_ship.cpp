/*
 * Runs the ship's two attacks as routines that end in Rest. LaunchPlanes opens the hangar, sends
 * planes along one random path and closes it after their flight, while FireGunByGun empties one
 * gun before it turns to the next.
 */
#include "game/bosses/zone_13/miniboss_battle_ship.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"

namespace ZD {

static const engine::Registered<MinibossBattleShip> registered;

void MinibossBattleShip::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("miniAirPlane", miniAirPlane);
  f("OwnerAnim", OwnerAnim);
}

void MinibossBattleShip::SetPartDied(int count) {
  // Raised at the loss of any part once the hangar can't attack, not only at the moment it falls.
  if (!CanAttack(PLANES)) destroyChildEnemyWhenAttack2Die.Raise();
  TimedBoss::SetPartDied(count);
}

engine::Routine MinibossBattleShip::LaunchPlanes() {
  OwnerAnim->Trigger("Open");
  co_await engine::Seconds(0.5f);
  miniAirPlaneChoosePath = engine::RandomInt(0, static_cast<int>(miniAirPlane->Paths.size()));
  if (!co_await Volleys(PLANES)) co_return;
  // The hangar stays open for the time the chosen path takes, or until it is lost; either way it
  // then closes and rests.
  const double landed = engine::GameTime() + miniAirPlane->Paths.at(miniAirPlaneChoosePath).TimeToGo;
  co_await engine::Until([this, landed] { return engine::GameTime() >= landed || !CanAttack(PLANES); });
  OwnerAnim->Trigger("Close");
  co_await Rest(PLANES);
}

engine::Routine MinibossBattleShip::FireGunByGun() {
  co_await engine::Seconds(0.5f);
  const BossAttacker& guns = Attackers.at(GUNS);
  for (const auto& gun : guns.Parts) {
    // A gun that can't attack any more is left at once, but the half second after it still passes.
    for (int i = 0; i < guns.Loops && gun->CanAttack(); ++i) {
      gun->Attack();
      co_await engine::Seconds(guns.Rate);
    }
    co_await engine::Seconds(0.5f);
  }
  co_await Rest(GUNS);
}

}  // namespace ZD
