#include "game/modes/escort/payload.h"

#include <cmath>

#include "engine/anim/skeleton.h"
#include "engine/core/layers.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/effects/base_effect.h"
#include "game/enemy/hits/update_hp_bar.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/escort/payload_ambush.h"
#include "game/modes/escort/payload_ui.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<Payload> registered;

enum Track { BODY, WHEELS, HIT };

void Payload::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("anim", anim).Required("hpBar", hpBar).Required("psVetXe", psVetXe).Required("psExplosion", psExplosion);
  f.Required("animGunObject", animGunObject).Required("ambush", ambush)("timer", timer);
}

void Payload::OnStarted() {
  const DataRewardsModeEscort& table = *Tables::dataRewardsModeEscort;
  MoveSpeed = table.moveSpeed;
  RotateSpeed = table.rotateSpeed;
  StopRange = table.stopRange;
  MoveRange = table.moveRange;
  MaxSpeedRange = table.maxSpeedRange;
  MaxStopRange = table.maxStopRange;
  Slow = table.slow;
  SlowTime = table.slowTime;

  Init();
  SetHP(table.baseHP);
  SetCurrentHp(table.baseHP);
  Target = object;
  BattleTargets::Current().Payload = this;
  anim->SetSkin("xe100");
  anim->Completed.Add(this, [this](int track, const std::string&) { OnClipEnd(track); });
  psVetXe->Stop();
  PayloadUI::Init(HP());
  PayloadUI::UpdateTime(static_cast<int>(std::ceil(ModeEscortController::GetTimeBattle())));
}

// --- The clock

void Payload::OnStep() {
  object.Need<engine::Body>().velocity = {};  // or a shove would stay with it
  if (!GameplayManager::IsRunning() || !IsAlive()) return;
  if (!hasClock && (timer -= engine::DeltaTime()) <= 0) StartClock();
  timers.Update(engine::DeltaTime());
}

void Payload::StartClock() {
  hasClock = true;
  timers.Set(
      TIME_OUT, ModeEscortController::GetTimeBattle(),
      [this] { GameplayManager::Instance->EscortEnd(false, CurrentHp(), 1); },
      [](float remaining, float) { PayloadUI::UpdateTime(static_cast<int>(remaining)); });
}

// --- Driving

void Payload::OnFrame() {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  if (!hasClock || !IsAlive() || engine::DeltaTime() <= 0) return;
  if (!vehicle || !vehicle->IsAlive() || !(GameplayManager::IsRunning() || isEndRoad))
    return Animate(EStateAnimation::Idle);
  ambush->HoldsTruck() ? Animate(EStateAnimation::Idle) : Follow(vehicle->transform.Position());
  ambush->Watch(vehicle->transform.Position());
}

void Payload::Follow(const engine::Vec3& vehicle) {
  const engine::Vec2 way = vehicle - transform.Position();
  const float distance = way.Length();
  isMoving = distance >= (isMoving ? StopRange : MoveRange) && distance <= MaxStopRange;
  if (!isMoving) return Animate(EStateAnimation::Idle);

  const float off = TurnAwayFrom(vehicle);
  if (off > 95) Animate(EStateAnimation::MoveBack);
  if (off < 85) Animate(EStateAnimation::MoveFront);
  const float pace = MoveSpeed * ScaleSpeed * std::min(distance / MaxSpeedRange, 1.0f) * (off > 95 ? -0.5f : 1);
  transform.SetPosition(transform.Position() + engine::Vec3(way.Normalized() * pace * engine::DeltaTime()));
}

float Payload::TurnAwayFrom(const engine::Vec3& vehicle) {
  const float off = std::remainder(engine::AngleOf(transform.Position() - vehicle) - transform.Angle(), 360.0f);
  const float most = RotateSpeed * 60 * engine::DeltaTime();
  transform.SetAngle(transform.Angle() + std::clamp(off, -most, most));
  return std::abs(off);
}

// No parcel or crate holds it up.
void Payload::OnHit(const engine::Contact& contact) {
  if (contact.other.object.Layer() != engine::LayerNumber(Constant::LAYER_HITABLE)) return;
  if (GameUnit* thing = GameUnit::Of(contact.other); thing && thing->IsAlive()) thing->TakeDamage(thing->CurrentHp());
}

void Payload::Animate(EStateAnimation state) {
  using enum EStateAnimation;
  if (stateAnimation == Die || std::exchange(stateAnimation, state) == state) return;
  if (state == MoveFront || state == MoveBack) {
    anim->Play(state == MoveFront ? "Move_front" : "Move_back", true, WHEELS);
    return psVetXe->Play();
  }
  anim->Stop(WHEELS);
  anim->Play(state == Die ? "dead" : "IDLE", true, BODY);
  psVetXe->Stop();
}

// --- Hits

void Payload::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  if (!GameplayManager::IsRunning() || TimeRemain() <= 0) return;
  GameUnit::TakeDamage(value, false);
  ScaleSpeed = Slow;
  timers.Set(RESTORE_SPEED, SlowTime, [this] { ScaleSpeed = 1; });
  ShowHp();
  if (IsAlive()) anim->Play("Trung dan", false, HIT);
}

void Payload::OnClipEnd(int track) {
  if (track == HIT) anim->Stop(HIT);
}

void Payload::AddCurrentHp(float hp) {
  SetCurrentHp(hp);
  ShowHp();
}

void Payload::SetBaseHp(float baseHp) {
  SetHP(baseHp);
  PayloadUI::Init(HP());
  AddCurrentHp(baseHp);
}

void Payload::ShowHp() {
  hpBar->OnHpChangedHandler(CurrentHp(), HP());
  PayloadUI::UpdateHP(CurrentHp());
  anim->SetSkin(CurrentHp() < HP() / 2 ? "xe50" : "xe100");
}

void Payload::Die() {
  GameUnit::Die();
  Animate(EStateAnimation::Die);
  animGunObject->SetActive(false);
  Utils::Spawn(*psExplosion, transform.Position()).Play(transform.Position());
  GameplayManager::Instance->EscortEnd(false, CurrentHp(), 3);
}

}  // namespace ZD
