#include "game/vehicle/drones/drone_ship.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/map_manager.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/tables/equipment.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/units/substats/substats_helper.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_weapon.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

static const engine::Registered<DroneShip> registered;

static constexpr float ORBIT = 2;  // its distance from the vehicle

void DroneShip::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("weapons", weapons)("moveSpeed", moveSpeed)("minDistanceWithDrone", minDistanceWithDrone);
}

float DroneShip::RadiusRange() const { return owner ? owner->RangeAttack() : 0; }
DroneShip* DroneShip::Partner() const { return (isLeftOwner ? owner->droneShipRight : owner->droneShipLeft).Get(); }

void DroneShip::InitDroneShip(BaseTank& vehicle, bool isLeft, const EquipmentResource& item) {
  Init();
  owner = vehicle;
  isLeftOwner = isLeft;
  droneStats = {};
  bulletStats = {};
  const Data::BaseDrone& base = *Tables::databaseDrones->Find(item.BaseId);
  droneStats.AttackSpeed.SetValueCount(base.AttackSpeed);
  unitAttribute.Damage.SetValueCount(base.GetStatsValue(item.Level, item.Rarity));
  for (const auto& weapon : weapons) weapon->Init(base.BulletSpeed, *this);
  LoadSubStatsDrone(base.GetDataSubStats(item.Rarity));
}

void DroneShip::LoadSubStatsDrone(const std::vector<std::string>& texts) {
  const SubstatTarget target{*owner, owner->tankStats, owner->bulletStats, this, &droneStats, &bulletStats};
  for (const std::string& text : texts)
    if (!text.empty() && text != "None") SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), target);
  for (UnitAttribute* sum : {&unitAttribute.Damage, &droneStats.AttackSpeed}) {
    sum->SetValueCount(sum->Value());
    sum->SetValuePercent(0);
  }
}

void DroneShip::FlyIn(float seconds) {
  const engine::Vec2 vehicle = owner->transform.Position();
  transform.SetPosition({vehicle.x + ORBIT * Side(), Utils::ScreenBottomEdge() - 3});
  engine::MoveYTo(transform, vehicle.y, seconds).OnComplete({this, [this] { state = EAIState::Idle; }});
}

void DroneShip::OnFrame() {
  wait -= engine::DeltaTime();
  if (!owner || !MapManager::Instance || state == EAIState::None) return;
  state == EAIState::Attack ? Fight() : Circle();
}

// --- Beside the vehicle

void DroneShip::FlyTo(engine::Vec2 destination, float speed) {
  const engine::Vec2 place = transform.Position(), way = destination - place;
  const float step = speed * engine::DeltaTime();
  transform.SetPosition(way.Length() <= step ? destination : place + way.Normalized() * step);
}

void DroneShip::Circle() {
  const engine::Vec2 vehicle = owner->transform.Position(), aside = engine::Vec2(transform.Position()) - vehicle;
  const bool stands = owner->StateAnimation() == EAnimationState::Idle;
  if (stands || aside.Length() < RadiusRange()) {
    orbit -= Side() * engine::Degrees(moveSpeed * 0.25f * engine::DeltaTime());
    FlyTo(vehicle + engine::Direction(orbit) * ORBIT, stands && aside.Length() <= ORBIT ? moveSpeed / 2 : moveSpeed);
  } else {
    FlyTo(vehicle + engine::Vec2{ORBIT * Side(), 0}, moveSpeed);
  }
  Icon->transform.SetLocalAngle(stands ? (isLeftOwner ? orbit : orbit - 180) : owner->CurrentAngle());
  if (!MapManager::Instance->avaiableEnemyDrone.empty() && aside.Length() <= RadiusRange()) state = EAIState::Attack;
}

// --- Fighting

bool DroneShip::ChooseTarget() {
  const auto& all = MapManager::Instance->avaiableEnemyDrone;
  const bool keeps =
      targetUnit && targetUnit->IsAlive() && targetUnit->HitCollider2D && targetUnit->HitCollider2D->IsEnabled();
  if (!keeps) targetUnit = all.empty() ? engine::LifeRef<GameUnit>() : Utils::Random(all);
  return !all.empty() && targetUnit && MapManager::Instance->PositionInRange(targetUnit->HitCenter()) &&
         MapManager::Instance->PositionInRange(transform.Position());
}

void DroneShip::Fight() {
  if (GameplayManager::Instance->State() == GameState::Ready) return;
  if (!ChooseTarget()) {
    targetUnit = nullptr;
    state = EAIState::Idle;
    orbit = engine::AngleOf(transform.Position() - owner->transform.Position());
    return;
  }
  const engine::Vec2 place = transform.Position(), target = targetUnit->transform.Position();
  const DroneShip* partner = Partner();
  const engine::Vec2 other = partner ? engine::Vec2(partner->transform.Position()) : engine::Vec2();
  if ((target - place).Length() > RadiusRange())
    FlyTo(target + targetUnit->transform.Right() * Side(), moveSpeed);
  else if (partner && (other - place).Length() <= minDistanceWithDrone)
    FlyTo(other + engine::Vec2{1, 1} * (minDistanceWithDrone * Side()), moveSpeed);
  else
    Attack(*targetUnit);
}

void DroneShip::Attack(GameUnit& target) {
  if (wait > 0) return;
  wait = 1 / droneStats.AttackSpeed.Value();
  const float angle = engine::AngleOf(target.HitCenter() - transform.Position()) - 90;
  Icon->transform.SetLocalAngle(angle);
  for (const auto& weapon : weapons) {
    weapon->Angle = angle;
    weapon->Shot();
  }
}

}  // namespace ZD
