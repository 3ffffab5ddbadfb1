#include "game/battle_ui/hud/ui_radar.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rescue/airport.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/hud/indicator_element.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

static const engine::Registered<UIRadar> registered;

void Radar::Fields(engine::FieldList& f) {
  f("canvasRadar", canvasRadar)("indicatorHolder", indicatorHolder)("prfIndicator", prfIndicator);
  f("offsetScreen", offsetScreen);
}

void Radar::ShowRadar(bool isShow, float duration) {
  engine::KillTweens(*canvasRadar);
  FadeTo(*canvasRadar, isShow ? 1 : 0, duration);
}

IndicatorElement& Radar::AddIndicator() {
  IndicatorElement& made = Utils::Spawn(*prfIndicator, transform.Position(), 0, indicatorHolder.Get());
  made.transform.SetScale(1);
  lstIndicator.emplace_back(made);
  return made;
}

void Radar::HiddenIndicator() {
  for (const auto& indicator : std::exchange(lstIndicator, {}))
    if (indicator) Utils::Despawn(indicator->object);
}

void UIRadar::Fields(engine::FieldList& f) {
  Radar::Fields(f);
  f("sprBoss", sprBoss)("sprElectricStation", sprElectricStation)("sprHelicopter", sprHelicopter);
}

void UIRadar::Init(float initTime) {
  isInitDone = true;
  ShowRadar(true, initTime);
  if (GateWarning::Instance) GateWarning::Instance->OnClose.Add(this, [this] { ShowRadar(false, 0); });
  ShowIndicators();
}

void UIRadar::ShowIndicators() {
  HiddenIndicator();
  for (const auto& unit : MapCreator::Instance->currentMap->conditionals)
    if (unit)
      AddIndicator().SetTargetTracking(*unit, unit->unitType == EEnemyType::Boss ? sprBoss : sprElectricStation,
                                       offsetScreen);
}

void UIRadar::OnFrame() {
  const auto& rewards = BattleRewards_Campaign::Instance;
  if (std::exchange(aboard, rewards ? rewards->TotalPrisioner() : 0) != aboard) ShowWayToHelicopter();
}

void UIRadar::ShowWayToHelicopter() {
  if (wayToHelicopter) Utils::Despawn(wayToHelicopter->object);
  std::vector<Airport*> pads;  // also those that the map doesn't show yet
  for (const engine::Object* root : engine::World::Current().Roots()) root->Collect(pads, true);
  const auto& vehicle = BattleTargets::Current().Vehicle;
  if (aboard == 0 || pads.empty() || !vehicle) return;
  const auto distance = [&](const Airport* pad) {
    return (engine::Vec2(pad->transform.Position()) - engine::Vec2(vehicle->transform.Position())).Length();
  };
  wayToHelicopter = AddIndicator();
  wayToHelicopter->SetTargetTracking((*std::ranges::min_element(pads, {}, distance))->object, sprHelicopter,
                                     offsetScreen);
}

}  // namespace ZD
