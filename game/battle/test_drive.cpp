/*
 * Sets up a battle around one vehicle and then plays a list of joystick pushes. OnCreated adds the
 * services and runs Drive, which makes sure there is a player, equips him, loads the vehicle and
 * sets the game running. After that Drive goes through way round after round, sending touch
 * messages as a thumb would, until way is empty.
 */
#include "game/battle/test_drive.h"

#include "engine/render/camera_follow.h"
#include "game/battle/skills/skill_service.h"
#include "game/core/pool/object_pooler.h"
#include "game/profile/player.h"
#include "game/vehicle/map_manager.h"
#include "game/vehicle/move_control.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<TestDrive> registered;

void TestDrive::OnCreated() {
  BecomeInstance();
  object.Add<ObjectPooler>();
  object.Add<MapManager>();
  object.Add<SkillService>();
  Run(Drive());
}

void TestDrive::Equip() {
  Player& player = *Player::Instance;
  player.AddTank(vehicle);
  player.SelectTank(vehicle);
  if (!gun.empty()) Wear(gun);
  for (const std::string& drone : drones) Wear(drone);
}

void TestDrive::Wear(const std::string& id) {
  const auto item = EquipmentResource::GetEquipment(id, ERarity::Common);
  Player::Instance->ReceiveEquipment(item);
  Player::Instance->EquipEquipment(item);
}

// The camera goes along, and the targets outlast the show.
void TestDrive::SetTheScene() {
  for (GameUnit* unit : object.world.FindAll<GameUnit>()) {
    if (unit == &Tank() || !targetsLast) continue;
    unit->SetHP(1e6f);
    unit->SetCurrentHp(1e6f);
  }
  if (auto* follow = object.GetInChildren<engine::CameraFollow>()) follow->target = Tank().object;
}

engine::Routine TestDrive::Drive() {
  // Equip and Wear dereference Player::Instance, so one must exist before they run.
  if (!Player::Instance) object.world.Create("Player").Add<Player>();
  if (!Player::Instance->IsInitialzed()) Player::Instance->InitData();
  Equip();
  // Tank() dereferences the current vehicle, so the calls on it come after LoadTank.
  LoadTank(*BaseTank::Instantiate(vehicle));
  Tank().SetUpMapWater(onWater);
  Tank().ActiveEffectVetXe(!onWater);
  Tank().Init();
  for (const std::string& text : substats)
    SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), {Tank(), Tank().tankStats, Tank().bulletStats});
  SetState(GameState::Running);
  Tank().StartDroneShip(1);
  if (!way.empty()) SetTheScene();
  while (!way.empty())
    for (const Push& push : std::vector(way)) {
      // A push of length 0 sends nothing and is a plain pause: length 100 for 2 seconds, then 0
      // for 1, holds the stick for two seconds and lets go for one.
      if (push.length > 0) {
        Messages::On_JoyTouchStart.Send({});
        Messages::On_JoyTouching.Send(JoyData::Towards(push.angle, push.length));
      }
      co_await engine::Seconds(push.seconds);
      if (push.length > 0) Messages::On_JoyTouchEnd.Send({});
    }
}

}  // namespace ZD
