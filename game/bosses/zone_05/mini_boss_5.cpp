/*
 * Flies a boss through a repeated cycle: IEAttack notes whether it is badly hurt, chooses an
 * attack, flies to a new place and then repairs itself, lands soldiers or fires a salvo. The
 * repair brings helicopters from the pool, and isRepairing decides whether their loss ends the
 * attack. When the repair runs its full time, those left dive at the target. Aiming is switched on
 * and off along the way, so that the boss turns after the target before a shot and holds still
 * while the guns sweep. Dying has to undo what an attack cut in the middle may have left behind.
 */
#include "game/bosses/zone_05/mini_boss_5.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/movers/flying_mover.h"
#include "game/enemy/weapons/launchers/rocket_launcher.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"
#include "game/enemy/zones/mark.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

using engine::EEase;
using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<MiniBoss5> registered;

constexpr float SHORTEST_FLIGHT = 3, LONGEST_FLIGHT_TIME = 5;
// Compared with a squared length, so the real reach is about 0.32.
constexpr float DIVE_REACH_SQUARED = 0.1f;
constexpr float MARKER_SPEED = 5;

static float Multiplied(float damage) { return damage * GameMultiplier::GetInstance().Damage; }

void MiniBoss5::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f("Anim", Anim).Required("Body", Body).Required("RecoverGlow", RecoverGlow).Required("AimingController", aiming);
  f.Required("FxDiePrefab", FxDiePrefab)("landingScale", landingScale)("stamp", stamp);
  f("Attack1_ActiveHpRecoverPercents", Attack1_ActiveHpRecoverPercents);
  f("Attack1_HpRecoverPercents", Attack1_HpRecoverPercents)("Attack1_HpRecoverTime", Attack1_HpRecoverTime);
  f.Required("Attack1_HelicopterPrefab", Attack1_HelicopterPrefab)("Attack1_NumHelicopters", Attack1_NumHelicopters);
  f("Attack1_HelicopterRadius", Attack1_HelicopterRadius)("Attack1_HelicopterHp", Attack1_HelicopterHp);
  f("Attack1_HelicopterMoveSpeed", Attack1_HelicopterMoveSpeed)("Attack1_HelicopterDamage", Attack1_HelicopterDamage);
  f.Required("Attack2_SoldierPrefab", Attack2_SoldierPrefab)("Attack2_SpawnRate", Attack2_SpawnRate);
  f("Attack2_NumSoldiers", Attack2_NumSoldiers)("Attack2_MaxSoldiersInMap", Attack2_MaxSoldiersInMap);
  f.Required("Attack2_Gun_1", Attack2_Gun_1).Required("Attack2_Gun_2", Attack2_Gun_2);
  f("Attack2_GunLoops", Attack2_GunLoops)("Attack2_Gun_Damage", Attack2_Gun_Damage);
  f("Attack2_Gun_Rate", Attack2_Gun_Rate)("Attack2_GunAngle", Attack2_GunAngle);
  f("Attack2_GunRotateSpeed", Attack2_GunRotateSpeed);
  f.Required("Attack3_RocketPrefab", Attack3_RocketPrefab)("Attack3_Weapons", Attack3_Weapons);
  f("Attack3_RocketSpeed", Attack3_RocketSpeed)("Attack3_RocketDamage", Attack3_RocketDamage);
  f("Attack3_Rate", Attack3_Rate);
}

void MiniBoss5::Init() {
  BossFrame::Init();
  RecoverGlow->object.SetActive(false);
  aiming->Deactivate();
  flyingMover = object.Need<FlyingMover>();
  // The multiplier goes in once here, unlike the rockets and the dives, which ask for it when they
  // are used.
  for (const auto& gun : {Attack2_Gun_1, Attack2_Gun_2}) gun->damage = Multiplied(Attack2_Gun_Damage);
  if (stamp) stamp->damage = Multiplied(Attack2_Gun_Damage);
}

void MiniBoss5::OnStarted() {
  BossFrame::OnStarted();
  // The end of a flight switches aiming on; an attack that wants the boss to hold still has to
  // switch it off again.
  Mover->OnDone.Add(this, [this](GameUnit&) { aiming->Active(); });
}

// --- Its choice

bool MiniBoss5::IsHalfBroken() const { return Body->CurrentHp() / Body->HP() <= Attack1_ActiveHpRecoverPercents; }

std::vector<int> MiniBoss5::PossibleAttacks() const {
  return IsHalfBroken() ? std::vector{ATTACK_1, ATTACK_2, ATTACK_3} : std::vector{ATTACK_2, ATTACK_3};
}

// The drawn index is itself the attack, so the repair gets 30 in 100 while it is allowed.
// Otherwise the other two simply alternate, beginning with ATTACK_3 unless that was the last.
int MiniBoss5::Choose() const {
  static constexpr float CHANCES[] = {30, 30, 40};
  if (canRecover) return engine::RandomByWeight(CHANCES);
  return AttackIndex == ATTACK_3 ? ATTACK_2 : ATTACK_3;
}

engine::Routine MiniBoss5::IEAttack(int level) {
  // Settled before the choice and kept for the whole attack: Choose reads it, and the landing
  // doubles its soldiers by it.
  canRecover = IsHalfBroken();
  // A negative level leaves the choice to the boss, any other is taken as the attack itself. The
  // local copy holds it over the flight, whatever becomes of AttackIndex meanwhile.
  const int attack = AttackIndex = level < 0 ? Choose() : level;
  co_await MoveToAttackPosition();
  co_await (attack == ATTACK_1 ? Repair() : attack == ATTACK_2 ? Landing() : Salvo());
}

engine::Routine MiniBoss5::MoveToAttackPosition() {
  aiming->Deactivate();
  const Vec2 here = transform.Position();
  Vec2 place = Utils::RandomPlace(PatrolBox);
  // Too short a hop is stretched in the same direction: from (0, 0) a place at (1, 0) becomes (3,
  // 0). The result may therefore lie outside PatrolBox.
  if ((place - here).Length() < SHORTEST_FLIGHT) place = here + (place - here).Normalized() * SHORTEST_FLIGHT;
  MoveTo(place);
  for (float passed = 0; !MoveDone; passed += engine::DeltaTime()) {
    co_await engine::NextFrame();
    // After 5 seconds the flight is broken off, so that a place it can't reach doesn't hold up the
    // attack.
    if (passed > LONGEST_FLIGHT_TIME) Idle();
  }
}

// --- The repair

engine::Routine MiniBoss5::Repair() {
  // Hit points may be full when the attack was asked for by number; then there is nothing to do
  // after the flight.
  if (Body->CurrentHp() >= Body->HP()) co_return;
  const Vec2 place = transform.Position();
  helicopters.clear();
  RecoverGlow->object.SetActive(true);
  isRepairing = true;
  for (int i = 0; i < Attack1_NumHelicopters; ++i) {
    helicopters.emplace_back(CreateAttack1_Helicopter(place));
    co_await engine::NextFrame();
  }
  // One share of the full hit points each second: with 0.02 and 5000 that is 100. Parts of a
  // second in the time are dropped, and a full body still waits out the rest.
  for (int second = 0; second < static_cast<int>(Attack1_HpRecoverTime); ++second) {
    if (Body->CurrentHp() < Body->HP()) {
      RecoverGlow->object.SetActive(true);
      Body->AddCurrentHp(Attack1_HpRecoverPercents * Body->HP());
    }
    co_await Seconds(1);
  }
  // Has to be cleared before the dive. The helicopters die at its end, and with the flag still set
  // the last of them would end whatever attack is running by then.
  isRepairing = false;
  Run(HideRecoverGlow());
  // Runs on its own, so the repair ends here while the dive goes on beside the next attack.
  Run(ChaseTarget());
}

// The prefab carries two movers, and this finds the one that isn't the FlyingMover. With no second
// mover, at() throws.
static BaseMover& HomingMoverOf(Enemy& helicopter) {
  std::vector<BaseMover*> movers;
  helicopter.object.Collect(movers);
  std::erase(movers, helicopter.Get<FlyingMover>());
  return *movers.at(0);
}

static engine::Routine Attack1_HelicopterRandomMove(engine::Ref<Enemy> helicopter, engine::Ref<MiniBoss5> mother) {
  co_await Seconds(0.1f);
  // Circles until the mother is gone or hidden, or until ChaseTarget stops the helicopter's
  // routines. The reference is tested anew each round because the mother may be destroyed during a
  // pause.
  while (mother && mother->object.IsActiveInScene()) {
    helicopter->Mover->Go(Vec2(mother->transform.Position()) +
                          engine::RandomInCircle(mother->Attack1_HelicopterRadius));
    while (helicopter->IsMoving) co_await engine::NextFrame();
    co_await Seconds(1);
  }
}

Enemy& MiniBoss5::CreateAttack1_Helicopter(Vec2 place) {
  Enemy& helicopter = Utils::Spawn(*Attack1_HelicopterPrefab, place);
  BaseMover& homing = HomingMoverOf(helicopter);
  homing.OnDone.RemoveAll(this);  // it may have fallen in its last life's dive
  homing.Pause();
  homing.SetEnabled(false);
  // A helicopter back from the pool may still have the homing mover in place, as ChaseTarget left
  // it, so both movers are set up afresh.
  helicopter.Mover = helicopter.object.Need<FlyingMover>();
  helicopter.Mover->SetEnabled(true);
  // Hands over one default SkillStats for each skill, so that both lists have the same length.
  helicopter.InitWithStats({.HP = Attack1_HelicopterHp,
                            .MoveSpeed = Attack1_HelicopterMoveSpeed,
                            .Skills = std::vector<SkillStats>(helicopter.Skills.size())});
  ++attack1_NumHelicopters;
  helicopter.OnDie.Add(this, &MiniBoss5::OnHelicopterDie);
  helicopter.Run(Attack1_HelicopterRandomMove(helicopter, this));
  return helicopter;
}

void MiniBoss5::OnHelicopterDie() {
  // The count goes down at every death, but only the last one looks at the flag, and takes it down
  // as it does. Of three helicopters the first two return here; the third goes on only if the
  // repair is still running.
  if (--attack1_NumHelicopters > 0 || !std::exchange(isRepairing, false)) return;
  Run(HideRecoverGlow());
  // Ends the attack early, while Repair would still be counting its seconds: shooting down all
  // helicopters stops the healing.
  EndAttack();
}

engine::Routine MiniBoss5::HideRecoverGlow() {
  RecoverGlow->Trigger("Fade");
  co_await Seconds(RecoverGlow->StateLength());
  RecoverGlow->object.SetActive(false);
}

engine::Routine MiniBoss5::ChaseTarget() {
  co_await engine::NextFrame();
  for (const auto& helicopter : helicopters) {
    if (!helicopter || !helicopter->IsAlive()) continue;
    // Comes first, or the wandering routine would go on giving places to the new mover.
    helicopter->StopRoutines();
    helicopter->Mover->Stop();
    helicopter->Mover->SetEnabled(false);
    BaseMover& homing = HomingMoverOf(*helicopter);
    helicopter->Mover = homing;
    homing.OnDone.Add(this, &MiniBoss5::EndDive);
    // The assignment inside the call sets the helicopter's own value along with the mover's; the
    // same goes for the speed below.
    homing.SetRotationSpeed(helicopter->RotateSpeed = 360);
    homing.SetMoveSpeed(helicopter->MoveSpeed = 2 * Attack1_HelicopterMoveSpeed);
    homing.SetEnabled(true);
    homing.Go({});
  }
}

// Hurts the target only if it is within reach where the dive ends, but the helicopter dies in any
// case. The handler is taken off first, so it doesn't stay for the next life.
void MiniBoss5::EndDive(GameUnit& helicopter) {
  helicopter.object.Need<Enemy>().Mover->OnDone.RemoveAll(this);
  GameUnit* victim = Target ? Target->Get<GameUnit>() : nullptr;
  if (victim &&
      Vec2(victim->transform.Position() - helicopter.transform.Position()).SquaredLength() <= DIVE_REACH_SQUARED)
    victim->TakeDamage(Multiplied(Attack1_HelicopterDamage), true);
  helicopter.Die();
}

// --- The landing

engine::Routine MiniBoss5::Landing() {
  // With the map full of soldiers the descent is skipped and the boss goes straight to aiming.
  if (HasRoomForSoldier()) {
    aiming->Deactivate();
    co_await Seconds(1);
    co_await SetDownSoldiers();
  }
  co_await TakeAim();
  co_await Sweep();
}

engine::Routine MiniBoss5::SetDownSoldiers() {
  engine::Transform& shadow = flyingMover->Shadow()->transform;
  const Vec3 aloft = transform.Position(), shadowScale = shadow.LocalScale();
  // The mover must leave the shadow alone while the tweens below scale it and bring the boss down
  // onto it. Height and scale were noted above for the way back.
  flyingMover->ForceUpdateShadow = false;
  engine::ScaleTo(transform, {landingScale, landingScale, 1}, 1);
  engine::MoveTo(transform, shadow.Position(), 1);
  engine::ScaleTo(shadow, shadowScale * 1.5f, 1);
  co_await Seconds(1);

  // Doubled when badly hurt, so 3 become 6. Room is asked for before each soldier, so the cap can
  // end the loop sooner.
  for (int left = Attack2_NumSoldiers * (canRecover ? 2 : 1); left > 0 && HasRoomForSoldier(); --left) {
    SendSoldier();
    if (stamp) stamp->Shot();
    co_await Seconds(Attack2_SpawnRate);
  }
  co_await Seconds(1);

  engine::ScaleTo(transform, {1, 1, 1}, 1);
  engine::ScaleTo(shadow, shadowScale, 1);
  engine::MoveTo(transform, aloft, 1);
  co_await Seconds(1);
  // Given back only after the climb, when the shadow has its old scale again.
  flyingMover->ForceUpdateShadow = true;
}

// Also clears the dead and vanished out of the list, so the count is of living soldiers and the
// list doesn't grow without end.
bool MiniBoss5::HasRoomForSoldier() {
  std::erase_if(soldiers, [](const auto& soldier) { return !soldier || !soldier->IsAlive(); });
  return std::ssize(soldiers) < Attack2_MaxSoldiersInMap;
}

void MiniBoss5::SendSoldier() {
  Enemy& soldier = Utils::Spawn(*Attack2_SoldierPrefab, transform.Position());
  soldier.patrolType = PatrolType::RandomInBox;
  soldier.PatrolBox = PatrolBox;
  if (Target) soldier.Mover->Go(Vec2(Target->transform.Position()) + engine::RandomInCircle(3));
  soldier.HoldRegionRadius = HoldRegionRadius;
  // Must be listed, since HasRoomForSoldier counts nothing else.
  soldiers.emplace_back(soldier);
}

engine::Routine MiniBoss5::TakeAim() {
  aiming->Active();
  for (const auto& gun : {Attack2_Gun_1, Attack2_Gun_2}) gun->AttackWarning(true);
  co_await Seconds(1);
  for (const auto& gun : {Attack2_Gun_1, Attack2_Gun_2}) gun->AttackWarning(false);
  // Aiming stops before the sweep, so the guns swing around the direction in which the target was
  // last seen.
  aiming->Deactivate();
}

engine::Routine MiniBoss5::Sweep() {
  const auto swing = [this](SingleShotWeapon& gun, float to) {
    gun.transform.SetLocalAngle(-to);
    return engine::Vary(&gun.object, -to, to, engine::AtSpeed(Attack2_GunRotateSpeed),
                        [&gun](float angle) { gun.transform.SetLocalAngle(angle); })
        .Ease(EEase::InOutSine)
        .Loop(engine::FOREVER, engine::ELoop::BackAndForth);
  };
  // The opposite signs make the guns mirror each other: with an angle of 30 the first swings from
  // -30 to 30 and the second from 30 to -30.
  engine::Tween first = swing(*Attack2_Gun_1, Attack2_GunAngle), second = swing(*Attack2_Gun_2, -Attack2_GunAngle);
  for (int i = 0; i < Attack2_GunLoops; ++i) {
    Attack2_Gun_1->Shot();
    Attack2_Gun_2->Shot();
    co_await Seconds(Attack2_Gun_Rate);
  }
  // The swings loop for ever and would go on after the attack if they weren't killed here.
  first.Kill();
  second.Kill();
}

// --- The salvo

engine::Routine MiniBoss5::Salvo() {
  aiming->Active();
  co_await Seconds(1);
  aiming->Deactivate();
  // A copy is shuffled, so the order set in Attack3_Weapons stays as it was.
  std::vector<engine::Ref<RocketLauncher>> launchers = Attack3_Weapons;
  Utils::Shuffle(launchers);
  // Filled in the shuffled order, so that rocketIcons[i] belongs to launchers[i] when it is hidden
  // below.
  std::vector<Mark> rocketIcons;
  for (const auto& launcher : launchers) {
    engine::Object& icon = *rocketIcons.emplace_back(Attack3_RocketPrefab, transform.Position()).Get();
    icon.SetParent(&object);
    icon.transform.SetAngle(transform.Angle() - 180);
    co_await engine::NextFrame();
    engine::MoveTo(icon.transform, launcher->transform.Position(), engine::AtSpeed(MARKER_SPEED));
    // The icons set out at half the interval of the shots. With a Rate of 1 and four launchers,
    // they take about 2 seconds, then comes a pause of 1, and the rockets follow a second apart.
    co_await Seconds(Attack3_Rate / 2);
  }
  co_await Seconds(Attack3_Rate);
  aiming->Active();
  for (size_t i = 0; i < launchers.size(); ++i) {
    co_await Seconds(Attack3_Rate);
    RocketLauncher& launcher = *launchers[i];
    launcher.Target = Target;
    launcher.damage = Multiplied(Attack3_RocketDamage);
    launcher.angle = 180;
    launcher.bulletSpeed = Attack3_RocketSpeed;
    launcher.Shot();
    rocketIcons[i].Hide();
  }
  aiming->Deactivate();
}

// --- Its end: it spins away

engine::Routine MiniBoss5::Dying() {
  // From now on a helicopter's fall can't end an attack.
  isRepairing = false;
  const Vec2 here = transform.Position();
  Vec2 crash = here + engine::Direction(static_cast<float>(engine::RandomInt(0, 360))) * 4;
  // InPicture changes a point that lies outside the view. From (5, 0) a crash at (9, 0) beyond the
  // edge is mirrored to (1, 0), and that is again kept inside.
  if (InPicture(crash) != crash) crash = InPicture(here * 2 - crash);  // rather back to the middle than to an edge
  // A little longer than the 0.1 seconds of waiting and the 1 second of falling below.
  KeepInView(crash, 1.2f);
  Die();
  aiming->SetEnabled(false);
  // A landing may have been cut off, and its moves and scalings would pull against the fall.
  engine::KillTweens(object);
  // SetDownSoldiers may have been stopped before it could switch this on again.
  flyingMover->ForceUpdateShadow = true;
  co_await Seconds(0.1f);
  // Two full turns, 720 degrees, in the same second as the shrinking and the move; waiting for the
  // move alone is therefore enough.
  engine::TurnBy(transform, 4 * 180, 1).Ease(EEase::Linear);
  engine::ScaleTo(transform, 0.7f, 1).Ease(EEase::Linear);
  co_await engine::MoveTo(transform, crash, 1).Ease(EEase::Linear);
  BlowUp();
  // Spawned before the object is hidden, at the place and angle in which the fall has ended.
  Utils::Spawn(*FxDiePrefab, transform.Position(), transform.Angle());
  object.SetActive(false);
}

}  // namespace ZD
