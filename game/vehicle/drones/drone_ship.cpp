/*
 * Keeps a drone's own strength and attack speed, changes them by equipment texts and skills, and
 * fires its guns. Setting up fills the numbers from the tables, applies the texts and then fixes
 * the sums as the base for the battle. FlyIn brings the drone to its vehicle and only then starts
 * its DroneAI, which in turn calls Attack and asks here for room beside the other drone.
 */
#include "game/vehicle/drones/drone_ship.h"

#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/utils/screen_edges.h"
#include "game/data/items/enums.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/skills.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_weapon.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<DroneShip> registered;
static const engine::Registered<DroneShipRange> registeredRange;

void DroneShip::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("dronesAI", dronesAI).Required("shipRange", shipRange);
  f("weapons", weapons)("minDistanceWithDrone", minDistanceWithDrone);
}

void DroneShip::OnDisabled() {
  GameUnit::OnDisabled();
  // The time of the next shot belongs to the use that is ending; a drone enabled again may shoot
  // at once.
  nextShot = 0;
}

BaseTank& DroneShip::Owner() const { return *owner; }
// Without an owner the range is zero, so it can be asked for before InitDroneShip.
float DroneShip::RadiusRange() const { return owner ? owner->RangeAttack() : 0; }

// --- Its numbers

void DroneShip::InitDroneShip(BaseTank& vehicle, bool isLeft, const EquipmentResource& item) {
  Init();
  owner = vehicle;
  isLeftOwner = isLeft;
  // The stats are emptied first, so that setting up the same drone again doesn't pile new numbers
  // on old ones.
  droneStats = {};
  bulletStats = {};
  listSubstatsAfterInit.clear();
  const Data::BaseDrone& base = *Tables::databaseDrones->Find(item.BaseId);
  droneStats.AttackSpeed.UpdateValueCount(base.AttackSpeed);
  for (const auto& weapon : weapons) {
    // The owner has to be set by now: a rocket gun asks for the range in Init, and a saw gun
    // changes the vehicle's stats in UpdateStatsWeapon.
    weapon->Init(base.BulletSpeed, *this);
    weapon->UpdateStatsWeapon(base.dataDrones);
  }
  unitAttribute.Damage.SetValueCount(base.GetStatsValue(item.Level, item.Rarity));
  shipRange->SetRadius(base.AttackRange);
}

void DroneShip::ApplySubstat(const std::string& text) {
  const SubstatTarget target{*owner, owner->tankStats, owner->bulletStats, this, &droneStats, &bulletStats};
  SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), target);
}

void DroneShip::LoadSubStatsDrone(const std::vector<std::string>& texts) {
  for (const std::string& text : texts) {
    if (text.empty() || text == "None") continue;
    // Skills for the player are put aside until LoadSubstatsAfterInit; the rest take effect here,
    // in the order given.
    const bool isLate = text.find("{Type:PLAYER_ADD_SKILL}") != std::string::npos;
    isLate ? listSubstatsAfterInit.push_back(text) : ApplySubstat(text);
  }
}

void DroneShip::LoadSubstatsAfterInit() {
  for (UnitAttribute* sum : {&unitAttribute.Damage, &droneStats.AttackSpeed}) {
    // Percentages so far are folded into the count: 100 with 20% becomes 120 with 0%, and a later
    // 10% then gives 132, not 130. The count must be set first, since Value still needs the old
    // percentage.
    sum->SetValueCount(sum->Value());
    sum->SetValuePercent(0);
  }
  for (const std::string& text : listSubstatsAfterInit) owner->ExcuteSubStats(text);  // they need its gun
}

void DroneShip::AddSkill(IDSkill skill) {
  const Helper::SubStats record = Tables::dataSkills->GetSkillInfo(skill).GetDictionaryStats();
  auto share = [&](const char* key) { return SubstatsHelper::Share(record, key); };
  if (skill == IDSkill::Multishot) {
    for (const auto& weapon : weapons) weapon->UpdateBulletMultishot(1);
    // Reductions add up and don't multiply: losses of 0.25 and 0.2 leave 0.55 of the base, not
    // 0.6.
    droneStats.AttackSpeed.UpdateValuePercent(-share("ReduceAttackSpeed"));
    unitAttribute.Damage.UpdateValuePercent(-share("ReduceDamage"));
  } else if (skill == IDSkill::Front_Canon) {
    for (const auto& weapon : weapons) weapon->UpdateBulletFrontBullet(1);
    unitAttribute.Damage.UpdateValuePercent(-share("ReduceDamage"));
  } else if (skill == IDSkill::Diagonal_Canon) {
    for (const auto& weapon : weapons) {
      weapon->SetReduceDamage_Diagonal(share("ReduceDamageLeft"), share("ReduceDamageRight"));
      weapon->UpdateBulletDiagonalBullet(1);
    }
  } else if (skill == IDSkill::Drone_Terrorist) {
    // These are set and not added, so a second copy of the skill changes nothing.
    bulletStats.stats_terrorist.percentExcute = share("PercentRate");
    bulletStats.stats_terrorist.damageAffect = share("PercentDamage");
  }
}

// ApplySubstat passes the drone itself as the target, so a text with this type comes back to the
// drone that read it. A target without a drone is passed over.
static const SubstatEffect substat({"DRONE_ADD_SKILL"}, [](const Helper::SubStats& r, const SubstatTarget& t) {
  if (auto* drone = dynamic_cast<DroneShip*>(t.drone)) drone->AddSkill(Utils::ToEnum<IDSkill>(r.At("IdSkill")));
});

// --- In the battle

void DroneShip::FlyIn(float seconds) {
  const Vec2 vehicle = owner->transform.Position();
  // Beside a vehicle at x = 10 the left drone starts at 8 and the right one at 12.
  transform.SetPosition({vehicle.x + GetMinDistance() * Side(), Utils::ScreenBottomEdge() - 3});
  // Until the flight ends there is no AI state, so nothing else moves the drone meanwhile. The
  // height is the vehicle's at the start of the flight.
  engine::MoveYTo(transform, vehicle.y, seconds).OnComplete({this, [this] { InitState(EAIState::Idle); }});
}

void DroneShip::InitState(EAIState state) {
  dronesAI->Init(*this);
  dronesAI->SetState(state);
}

void DroneShip::Attack(GameUnit* target) {
  // At an attack speed of 2 a shot is let through every 0.5 s. A call that comes too soon leaves
  // the aim alone as well.
  if (engine::GameTime() < nextShot) return;
  nextShot = engine::GameTime() + TimeInverval();
  // An angle of zero points up: a target straight above is at 90 degrees, and 90 - 90 = 0.
  if (target) Angle = engine::AngleOf(target->HitCenter() - Vec2(transform.Position())) - 90;
  Icon->transform.SetLocalAngle(Angle);
  for (const auto& weapon : weapons) {
    weapon->Angle = Angle;
    weapon->Shot();
  }
}

const DroneShip* DroneShip::Partner() const {
  return (isLeftOwner ? owner->droneShipRight : owner->droneShipLeft).Get();
}

bool DroneShip::DuplicatePositionWithDrone() const {
  const DroneShip* partner = Partner();
  // A drone that flies alone has no partner and is never crowded.
  return partner && (partner->transform.Position() - transform.Position()).Length() <= minDistanceWithDrone;
}

Vec2 DroneShip::SetPositionWithDrone() const {
  if (!DuplicatePositionWithDrone()) return transform.Position();
  // With a distance of 0.5 the left drone makes for (-0.5, -0.5) from its partner and the right
  // one for (0.5, 0.5). That is about 0.71 away, enough to end the crowding.
  return Vec2(Partner()->transform.Position()) + Vec2{1, 1} * (minDistanceWithDrone * Side());
}

}  // namespace ZD
