/*
 * Carries out the boss's volley, ring of fires and air strike. The volley and the ring both go
 * through ThrowBomb, which hands the bomb a member function to call when it dies, so the fires
 * come from the bomb's end and not from the throwing routine. The air strike sets out a machine
 * whose own routine later calls the plane. Damage is multiplied as a thing is spawned, and a mark
 * on the ground lasts as long as the flight it announces.
 */
#include "engine/anim/animator.h"
#include "game/bosses/zone_06/mini_boss_6.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/zones/damage_over_time_effect.h"

namespace ZD {

using engine::EEase;
using engine::Routine;
using engine::Seconds;
using engine::Vec2;

constexpr float LONGEST_THROW = 5;  // further ones take no longer
constexpr float PLANE_MARGIN = 6;   // beyond the screen

static float Multiplied(float damage) { return damage * GameMultiplier::GetInstance().Damage; }

Routine MiniBoss6::ThrowBomb(Throw what) {
  // The side is settled once, before the wait, so the animation and the hand agree even if the
  // target crosses over meanwhile.
  const bool behind = IsTargetBehind();
  Anim->Trigger(behind ? "Throw_Back" : "Throw_Front");
  co_await Seconds(Anim->StateLength() / 2);

  const Vec2 hand = (behind ? Throw_Back_Position : Throw_Front_Position)->transform.Position();
  AOEBomb& bomb = Utils::Spawn(*what.prefab, hand);
  bomb.Damage = Multiplied(what.damage);
  bomb.OnDie.Add(this, [this, &bomb, then = what.OnBombDie] { (this->*then)(bomb.transform.Position()); });
  // The distance is to the target, not to the scattered landing place. At speed 5 a target 2.5
  // away gives half a second, and one 10 away gives 1 second, because the distance is capped at 5.
  const float seconds = std::min((TargetPlace() - hand).Length(), LONGEST_THROW) / what.speed;
  const float round = TargetPlace().x < Bot->transform.Position().x ? 360 : -360;
  // The second number is the time of one turn: at 720 degrees a second, 360 / 720 is half a
  // second.
  engine::TurnBy(bomb.transform, round, 360 / what.rotateSpeed).Ease(EEase::Linear).Loop(engine::FOREVER);
  engine::JumpTo(bomb.transform, what.toPos, 1, seconds).OnComplete({&bomb, [&bomb] { bomb.Die(); }});
  bomb.transform.SetLocalScale({1, 1, 1});
  // Two loops of half the flight each: the bomb is largest at mid-flight and back at its own size
  // on landing.
  engine::ScaleTo(bomb.transform, 1.25f, seconds / 2).Ease(EEase::Linear).Loop(2, engine::ELoop::BackAndForth);
  if (!bomb.DamageRadius.empty())
    Mark(landingMark, what.toPos, bomb.DamageRadius.back().Radius, seconds).LeaveTo(bomb, seconds);
}

// --- A volley

Routine MiniBoss6::Volley() {
  for (int i = 0; i < Attack0_Num; ++i) {
    // Aim is taken anew for each bomb, so the volley follows a moving target.
    const Vec2 aim = TargetPlace() + engine::RandomInCircle(Attack0_RandomRadius);
    co_await ThrowBomb({Attack0_BombPrefab, Attack0_BombDamage, 720, Attack0_BombSpeed, aim, &MiniBoss6::LightFire});
    co_await Seconds(Attack0_Rate);
  }
  co_await Seconds(2);
}

// Needs at least one prefab in the list; at() throws on an empty one.
void MiniBoss6::LightFire(Vec2 place) { Utils::Spawn(*FireEffectPrefabs.at(0), place).Damage = Multiplied(FireDamage); }

// --- A ring of fires

Routine MiniBoss6::FireRing() {
  co_await ThrowBomb(
      {Attack1_BombPrefab, Attack1_BombDamage, 1080, Attack1_BombSpeed, TargetPlace(), &MiniBoss6::BurstIntoRing});
  // The ring is made after the throw has returned, so this wait covers the bomb's flight and its
  // burst.
  co_await Seconds(5);
}

// The ring lies half way between the burst and where the target is by then: a burst at (0, 0) and
// a target at (4, 0) give (2, 0). Without a target TargetPlace is his own place, hence the check.
void MiniBoss6::BurstIntoRing(Vec2 place) { Run(GenerateFires(Target ? (TargetPlace() + place) / 2 : place)); }

Routine MiniBoss6::GenerateFires(Vec2 centre) {
  co_await engine::NextFrame();
  // A step of 45 gives 8 fires. One of 50 gives 7 and leaves a wider gap at the end, and zero
  // gives none.
  const int count = Attack1_StepAngle != 0 ? 360 / Attack1_StepAngle : 0;
  for (int i = 0; i < count; ++i) {
    const float stray = engine::RandomFloat(-Attack1_DeltaStepAngle, Attack1_DeltaStepAngle);
    const float angle = static_cast<float>(i * Attack1_StepAngle) + stray;
    CreateFire(centre, centre + engine::Rotated({0, Attack1_Fire_Radius}, angle));
  }
}

void MiniBoss6::CreateFire(Vec2 from, Vec2 to) {
  engine::Object& fragment = Utils::Spawn(*Attack1_BombFragmentPrefab, from);
  fragment.transform.SetLocalScale({1, 1, 1});
  // He may be gone before the fragment lands; then no fire is lit, but the fragment is still
  // despawned.
  const auto land = [boss = engine::Ref<MiniBoss6>(*this), &fragment, to] {
    if (boss) boss->LightFire(to);
    Utils::Despawn(fragment);
  };
  engine::JumpTo(fragment.transform, to, 1, engine::RandomFloat(0.15f, 0.5f) + 0.15f).OnComplete({&fragment, land});
}

// --- An air strike

Routine MiniBoss6::AirStrike() {
  co_await engine::NextFrame();
  Anim->Trigger("Turn_Head");
  co_await Seconds(1);
  Hide();
  co_await Seconds(1);
  co_await ThrowPingMachine();
  co_await Seconds(1.5f);
  Show();
  co_await Seconds(2);
}

static void DrawOn(engine::Object& thing, std::string_view layer) {
  if (thing.sortingGroup) thing.sortingGroup->sorting.layer = layer;
}

Routine MiniBoss6::ThrowPingMachine() {
  co_await engine::NextFrame();
  const Vec2 hole = Bot->transform.Position();
  const engine::LifeRef<engine::Object> machine =
      pingMachines.emplace_back(Attack2_PingMachinePrefab, hole + Vec2{0, -0.35f}).Get();
  DrawOn(*machine, "Objects");
  engine::MoveYTo(machine->transform, machine->transform.Position().y + 0.3f, 0.5f);
  co_await Seconds(1);
  if (!machine) co_return;

  DrawOn(*machine, "TopObstacle");
  // Drawn once for each axis, so the machine lands at one of four diagonal places, and its jump
  // takes about half a second.
  const auto aside = [] { return Utils::Chance(0.5f) ? -1.5f : 1.5f; };
  const Vec2 landing = hole + Vec2{aside(), aside()};
  const float distance = (landing - Vec2(machine->transform.Position())).Length();
  co_await engine::JumpTo(machine->transform, landing, 2, 0.25f * distance);
  if (machine) DrawOn(*machine, "Objects");
  // Not awaited: loading takes 4 seconds, while AirStrike has 3.5 left, so the plane comes after
  // the attack has ended.
  Run(LoadPingMachine(machine));
}

Routine MiniBoss6::LoadPingMachine(engine::LifeRef<engine::Object> pingMachine) {
  co_await engine::NextFrame();
  if (!pingMachine) co_return;
  pingMachine->Need<engine::Animator>().Trigger("Load");
  co_await Seconds(4);
  co_await CallBombDropper();
}

Routine MiniBoss6::CallBombDropper() {
  co_await engine::NextFrame();
  const Vec2 entry{TargetPlace().x, Utils::ScreenTopEdge() + PLANE_MARGIN};
  engine::Object& plane = Utils::Spawn(*planePrefab, entry);
  bomber = plane;
  plane.transform.SetLocalScale({1.5f, 1.5f, 1});
  engine::MoveYTo(plane.transform, Utils::ScreenBottomEdge() - PLANE_MARGIN, engine::AtSpeed(Attack_2_PlaneMoveSpeed))
      .Ease(EEase::Linear)
      .OnComplete({&plane, [&plane] { Utils::Despawn(plane); }});
  // All bombs share this starting point near the plane's entry, so they land in one column.
  const Vec2 start = entry + Vec2{engine::RandomFloat(-0.5f, 0.5f), engine::RandomFloat(-1, 1)};
  for (int turn = 0; turn < Attack_2_BombTurns; ++turn) {
    // The waits grow: with 3 turns the drops come at 0, 1 and 3 seconds, to 6, 12 and 18 below the
    // start.
    co_await Seconds(turn);
    DropBomb(start, Attack_2_Height * static_cast<float>(turn + 1));
  }
}

void MiniBoss6::DropBomb(Vec2 start, float height) {
  const Vec2 landing = start - Vec2{0, height};
  BombX& bomb = Utils::Spawn(*Attack2_BombPrefab, start);
  bomb.MoveSpeed = Attack_2_BombMoveSpeed;
  bomb.Damage = Multiplied(Attack2_BombDamage);
  bomb.ExtraStartScale = 0.5f;
  // Spreads one half over the whole fall, so the height must not be zero. For 6 at speed 4 the
  // warning below lasts 1.5 seconds.
  bomb.ScalePerOneUnit = 0.5f / height;
  bomb.Target = Target;
  bomb.transform.SetLocalScale({1, 1, 1});
  Mark(Attack2_WarningSignPrefab, landing, bomb.DamageRadius).LeaveTo(bomb, height / bomb.MoveSpeed);
  bomb.Go(landing);
}

}  // namespace ZD
