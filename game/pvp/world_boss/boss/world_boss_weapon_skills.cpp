/*
 * Plays firing patterns as routines that alternate shots and pauses. For the skills built on
 * WBWeaponSkill, Play starts IEAttack, which raises OnStartAttack, waits startDelay and then
 * fires. The wave skills share Waves, which calls the virtual Volley, so a subclass can put a step
 * before each volley. WBGunSkill and WorldBossContinuosAttackSkill finish with EndTurn, which sets
 * the boss's flag; the others leave that flag alone. WBRandomSkill stands apart, with one weapon
 * and a loop that runs until it is stopped.
 */
#include "game/pvp/world_boss/boss/world_boss_weapon_skills.h"

#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "engine/time/random.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/weapons/weapon.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/pvp/world_boss/boss/world_boss.h"

namespace ZD {

using engine::RandomFloat;
using engine::RandomInt;
using engine::Seconds;

static const engine::Registered<WBGunSkill> registeredGun;
static const engine::Registered<WorldBossDetectAttack> registeredDetect;
static const engine::Registered<WorldBossContinuosAttackSkill> registeredContinuos;
static const engine::Registered<WorldBossCoolDownAttack> registeredCoolDown;
static const engine::Registered<WBRandomSkill> registeredRandom;

constexpr float LEAST_PAUSE = 0.02f;  // or a stream would never use up its time
constexpr float LAST_SECONDS = 12;

void WBWeaponSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("startDelay", startDelay)("OnStartAttack", OnStartAttack)("OnAttackDone", OnAttackDone);
}

void WBWeaponSkill::Play() {
  if (CanPlay) Run(IEAttack());
}

void WBWeaponSkill::Stop() {
  StopRoutines();
  for (const auto& weapon : Weapons)
    if (weapon) weapon->Stop();
}

// Anim is used untested, so a skill with Triggers needs an animator.
void WBWeaponSkill::SetFirstTrigger() {
  if (!Triggers.empty()) Anim->Trigger(Triggers.front());
}

void WBWeaponSkill::EndTurn() {
  // Set before the event, so its listeners already find the attack done. An owner of another kind
  // gets only the event.
  if (auto* wBoss = dynamic_cast<WorldBoss*>(Owner.Get())) wBoss->SetAttackDone(true);
  OnAttackDone.Raise();
}

// --- In waves

void WBWaveSkill::Fields(engine::FieldList& f) {
  WBWeaponSkill::Fields(f);
  f("waveAttack", waveAttack)("attackInWave", attackInWave)("fireAtOnce", fireAtOnce)("randomWeapon", randomWeapon);
  f("minWaveInterval", minWaveInterval)("maxWaveInterval", maxWaveInterval);
  f("minAttackInterval", minAttackInterval)("maxAttackInterval", maxAttackInterval);
  f("minWeaponInterval", minWeaponInterval)("maxWeaponInterval", maxWeaponInterval);
}

engine::Routine WBWaveSkill::Waves() {
  for (int wave = 0; wave < waveAttack; ++wave) {
    for (int volley = 0; volley < attackInWave; ++volley) co_await Volley();
    // Follows the last wave too, so a turn ends only after it. By default, with fireAtOnce, a wave
    // takes 3 * 0.5 + 3 = 4.5 seconds and all three take 13.5.
    co_await Seconds(RandomFloat(minWaveInterval, maxWaveInterval));
  }
}

engine::Routine WBWaveSkill::Volley() {
  if (fireAtOnce) {
    UseWeapons();
  } else {
    // A copy, because drawn weapons are erased from it. As step grows while the list shrinks, 5
    // weapons give 3 shots: step 0 of 5, 1 of 4, 2 of 3, and then 3 is no longer below 2.
    std::vector<engine::Ref<Weapon>> waiting = Weapons;
    for (int step = 0; step < std::ssize(waiting); ++step) {
      const int index = randomWeapon ? RandomInt(0, static_cast<int>(waiting.size())) : step;
      waiting[index]->Shot();
      if (randomWeapon) waiting.erase(waiting.begin() + index);
      co_await Seconds(RandomFloat(minWeaponInterval, maxWeaponInterval));
    }
  }
  co_await Seconds(RandomFloat(minAttackInterval, maxAttackInterval));
}

engine::Routine WBGunSkill::IEAttack() {
  PlayTriggers();
  OnStartAttack.Raise();
  co_await Seconds(startDelay);
  co_await Waves();
  EndTurn();
}

void WorldBossDetectAttack::Fields(engine::FieldList& f) {
  WBWaveSkill::Fields(f);
  f("detectRange", detectRange)("timeCheck", timeCheck)("endDelay", endDelay);
  f("triggerAnimOnAttack", triggerAnimOnAttack)("animDelay", animDelay);
}

bool WorldBossDetectAttack::InConditon() const {
  return OwnerTarget() && (OwnerTarget()->transform.Position() - transform.Position()).Length() <= detectRange;
}

engine::Routine WorldBossDetectAttack::IEAttack() {
  // The range is tested only between attacks: once begun, all waves are fired even if the target
  // leaves.
  for (;;) {
    while (!InConditon()) co_await Seconds(timeCheck);
    OnStartAttack.Raise();
    co_await Seconds(startDelay);
    co_await Waves();
    OnAttackDone.Raise();
    co_await Seconds(endDelay);
  }
}

engine::Routine WorldBossDetectAttack::Volley() {
  if (triggerAnimOnAttack) {
    SetFirstTrigger();
    // Added to each volley, so three waves of three last 9 seconds longer with an animDelay of 1.
    co_await Seconds(animDelay);
  }
  co_await WBWaveSkill::Volley();
}

// --- In a stream

void WorldBossContinuosAttackSkill::Fields(engine::FieldList& f) {
  WBWeaponSkill::Fields(f);
  f("attackTime", attackTime)("minAttackInterval", minAttackInterval)("maxAttackInterval", maxAttackInterval);
  f("animActiveOnce", animActiveOnce)("endAttackTrigger", endAttackTrigger);
}

engine::Routine WorldBossContinuosAttackSkill::IEAttack() {
  if (animActiveOnce) PlayTriggers();
  OnStartAttack.Raise();
  co_await Seconds(startDelay);
  for (float elapsed = 0; elapsed < attackTime;) {
    // Drawn before the shot so that the same value is waited for and counted. The default 6
    // seconds at 0.5 give 12 volleys; with both intervals at 0 it would be about 300.
    const float pause = std::max(LEAST_PAUSE, RandomFloat(minAttackInterval, maxAttackInterval));
    if (!animActiveOnce) SetFirstTrigger();
    UseWeapons();
    co_await Seconds(pause);
    elapsed += pause;
  }
  if (animActiveOnce && Anim) Anim->Trigger(endAttackTrigger);
  EndTurn();
}

// --- At the end

void WorldBossCoolDownAttack::Fields(engine::FieldList& f) {
  WBWeaponSkill::Fields(f);
  f("fxGroup", fxGroup)("timeCheck", timeCheck);
}

float WorldBossCoolDownAttack::timePlay() {
  return static_cast<float>(WorldBossIngameController::Instance->TotalTimePlay()) - LAST_SECONDS;
}

void WorldBossCoolDownAttack::SetColor(float val) {
  const float pale = std::max(val, 0.0f);
  for (const auto& effect : fxGroup) effect->color = {1, pale, pale, 1};
}

engine::Routine WorldBossCoolDownAttack::IEAttack() {
  if (!WorldBossIngameController::Instance) co_return;  // no other battle has its clock
  // The share of white lost per second. With 112 seconds on the clock, 100 remain until the
  // announcement, so the step is 0.01 and the effects are half faded after 50. The other branch
  // avoids dividing by zero or less.
  const float step = timePlay() > 0 ? 1 / timePlay() : 1;
  for (float value = 1; timePlay() > 0;) {
    co_await Seconds(timeCheck);
    // The last wait may overshoot and take value below 0, which SetColor() cuts off.
    SetColor(value -= step * timeCheck);
  }
  OnStartAttack.Raise();
  PlayTriggers();
  co_await Seconds(startDelay);
  UseWeapons();
}

// --- All around

void WBRandomSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("weapon", weapon)("anim", anim)("startInterval", startInterval)("endInterval", endInterval);
  f("maxAnimPlaySpeed", maxAnimPlaySpeed)("timeMax", timeMax);
  f("randomSpeed", randomSpeed)("minSpeed", minSpeed)("maxSpeed", maxSpeed);
}

void WBRandomSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Only here is the pace reset: a Play() after Stop() goes on at the interval reached before.
  interval = startInterval;
  Arm(*weapon, stats, multiplier);
}

void WBRandomSkill::Fire() {
  // Angles below 180 are drawn a second time from the full circle, so about three shots in four
  // end up at 180 or more.
  const int drawn = RandomInt(0, 360);
  weapon->transform.SetAngle(static_cast<float>(drawn < 180 ? RandomInt(0, 360) : drawn));
  if (randomSpeed) weapon->bulletSpeed = RandomFloat(minSpeed, maxSpeed);
  weapon->Shot();
}

engine::Routine WBRandomSkill::IEAttack() {
  for (float sinceStep = 0;;) {
    Fire();
    co_await Seconds(interval);
    sinceStep += interval;
    // Counts waited time, so a step comes after a second or a little more: at 0.5 after two shots,
    // then at about 0.497 after three. By default each step takes off 0.49 / 180, and the last may
    // end slightly below endInterval.
    if (sinceStep >= 1 && interval > endInterval) {
      interval -= (startInterval - endInterval) / timeMax;
      sinceStep = 0;
    }
    // Grows per shot, not per second, so the animation speeds up faster as the shots do. By
    // default a shot adds 3 / 180, and 120 of them lead from speed 1 to 3.
    if (anim && anim->speed < maxAnimPlaySpeed) anim->speed += maxAnimPlaySpeed / timeMax;
  }
}

}  // namespace ZD
