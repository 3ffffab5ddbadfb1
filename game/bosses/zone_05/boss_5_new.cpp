/*
 * Turns the fort's groups into attack coroutines, which Perform picks by number. The gun groups
 * share FirePlainly, a loop of warning, shot and pause, and the rain and the beacon are also
 * switched on around it. Before a rain, AimRain spreads the launchers' offsets over the racks that
 * still stand. The doors have a loop of their own with two caps on living soldiers. Snipe runs its
 * two snipers as side routines and waits on wait2SniperAttack, which both must raise.
 */
#include "game/bosses/zone_05/boss_5_new.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/log.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/weapons/launchers/cell_rain.h"
#include "game/enemy/zones/sensor_detect_player.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;

static const engine::Registered<Boss_5_new> registered;

void Boss_5_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("listRocket", listRocket).Required("sensorDetectPlayer", sensorDetectPlayer);
  f("radiusAroundPlayer", radiusAroundPlayer)("soundAttackRocket", soundAttackRocket);
  f("AnimDoor", AnimDoor).Required("EnemyPrefab", EnemyPrefab);
  f.Required("spawner1", spawner1).Required("spawner2", spawner2);
  f.Required("spawner3", spawner3).Required("spawner4", spawner4);
  f("Attack3AMaxEnemiesAtOnce", Attack3AMaxEnemiesAtOnce)("Attack3BMaxEnemiesAtOnce", Attack3BMaxEnemiesAtOnce);
  f.Required("glow1", glow1).Required("glow2", glow2)("warningTime", warningTime);
  f("delaySniperAttack", delaySniperAttack)("volleyWarningTime", volleyWarningTime);
}

engine::Routine Boss_5_new::Perform(int attack) {
  switch (attack) {
    case RAIN:
      engine::PlayOnce(soundAttackRocket);
      // The offsets have to be set before the volleys begin; they are worked out once for the
      // whole attack, not for each volley.
      AimRain();
      return FireActivated(RAIN);
    case DOORS:
      return OpenDoors();
    case SNIPERS:
      return Snipe();
    case KEEP:
      return FirePlainly(KEEP, engine::RandomInt(0, 3));
    case BEACON:
      return FireActivated(BEACON);
    default:
      return FirePlainly(attack);
  }
}

// A volley's warning is taken out of its pause, so the attack lasts no longer for it.
engine::Routine Boss_5_new::FirePlainly(int group, int extraVolleys) {
  BossAttacker& guns = Attackers.at(group);
  // Never longer than the pause, so the remainder below can't be negative. A Rate of 2 splits into
  // 0.5 and 1.5; a Rate of 0.3 is all warning.
  const float warning = std::min(volleyWarningTime, guns.Rate);
  for (int left = guns.Loops + extraVolleys; left > 0; --left) {
    if (!guns.CanAttack()) co_return;
    guns.Warning(true);
    co_await Seconds(warning);
    guns.Warning(false);
    guns.Attack();
    co_await Seconds(guns.Rate - warning);
  }
  co_await Rest(group);
}

engine::Routine Boss_5_new::FireActivated(int group) {
  Attackers.at(group).Active(true);
  co_await FirePlainly(group);
  // Reached also when FirePlainly stops early because the group has fallen, so the group is
  // switched off either way.
  Attackers[group].Active(false);
}

// --- The rain

std::vector<Vec2> Boss_5_new::ABC(int num, Vec2 center, float radius) {
  std::vector<Vec2> places;
  for (int i = 0; i < num; ++i) {
    // Alternates sides: i from 0 to 4 gives steps 0, 1, -1, 2, -2. Four places thus lie at 0, 90,
    // -90 and 180 degrees. The division is in whole degrees, 51 for seven places, and with num 0
    // the loop never gets to it.
    const int steps = i % 2 ? (i + 1) / 2 : -i / 2;
    places.push_back(center + engine::Direction(static_cast<float>(360 / num * steps)) * radius);
  }
  return places;
}

std::vector<Vec2> Boss_5_new::BCA(int num, Vec2 center, float distance) {
  std::vector<Vec2> places;
  // Centred on the middle: three places 3 apart lie at -3, 0 and 3, four at -4.5, -1.5, 1.5 and
  // 4.5.
  for (int i = 0; i < num; ++i) places.push_back(center + Vec2((i - (num - 1) / 2.0f) * distance, 0));
  return places;
}

// Logs and returns null for an index without a launcher, so a caller has to test the result.
RocketRainCircle* Boss_5_new::GetListRocket(size_t idx) const {
  if (idx < listRocket.size()) return listRocket[idx].Get();
  engine::LogError(listRocket.empty() ? "List Rocket is null." : "List Rocket Out of Range.");
  return nullptr;
}

// The places are laid around the target, and each rain comes down opposite its own.
void Boss_5_new::AimRain() {
  const auto& racks = Attackers.at(RAIN).Parts;
  const int count = static_cast<int>(std::ranges::count_if(racks, [](const auto& rack) { return rack->CanAttack(); }));
  if (count == 0) return;
  const bool inRow = sensorDetectPlayer->isPlayerInside;
  // In the ring the first launcher takes the centre, which leaves count - 1 for the circle: five
  // racks make four places, 90 degrees apart. A single rack makes none, and ABC then returns an
  // empty list.
  const auto places =
      inRow ? BCA(count, {0, radiusAroundPlayer}, radiusAroundPlayer) : ABC(count - 1, {}, radiusAroundPlayer);
  auto place = places.begin();
  for (size_t i = 0; i < racks.size(); ++i) {
    RocketRainCircle* launcher = GetListRocket(i);
    if (!launcher) continue;
    if (i == 0 && !inRow)
      launcher->SetOffetRoot({});
    else if (racks[i]->CanAttack() && launcher->object.IsActiveInScene() && place != places.end())
      launcher->SetOffetRoot(-*place++);
  }
}

// --- The doors

bool Boss_5_new::CanAttack3ASpawn() const {
  // Both outer doors share one cap, which is compared once for the pair before either lets anyone
  // out.
  return spawner1->CurrentNumUnits + spawner4->CurrentNumUnits < Attack3AMaxEnemiesAtOnce;
}

bool Boss_5_new::CanAttack3BSpawn() const {
  return spawner2->CurrentNumUnits + spawner3->CurrentNumUnits < Attack3BMaxEnemiesAtOnce;
}

void Boss_5_new::TellDoors(const char* trigger) {
  for (size_t i = 0; i < AnimDoor.size(); ++i)
    if (Attackers.at(DOORS).Parts.at(i)->CanAttack()) AnimDoor[i]->Trigger(trigger);
}

// Asks each door for itself, since one may have fallen while the group as a whole can still
// attack.
void Boss_5_new::LetOut(int door) {
  if (BossPart& part = *Attackers.at(DOORS).Parts.at(door); part.CanAttack()) part.Attack();
}

engine::Routine Boss_5_new::OpenDoors() {
  BossAttacker& doors = Attackers.at(DOORS);
  doors.Active(true);
  TellDoors("Open");
  co_await Seconds(1);
  for (int i = 0; i < doors.Loops; ++i) {
    // Leaves without closing or resting when no door can attack any more, but the group must still
    // be switched off.
    if (!doors.CanAttack()) co_return doors.Active(false);
    if (CanAttack3ASpawn())
      for (const int door : {0, 3}) LetOut(door);
    // Drawn anew each round, one kind for both inner doors. It has to be set before LetOut makes
    // them spawn.
    spawner2->EnemyPrefab = spawner3->EnemyPrefab = Utils::Random(EnemyPrefab);
    if (CanAttack3BSpawn())
      for (const int door : {1, 2}) LetOut(door);
    co_await Seconds(doors.Rate);
  }
  TellDoors("Close");
  co_await Rest(DOORS);
  doors.Active(false);
}

// --- The snipers

engine::Routine Boss_5_new::Snipe() {
  BossAttacker& snipers = Attackers.at(SNIPERS);
  for (int i = 0; i < snipers.Loops; ++i) {
    if (!snipers.CanAttack()) co_return;
    IsAlert = true;
    // Must be cleared before either sniper starts; a 2 left from the last volley would end the
    // wait below at once.
    wait2SniperAttack = 0;
    Run(EachAttack5(snipers.Parts.at(0), glow1));
    // With the defaults, the first shot falls after 2 seconds and the second after 3, so the
    // warnings overlap.
    co_await Seconds(delaySniperAttack);
    Run(EachAttack5(snipers.Parts.at(1), glow2));
    co_await engine::Until([this] { return wait2SniperAttack >= 2; });
    co_await Seconds(snipers.Rate);
  }
  co_await Seconds(snipers.Rest);
}

engine::Routine Boss_5_new::EachAttack5(engine::Ref<BossPart> bossPart, engine::Ref<engine::Object> glow) {
  if (bossPart->CanAttack()) {
    bossPart->Warning(true);
    glow->SetActive(true);
    // Ends early if the sniper falls, which puts out the glow without delay; the test below then
    // keeps the fallen one from shooting.
    co_await WaitWhile(warningTime, [bossPart] { return bossPart->CanAttack(); });
    bossPart->Warning(false);
    glow->SetActive(false);
    if (bossPart->CanAttack()) bossPart->Attack();
  }
  // Stands outside the condition because a fallen sniper must count too, or Snipe would wait for
  // ever.
  ++wait2SniperAttack;
}

// Called for any group, but acts only once the snipers can't attack, so a glow never outlasts
// them.
void Boss_5_new::OnGroupFell(int /*count*/) {
  if (CanAttack(SNIPERS)) return;
  glow2->SetActive(false);
  glow1->SetActive(false);
}

}  // namespace ZD
