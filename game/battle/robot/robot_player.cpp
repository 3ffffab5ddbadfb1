/*
 * Drives a vehicle through battles by sending the joystick's messages. Play answers an open offer
 * first, since that lets a stopped battle go on, and lifts the thumb while no battle runs.
 * Otherwise it pushes the direction of the latest thought in each frame. A thought takes a wish
 * from the route and lets dodging bend it away from harm. As the time without progress grows, the
 * robot first minds lasting threats less, then backs out, and at last counts as stuck.
 */
#include "game/battle/robot/robot_player.h"

#include <cmath>

#include "engine/physics/collider.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/input_controller.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/robot/robot_dodging.h"
#include "game/battle/robot/robot_route.h"
#include "game/battle_ui/skills/ui_ads_skill_campaign.h"
#include "game/captains/battle/active_skill_captain.h"
#include "game/captains/battle/ui_active_skill_battle.h"
#include "game/core/utils/screen_edges.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/move_control.h"

namespace ZD {

using engine::Vec2;

// At 60 frames a second, that is a thought each 0.15 seconds.
static constexpr int FRAMES_A_THOUGHT = 9;
static constexpr size_t CROWD = 5;
static constexpr double DARING = 20, WEDGED = 40, GIVING_UP = 90;  // seconds without progress

RobotPlayer::RobotPlayer() : dodging(std::make_unique<RobotDodging>()) {}
// Defined here because the header only declares the route and the dodging, and deleting them needs
// the whole types.
RobotPlayer::~RobotPlayer() = default;

// A post box stops the battle until its offer is answered. The robot watches no video.
static void TakeFreeSkill(UIAdsSkillCampaign& offer) {
  for (const auto& slot : offer.skillSlots)
    if (slot->skill) return slot->SelectSkill();
  offer.Hide();
}

// The few uses of a battle are for crowds and bosses.
static void CallCaptain(const std::vector<GameUnit*>& foes) {
  const auto isBoss = [](const GameUnit* foe) { return foe->unitType == EEnemyType::Boss; };
  if (UIActiveSkillBattle::Instance && (foes.size() >= CROWD || std::ranges::any_of(foes, isBoss)))
    UIActiveSkillBattle::Instance->activeSkillCaptain->SelectSkill();
}

void RobotPlayer::Play() {
  if (auto* offer = FindOpen<UIAdsSkillCampaign>()) TakeFreeSkill(*offer);
  if (!GameplayManager::IsRunning()) return LetGo();
  if (frames++ % FRAMES_A_THOUGHT == 0) thumb = Think(*GameplayManager::Instance->CurrenTank());
  Push(thumb);
}

bool RobotPlayer::IsStuck() const { return route && route->SecondsWithoutProgress() > GIVING_UP; }

Vec2 RobotPlayer::Think(const BaseTank& tank) {
  const RobotDodging::Vehicle vehicle{tank.transform.Position(), BodyOf(tank).rim, tank.MoveSpeed()};
  Map& map = *MapCreator::Instance->currentMap;
  // A route belongs to one map, with its grid and its clock of progress, so another map needs a
  // new one.
  if (!route || !route->IsOn(&map)) route = std::make_unique<RobotRoute>(map, vehicle.radius);

  const engine::Box screen = Utils::ScreenBox();
  const std::vector<GameUnit*> foes = FoesIn(screen);
  std::vector<Threat> threats = ThreatsIn(screen);
  for (const GameUnit* foe : foes)
    if (foe->unitType != EEnemyType::Building) threats.push_back(BodyOf(*foe));
  // Watch chooses what Steer minds, so it comes first. It goes by the progress of the last
  // thought, as Wish notes the new one.
  dodging->Watch(threats, vehicle.place, route->SecondsWithoutProgress() > DARING);

  const Vec2 wish = route->Wish(vehicle.place, tank.RangeAttack(), foes);
  CallCaptain(foes);
  if (const double still = route->SecondsWithoutProgress(); still > WEDGED) {
    // It backs out, and tries again from there: two seconds of six, each time another way.
    constexpr double AWAY = 2, ROUND = 6;
    // After 42 seconds it backs out at 7 * 130 = 910 degrees, which is 190, and after 48 at 320.
    constexpr float TURN = 130;
    if (std::fmod(still, ROUND) < AWAY) return engine::Direction(TURN * static_cast<float>(std::floor(still / ROUND)));
  }
  return dodging->Steer(vehicle, wish, route->Ground());
}

void RobotPlayer::Push(Vec2 direction) {
  const bool touches = direction != Vec2{};
  // A finger that leaves the joystick lifts the robot's thumb too.
  const bool isDown = isTouching && InputController::Instance && InputController::Instance->IsMoving();
  // A start is sent again whenever the joystick is no longer held, even if the robot never let go.
  if (touches && !isDown) Messages::On_JoyTouchStart.Send({});
  if (touches) Messages::On_JoyTouching.Send(JoyData::Towards(90 - engine::AngleOf(direction), 100));
  if (!touches && isTouching) Messages::On_JoyTouchEnd.Send({});
  isTouching = touches;
}

}  // namespace ZD
