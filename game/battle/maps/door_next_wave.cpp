#include "game/battle/maps/door_next_wave.h"

#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/messages.h"
#include "game/core/game_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DoorNextWave> registered;

void DoorNextWave::Fields(engine::FieldList& f) {
  f("Stats", Stats)("gateCollider", gateCollider)("onIcon", onIcon)("gateIcon", gateIcon);
  f("OnActiveDoor", OnActiveDoor)("OnPlayerEnter", OnPlayerEnter)("Target", Target);
  f("TargetEnterBox", TargetEnterBox)("PassBox", PassBox)("DamageBox", DamageBox)("DamageRate", DamageRate);
  f("hitAudioClip", hitAudioClip)("ActiveDoor", &DoorNextWave::ActiveDoor);
}

static bool IsGoalReached() {
  if (!MapCreator::Instance || !MapCreator::Instance->currentMap) return false;
  const auto& goals = MapCreator::Instance->currentMap->conditionals;
  return !goals.empty() && (!goals[0] || !goals[0]->IsAlive() || !goals[0]->object.IsActiveInScene());
}

void DoorNextWave::OnEnabled() {
  // Boss levels end with their boss, whatever the gate does.
  if (!GameplayMode::IsBossLevel()) Messages::Gameplay_Complete_Level.Listen(this, &DoorNextWave::ActiveDoor);
  if (IsGoalReached()) ActiveDoor();
}
void DoorNextWave::OnDisabled() {
  SetHurting(false);
  Messages::Gameplay_Complete_Level.Unlisten(this, &DoorNextWave::ActiveDoor);
}

void DoorNextWave::OnStarted() {
  if (!Target) Target = BattleTargets::Current().Vehicle;
  if (gateCollider && !activeDoor) gateCollider->SetEnabled(true);
  if (Stats) damage = Stats->Damage * GameMultiplier::GetInstance().Damage;
}

void DoorNextWave::ActiveDoor() {
  SetHurting(false);
  EModeGamePlay mode = GameManager::Instance ? GameManager::Instance->CurrentModeGameplay : EModeGamePlay::CAMPAIGN;
  if (mode == EModeGamePlay::CAMPAIGN || mode == EModeGamePlay::TUTORIAL) {
    if (gateCollider) gateCollider->SetEnabled(false);
    if (onIcon) onIcon->SetActive(false);
    if (gateIcon)
      for (engine::Object* child : gateIcon->Children())
        if (auto* particles = child->Get<engine::ParticleSystem>()) particles->Stop();
  }
  activeDoor = true;
  OnActiveDoor.Raise();
}

// Lower and left edges belong to a box, upper and right ones don't.
bool DoorNextWave::IsIn(const engine::Box& box) const {
  engine::Vec2 at = Target->transform.Position() - transform.Position();
  return at.x >= box.min.x && at.x < box.max.x && at.y >= box.min.y && at.y < box.max.y;
}

void DoorNextWave::OnFrame() {
  if (!Target) return;
  WatchEntering();
  if (!activeDoor) return Hurt();
  if (passed || !IsIn(PassBox)) return;
  passed = true;
  if (GameManager::Instance && GameManager::Instance->CurrentModeGameplay == EModeGamePlay::CAMPAIGN)
    GameplayManager::Instance->mode->CompleteZone();
}

void DoorNextWave::WatchEntering() {
  time += engine::DeltaTime();
  if (time <= 1) return;
  time = 0;
  bool wasIn = entered;
  entered = IsIn(TargetEnterBox);
  if (entered && !wasIn) OnPlayerEnter.Raise();
}

void DoorNextWave::Hurt() {
  damageTime += engine::DeltaTime();
  if (damageTime <= DamageRate) return;
  damageTime = 0;
  SetHurting(IsIn(DamageBox));
  if (targetTakenDamage) Target->TakeDamage(damage, true);
}

void DoorNextWave::SetHurting(bool on) {
  if (on && !targetTakenDamage) hitAudioSource.Play(hitAudioClip, true);
  if (!on) hitAudioSource.Stop();
  targetTakenDamage = on;
}

}  // namespace ZD
