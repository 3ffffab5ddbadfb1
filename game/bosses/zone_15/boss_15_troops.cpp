/*
 * Sails a ferry between its dock and open water, and keeps two streams of soldiers coming, one on
 * foot and one aboard. The streams and the ferry meet in carrierState: the skill polls it, seats a
 * crew once it reads In, and sends the ferry off; the death of the last rider calls it back. Both
 * streams add to one running total, but it ends the ground stream alone. GoPhase2 has to come
 * after Play, which puts the first phase's numbers back.
 */
#include "game/bosses/zone_15/boss_15_troops.h"

#include <utility>

#include "engine/core/box_format.h"
#include "engine/render/sorting.h"
#include "engine/time/clock.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CarrierMovingBoss15> registeredCarrier;
static const engine::Registered<SpawnSkillBoss15> registeredSkill;

using engine::Routine;
using engine::Vec3;

// --- The ferry

void CarrierMovingBoss15::Fields(engine::FieldList& f) {
  f.Required("upDownTransposter", upDownTransposter).Required("leftRightTransposter", leftRightTransposter);
  f("moveInPos", moveInPos)("outMoveLeftPos", outMoveLeftPos)("outMoveRightPos", outMoveRightPos);
  f("moveSpeed", moveSpeed)("moveLeft", moveLeft);
}

void CarrierMovingBoss15::OnStarted() {
  // Has to be read before MoveIn shifts the movers. Each gives the one axis it travels: the second
  // at local x 12 and the first at local y 7 make (12, 7).
  moveOutPos = {leftRightTransposter->transform.LocalPosition().x, upDownTransposter->transform.LocalPosition().y};
  MoveIn();
}

void CarrierMovingBoss15::Halt() {
  StopRoutines();
  // The tweens are killed along with the routines, so that no earlier sail goes on pulling a mover
  // against the new one.
  engine::KillTweens(*upDownTransposter);
  engine::KillTweens(*leftRightTransposter);
}

void CarrierMovingBoss15::MoveIn() {
  Halt();
  // Set before the voyage begins, because OnFrame cruises while the state is Out and would push
  // the same mover as the tween.
  carrierState = CarrierState::MovingIn;
  Run(Dock());
}

void CarrierMovingBoss15::MoveOut() {
  Halt();
  carrierState = CarrierState::MovingOut;
  Run(Leave());
}

Routine CarrierMovingBoss15::Dock() {
  co_await SailAlongY(moveInPos.y);
  co_await SailAlongX(moveInPos.x);
  // Reached after both legs, so the skill seats nobody while the ferry is still under way. A
  // voyage cut short by Halt does not get here.
  MoveInDone();
}

Routine CarrierMovingBoss15::Leave() {
  co_await SailAlongX(moveOutPos.x);
  co_await SailAlongY(moveOutPos.y);
  MoveOutDone();
}

Routine CarrierMovingBoss15::SailAlongX(float x) {
  engine::Transform& mover = leftRightTransposter->transform;
  // Measured from where the mover stands now, since MoveIn and MoveOut can turn a voyage round
  // halfway.
  const float seconds = FlightTime(std::abs(x - mover.LocalPosition().x), moveSpeed);
  co_await engine::MoveLocalXTo(mover, x, seconds).Ease(engine::EEase::Linear);
}

Routine CarrierMovingBoss15::SailAlongY(float y) {
  engine::Transform& mover = upDownTransposter->transform;
  const float seconds = FlightTime(std::abs(y - mover.LocalPosition().y), moveSpeed);
  co_await engine::MoveLocalYTo(mover, y, seconds).Ease(engine::EEase::Linear);
}

void CarrierMovingBoss15::OnFrame() {
  if (carrierState != CarrierState::Out) return;
  engine::Transform& mover = leftRightTransposter->transform;
  const float x = mover.LocalPosition().x;
  // The bound is tested before the step, so the ferry may pass it by up to one frame's travel.
  // Bound for -5 from -4.99 with a step of 0.02, it reaches -5.01, and spends the next frame just
  // turning.
  if (moveLeft ? x > outMoveLeftPos.x : x < outMoveRightPos.x)
    mover.Move({(moveLeft ? -moveSpeed : moveSpeed) * engine::DeltaTime(), 0});
  else
    moveLeft = !moveLeft;
}

// --- The troops

void SpawnSkillBoss15::Fields(engine::FieldList& f) {
  PostingSkill::Fields(f);
  f.Required("Data", Data)("maxEnemyInMapWave1", maxEnemyInMapWave1)("maxEnemyInMapWave2", maxEnemyInMapWave2);
  f("maxEnemyToSpawn", maxEnemyToSpawn)("spawnWaveDelayPhase1", spawnWaveDelayPhase1);
  f("spawnWaveDelayPhase2", spawnWaveDelayPhase2)("BeginPosition", BeginPosition)("EndPosition", EndPosition);
  f("PatrolBox", PatrolBox);
  f.Required("carrier", carrier)("staticPos", staticPos).Required("thisSortingGroup", thisSortingGroup);
  f("GoPhase2", &SpawnSkillBoss15::GoPhase2);
}

void SpawnSkillBoss15::Play() {
  maxEnemyInMap = maxEnemyInMapWave1;
  spawnWaveDelay = spawnWaveDelayPhase1;
  // A second Play resets the numbers above but starts no second pair of loops.
  if (std::exchange(actived, true)) return;
  // Riders are made from Data[1] and foot soldiers from Data[0], so a single entry brings foot
  // soldiers alone.
  if (Data.size() > 1) Run(_SpawnOnCarrier());
  if (!Data.empty()) Run(_SpawnGround());
}

void SpawnSkillBoss15::GoPhase2() {
  // The running ground loop picks both numbers up: the cap at its next check, the delay at its
  // next wait. A wait already begun keeps its old length.
  maxEnemyInMap = maxEnemyInMapWave2;
  spawnWaveDelay = spawnWaveDelayPhase2;
}

Routine SpawnSkillBoss15::_SpawnGround() {
  co_await engine::Seconds(Data[0].Delay);
  while (totalEnemySpawned <= maxEnemyToSpawn) {
    // Checked between waves, not within one. With a cap of 5, five alive and four beginnings, the
    // wave still starts and can bring the count to nine.
    if (currentEnemy <= maxEnemyInMap) {
      for (const Vec3& beginning : BeginPosition) {
        SpawnGround(Data[0], beginning);
        co_await engine::Seconds(spawnWaveDelay);
      }
    }
    // While the cap holds waves back, this is the loop's one pause; without it the loop would spin
    // inside a single frame.
    co_await engine::NextFrame();
  }
}

Routine SpawnSkillBoss15::_SpawnOnCarrier() {
  while (true) {
    co_await engine::NextFrame();
    if (carrier->carrierState != CarrierState::In) continue;
    for (const auto& seat : staticPos) SpawnCarrier(Data[1], seat->transform.Position());
    // This takes the state out of In at once, so the same docking is not crewed twice. At least
    // one seat is needed, as a rider's death is what brings the ferry back.
    carrier->MoveOut();
  }
}

void SpawnSkillBoss15::SpawnGround(const WaveData& data, const Vec3& startPos) {
  Bring(data, startPos + data.StartOffset, nullptr).OnUnitDie.Add(this, &SpawnSkillBoss15::OnEnemyDie);
  ++currentEnemy;
}

void SpawnSkillBoss15::SpawnCarrier(const WaveData& data, const Vec3& seat) {
  // Bring takes places relative to the skill, but a seat is given in the world. A seat at x 14
  // with the skill at x 10 becomes 4.
  Enemy& rider = Bring(data, seat - transform.Position(), carrier->leftRightTransposter.Get());
  rider.OnUnitDie.Add(this, &SpawnSkillBoss15::OnEnemyCarrierDie);
  ChangeSortingOder(rider, thisSortingGroup.Get());
  ++currentEnemyCarrier;
}

Enemy& SpawnSkillBoss15::Bring(const WaveData& data, const Vec3& start, engine::Object* ferry) {
  ++totalEnemySpawned;
  return Post(
      data, {start, EndPosition + data.FinishOffset, InWorld(PatrolBox), HoldRegionRadius, data.StartRotation, ferry});
}

void SpawnSkillBoss15::OnEnemyDie(GameUnit& unit) {
  // Dropping the subscription lets one soldier lower the count just once.
  unit.OnUnitDie.RemoveAll(this);
  --currentEnemy;
}

void SpawnSkillBoss15::OnEnemyCarrierDie(GameUnit& unit) {
  unit.OnUnitDie.RemoveAll(this);
  // If the crew falls while the ferry is still leaving, MoveIn halts that voyage and turns it
  // round.
  if (--currentEnemyCarrier < 1) carrier->MoveIn();
}

}  // namespace ZD
