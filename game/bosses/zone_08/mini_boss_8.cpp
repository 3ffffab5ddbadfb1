/*
 * Makes one of three attacks at a time: shells from its own weapon, a launcher set on a free
 * point, or miners sent out of a tunnel. Launchers and tunnels outlast the attack that made them,
 * each in a routine of its own, and hold their point until it goes back to the free list. The
 * third attack joins the draw once the body's hit points fall to a set share. Dying clears away
 * launchers and tunnels but leaves the miners be.
 */
#include "game/bosses/zone_08/mini_boss_8.h"

#include <memory>
#include <numeric>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/patterns/spread_random_weapon.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<MiniBoss8> registered;

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

constexpr int MINI_ROCKETS = 5, MINI_ROCKET_SPREAD = 60;
constexpr float TUNNEL_OPENS = 0.75f, TUNNEL_STAYS = 3, TUNNEL_FADES = 2;

static std::vector<int> Indices(size_t count) {
  std::vector<int> indices(count);
  std::iota(indices.begin(), indices.end(), 0);
  return indices;
}

static int DrawSlot(const std::vector<int>& points) { return engine::RandomInt(0, static_cast<int>(points.size())); }

// A slot is a place in the list, not a point: slot 1 of {0, 2, 3} gives point 2 and leaves {0, 3}.
// The list mustn't be empty, which callers check first.
static int TakeSlot(std::vector<int>& points, int slot) {
  const int point = points[slot];
  points.erase(points.begin() + slot);
  return point;
}

void MiniBoss8::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("Anim", Anim).Required("Body", Body)("HpPercentForPhase2", HpPercentForPhase2);
  f.Required("Attack1_Weapon", Attack1_Weapon)("Attack1_Rate", Attack1_Rate)("Attack1_Loops", Attack1_Loops);

  f("Attack2_Positions", Attack2_Positions).Required("Attack2_RocketLauncherPrefab", Attack2_RocketLauncherPrefab);
  f.Required("Attack2_RocketMiniPrefab", Attack2_RocketMiniPrefab);
  f.Required("Attack2_FxSplitRocketPrefab", Attack2_FxSplitRocketPrefab);
  f("Attack2_RocketLauncherHp", Attack2_RocketLauncherHp)("Attack2_StartDelay", Attack2_StartDelay);
  f("Attack2_Rate", Attack2_Rate)("Attack2_MaxLauncher", Attack2_MaxLauncher)("Attack2_RocketTime", Attack2_RocketTime);
  f("Attack2_RocketDamage", Attack2_RocketDamage)("Attack2_RocketMiniDamage", Attack2_RocketMiniDamage);
  f("Attack2_RocketSpeed", Attack2_RocketSpeed)("Attack2_RocketMiniSpeed", Attack2_RocketMiniSpeed);
  f("Attack2_RocketMiniFollowTime", Attack2_RocketMiniFollowTime);

  f("Attack3_Positions", Attack3_Positions).Required("Attack3_MinerPrefab", Attack3_MinerPrefab);
  f.Required("Attack3_TunnelPrefab", Attack3_TunnelPrefab)("Attack3_MinerHp", Attack3_MinerHp);
  f("Attack3_MinerMoveSpeed", Attack3_MinerMoveSpeed)("Attack3_MinerDamage", Attack3_MinerDamage);
  f("Attack3_TimeToExplode", Attack3_TimeToExplode)("Attack3_MinerNum", Attack3_MinerNum);
  f("Attack3_SpawnMinerRate", Attack3_SpawnMinerRate)("Attack3_MaxMiners", Attack3_MaxMiners);
  f("Attack3_MinerAttackRadius", Attack3_MinerAttackRadius);
}

void MiniBoss8::Init() {
  if (IsInitialize) return;
  BossFrame::Init();
  freeLaunchPoints = Indices(Attack2_Positions.size());
  freeTunnelPoints = Indices(Attack3_Positions.size());
  // The flag is set here and not cleared, so mending the body later doesn't take the third attack
  // away.
  Body->OnHpChanged.Add(this, [this](float current, float full) {
    if (current / full <= HpPercentForPhase2) canPhase2 = true;
  });
}

// A negative AttackIndex gives ATTACK_1. Otherwise a percent from 0 to 99 decides: 60 to 40 before
// the second phase, then 40, 40 and 20, so 79 still places a launcher and 80 sends miners.
int MiniBoss8::DrawAttack() const {
  if (AttackIndex < 0) return ATTACK_1;
  const int percent = engine::RandomInt(0, 100);
  if (!canPhase2) return percent < 60 ? ATTACK_1 : ATTACK_2;
  return percent < 40 ? ATTACK_1 : percent < 80 ? ATTACK_2 : ATTACK_3;
}

engine::Routine MiniBoss8::IEAttack(int level) {
  AttackIndex = level < 0 ? DrawAttack() : level;
  return AttackIndex == ATTACK_1 ? Shells() : AttackIndex == ATTACK_2 ? PlaceLauncher() : SendMiners();
}

engine::Routine MiniBoss8::Shells() {
  for (int i = 0; i < Attack1_Loops; ++i) {
    if (i > 0) co_await Seconds(Attack1_Rate);
    Attack1_Weapon->Shot();
  }
}

// --- Launchers

engine::Routine MiniBoss8::PlaceLauncher() {
  if (std::ssize(launchers) >= Attack2_MaxLauncher || freeLaunchPoints.empty()) co_return;
  co_await Seconds(Attack2_StartDelay);
  // Asked again after the wait, for TakeLaunchPoint can't draw from an empty list.
  if (freeLaunchPoints.empty()) co_return;
  const int point = TakeLaunchPoint();
  const Vec2 place = Vec2(Attack2_Positions[point]->transform.Position()) + engine::RandomInCircle(0.5f);
  const engine::Ref<Enemy> launcher = object.world.Copy(Attack2_RocketLauncherPrefab->object, place).Need<Enemy>();
  launcher->InitWithStats(
      {.HP = Attack2_RocketLauncherHp, .Skills = {{"", Attack2_RocketDamage, Attack2_RocketSpeed}}});
  launchers.push_back(launcher);
  // Its death makes room under the limit and gives back its point. The point goes to the end of
  // the list, so slots don't keep the order of the points.
  launcher->OnDie.Add(this, [this, launcher, point] {
    std::erase(launchers, launcher);
    freeLaunchPoints.push_back(point);
    launcher->object.Destroy();
  });
  co_await engine::NextFrame();
  Run(RunLauncher(launcher));
}

// It tries for another slot of the list than last time.
int MiniBoss8::TakeLaunchPoint() {
  // Draws at most as often as there are free points: with three, up to three times, and with one,
  // just once. So it ends for certain, but may still repeat the last slot.
  int slot = DrawSlot(freeLaunchPoints);
  for (size_t draws = 1; draws < freeLaunchPoints.size() && slot == lastLaunchSlot; ++draws)
    slot = DrawSlot(freeLaunchPoints);
  lastLaunchSlot = slot;
  return TakeSlot(freeLaunchPoints, slot);
}

engine::Routine MiniBoss8::RunLauncher(engine::Ref<Enemy> launcher) {
  Anim->Trigger("Attack");
  co_await Seconds(2);
  Anim->Trigger("Idle");
  if (!launcher) co_return;
  auto& skill = dynamic_cast<CommonWeaponSkill&>(*launcher->Skills.at(0));
  const engine::Ref<Weapon> weapon = skill.Weapons.at(0);
  // Shared with the OnShot handler, which stays on the weapon and may outlive this routine's own
  // variables.
  const auto tracked = std::make_shared<engine::LifeRef<Rocket>>();
  weapon->OnEndAttack.Clear();
  weapon->OnShot.Clear();
  weapon->OnShot.Add(this, [tracked](Bullet& bullet) {
    if (*tracked) (*tracked)->Despawn();
    *tracked = bullet.Get<Rocket>();
  });
  // One round lasts Attack2_Rate, plus the frames of a split: with a rate of 5 and a rocket time
  // of 2, fire, wait 2, split what still flies, wait 3.
  while (launcher) {
    *tracked = nullptr;
    skill.Play();
    co_await Seconds(Attack2_RocketTime);
    if (*tracked) co_await Split(weapon, *tracked);
    co_await Seconds(Attack2_Rate - Attack2_RocketTime);
  }
}

engine::Routine MiniBoss8::Split(engine::Ref<Weapon> weapon, engine::LifeRef<Rocket> rocket) {
  const engine::Ref<Rocket> big = rocket.Get();  // also when it bursts meanwhile
  // Copied now, since the rocket may be gone before the five frames of launching are over.
  const Vec3 place = rocket->transform.Position();
  const float rotation = rocket->transform.Angle();
  Utils::Spawn(*Attack2_FxSplitRocketPrefab, place);
  for (int i = 0; i < MINI_ROCKETS; ++i) {
    if (weapon && big) Attack2_LaunchMiniRocket(*weapon, *big, place, rotation);
    co_await engine::NextFrame();
  }
  if (rocket) rocket->Despawn();
}

void MiniBoss8::Attack2_LaunchMiniRocket(Weapon& weapon, const Rocket& big, Vec3 place, float rotation) {
  // Whole degrees to either side of the big rocket's course: at 180, a turn of -45 sends this one
  // off at 135.
  const auto turn = static_cast<float>(engine::RandomInt(-MINI_ROCKET_SPREAD, MINI_ROCKET_SPREAD));
  Rocket& mini = Utils::Spawn(*Attack2_RocketMiniPrefab, place, rotation + turn);
  mini.damage = Attack2_RocketMiniDamage * GameMultiplier::GetInstance().Damage;
  mini.bulletSpeed = Attack2_RocketMiniSpeed;
  mini.Setup(weapon, 0, place);
  mini.target = weapon.OwnerTarget();
  mini.TargetOffset = engine::RandomInCircle(0.5f);
  mini.CanRotate = big.CanRotate;
  mini.RotateAcceleration = big.RotateAcceleration;
  mini.StartRotateAcceleration = big.StartRotateAcceleration;
  mini.FollowTarget = big.FollowTarget;
  // Up to a second more, drawn for each, so the five stop following at different times.
  mini.FollowTime = Attack2_RocketMiniFollowTime + engine::RandomFloat(0, 1);
  mini.Init();
}

// --- Miners

engine::Routine MiniBoss8::SendMiners() {
  if (minerCount >= Attack3_MaxMiners || freeTunnelPoints.empty()) co_return;
  Anim->Trigger("Attack");
  const int point = TakeSlot(freeTunnelPoints, DrawSlot(freeTunnelPoints));
  const Vec3 place = Attack3_Positions[point]->transform.Position();
  const engine::LifeRef<engine::Object> tunnel = Utils::Spawn(*Attack3_TunnelPrefab, place);
  tunnels.push_back(tunnel);
  // The limit on living miners is checked for each one: with 4 alive and a limit of 5, a tunnel
  // meant for 3 sends 1, unless one dies meanwhile.
  for (int turn = 0; turn < Attack3_MinerNum && minerCount < Attack3_MaxMiners; ++turn) {
    tunnel->Need<engine::Animator>().Trigger(turn == 0 ? "Open" : "Go");
    co_await Seconds(TUNNEL_OPENS);
    CreateMiner(place);
    co_await Seconds(Attack3_SpawnMinerRate);
  }
  Anim->Trigger("Idle");
  Run(CloseTunnel(tunnel, point));
}

engine::Routine MiniBoss8::CloseTunnel(engine::LifeRef<engine::Object> tunnel, int point) {
  co_await Seconds(TUNNEL_STAYS);
  co_await engine::FadeTo(tunnel->Need<engine::SpriteRenderer>(), 0, TUNNEL_FADES);
  // Free only now, after 3 seconds of standing and 2 of fading, so no second tunnel opens on top
  // of this one.
  freeTunnelPoints.push_back(point);
  std::erase(tunnels, tunnel);
  Utils::Despawn(*tunnel);
}

// Both run on the miner, and outlive the boss.
static engine::Routine Chase(Enemy* miner, engine::Ref<GameUnit> vehicle) {
  // Aims anew each second, within 1 of the vehicle. One that isn't alive is waited for; one that
  // is gone ends the chase.
  for (; vehicle; co_await Seconds(1))
    if (vehicle->IsAlive()) miner->Mover->Go(Vec2(vehicle->transform.Position()) + engine::RandomInCircle(1));
}

static engine::Routine Fuse(Enemy* miner, engine::Ref<GameUnit> vehicle, float seconds, float reach, float damage) {
  // Two ways out: the vehicle comes within reach and is hurt once, or the time runs out with no
  // harm done. The miner dies in both, and a missing vehicle just lets the time run.
  for (float time = 0; time < seconds; time += engine::DeltaTime()) {
    co_await engine::NextFrame();
    if (!vehicle || Vec2(vehicle->transform.Position() - miner->transform.Position()).Length() > reach) continue;
    vehicle->TakeDamage(damage, true);
    break;
  }
  miner->Die();
}

void MiniBoss8::CreateMiner(Vec3 place) {
  Enemy& miner = Utils::Spawn(*Attack3_MinerPrefab, place, 180);
  ++minerCount;
  miner.OnDie.Add(this, [this] { --minerCount; });
  miner.InitWithStats({.HP = Attack3_MinerHp,
                       .MoveSpeed = Attack3_MinerMoveSpeed,
                       .Skills = std::vector<SkillStats>(miner.Skills.size())});
  GameUnit* vehicle = Target ? Target->Get<GameUnit>() : nullptr;
  const float damage = Attack3_MinerDamage * GameMultiplier::GetInstance().Damage;
  miner.Run(Chase(&miner, vehicle));
  miner.Run(Fuse(&miner, vehicle, Attack3_TimeToExplode, Attack3_MinerAttackRadius, damage));
}

// --- Its end

// Nobody would fire its launchers or close its tunnels any more.
engine::Routine MiniBoss8::Dying() {
  // The list is emptied before the loop, because Die sets off the OnDie handler from
  // PlaceLauncher, which erases from launchers and would upset a loop over it.
  for (const auto& launcher : std::exchange(launchers, {}))
    if (launcher) launcher->Die();
  for (const auto& tunnel : std::exchange(tunnels, {}))
    if (tunnel) Utils::Despawn(*tunnel);
  ReallyDie();
  // Nothing here waits; this statement is what makes the function a coroutine.
  co_return;
}

}  // namespace ZD
