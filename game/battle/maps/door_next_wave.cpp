/*
 * Runs a gate through two states. While it is closed, OnFrame looks at intervals whether the
 * target stands in the damage box and hurts it; once ActiveDoor has run, OnFrame waits for the
 * target in the pass box and calls Pass once. Subclasses decide through GivesWay and Pass what
 * opening and driving through mean. DoorNextWave opens on the level's message, or at once if the
 * goal is already down when it is enabled.
 */
#include "game/battle/maps/door_next_wave.h"

#include <algorithm>

#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/messages.h"
#include "game/core/game_manager.h"
#include "game/core/utils/geometry.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DoorNextWave> registered;
static const engine::Registered<DoorCompleteTutorial> registeredTutorial;

void LevelDoor::Fields(engine::FieldList& f) {
  f("Stats", Stats)("gateCollider", gateCollider)("onIcon", onIcon)("gateIcon", gateIcon);
  f("OnActiveDoor", OnActiveDoor)("OnPlayerEnter", OnPlayerEnter)("Target", Target);
  f("TargetEnterBox", TargetEnterBox)("PassBox", PassBox)("DamageBox", DamageBox)("DamageRate", DamageRate);
  f("hitAudioClip", hitAudioClip)("ActiveDoor", &LevelDoor::ActiveDoor);
}

void LevelDoor::OnStarted() {
  if (!Target) Target = BattleTargets::Current().Vehicle;
  // A gate may have been opened before it starts, as OnEnabled can do; its collider must then stay
  // off.
  if (gateCollider && !activeDoor) gateCollider->SetEnabled(true);
  // Without Stats the default damage of 5 stays, and the multiplier isn't applied to it.
  if (Stats) damage = Stats->Damage * GameMultiplier::GetInstance().Damage;
}

void LevelDoor::ActiveDoor() {
  // OnFrame no longer calls Hurt once the gate is open, so the sound has to be stopped here.
  SetHurting(false);
  // A gate that doesn't give way keeps its collider and its light, yet still counts as open and
  // raises the event.
  if (GivesWay()) {
    if (gateCollider) gateCollider->SetEnabled(false);
    if (onIcon) onIcon->SetActive(false);
    if (gateIcon)
      for (engine::Object* child : gateIcon->Children())
        if (auto* particles = child->Get<engine::ParticleSystem>()) particles->Stop();
  }
  activeDoor = true;
  OnActiveDoor.Raise();
}

// The boxes are relative to the gate: with the gate at (0, 50) and the target at (1, 52), the
// point tested is (1, 2). The gate's rotation plays no part.
bool LevelDoor::IsIn(const engine::Box& box) const {
  return Poly::ContainsPoint(box, Target->transform.Position() - transform.Position());
}

void LevelDoor::OnFrame() {
  if (!Target) return;
  WatchEntering();
  if (!activeDoor) return Hurt();
  if (passed || !IsIn(PassBox)) return;
  // Set before Pass, so that a target that stays in the box doesn't win again on the next frame.
  passed = true;
  Pass();
}

void LevelDoor::WatchEntering() {
  time += engine::DeltaTime();
  // The box is looked at about once a second. A target that comes and goes between two looks
  // raises nothing; one that leaves for a look and returns raises the event again.
  if (time <= 1) return;
  time = 0;
  bool wasIn = entered;
  entered = IsIn(TargetEnterBox);
  if (entered && !wasIn) OnPlayerEnter.Raise();
}

void LevelDoor::Hurt() {
  damageTime += engine::DeltaTime();
  if (damageTime <= DamageRate) return;
  damageTime = 0;
  SetHurting(IsIn(DamageBox));
  if (targetTakenDamage) Target->TakeDamage(damage, true);
}

void LevelDoor::SetHurting(bool on) {
  // The sound starts only when the hurting does; later looks that still find the target inside let
  // it run on.
  if (on && !targetTakenDamage) hitAudioSource.Play(hitAudioClip, true);
  if (!on) hitAudioSource.Stop();
  targetTakenDamage = on;
}

// --- At the end of a level

static EModeGamePlay Mode() {
  return GameManager::Instance ? GameManager::Instance->CurrentModeGameplay : EModeGamePlay::CAMPAIGN;
}

// A gate that is shown late has heard nothing of it. In a match only the first target counts.
static bool IsGoalReached() {
  if (!MapCreator::Instance || !MapCreator::Instance->currentMap) return false;
  const auto& goals = MapCreator::Instance->currentMap->conditionals;
  auto isDown = [](const auto& goal) { return !goal || !goal->IsAlive() || !goal->object.IsActiveInScene(); };
  // Without goals nothing has been reached. Leaving this out would open the gate at once, since
  // all_of is true for an empty list.
  if (goals.empty()) return false;
  return Mode() == EModeGamePlay::PVP ? isDown(goals[0]) : std::ranges::all_of(goals, isDown);
}

void DoorNextWave::OnEnabled() {
  // Boss levels end with their boss, whatever the gate does.
  if (Mode() != EModeGamePlay::CAMPAIGN || !GameplayMode::IsBossLevel())
    Messages::Gameplay_Complete_Level.Listen(this, &LevelDoor::ActiveDoor);
  if (IsGoalReached()) ActiveDoor();
}

void DoorNextWave::OnDisabled() {
  // The base stops the hurting sound, which an override without this call would leave playing.
  LevelDoor::OnDisabled();
  Messages::Gameplay_Complete_Level.Unlisten(this, &LevelDoor::ActiveDoor);
}

// In the other modes an open gate still blocks the way, and Pass does nothing.
bool DoorNextWave::GivesWay() const { return Mode() == EModeGamePlay::CAMPAIGN || Mode() == EModeGamePlay::TUTORIAL; }

void DoorNextWave::Pass() {
  if (GivesWay() && GameplayManager::Instance && GameplayManager::Instance->mode)
    GameplayManager::Instance->mode->CompleteZone();
}

void DoorCompleteTutorial::Pass() {
  engine::Store::Current().Set("pref_user_tutorial", 1);
  GameManager::Instance->OpenHomeUI();
}

}  // namespace ZD
