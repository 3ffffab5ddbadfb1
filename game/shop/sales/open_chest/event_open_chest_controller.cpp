/*
 * Draws the event chests' pieces and keeps the two counters behind their promises, with the
 * player's picks beside them. GetRandomRewards reads both counters, advances them for each opening
 * and saves them after the last, which raises OnChangeData for the shelf. The caller takes the
 * payment and checks that the event is open, for nothing here does.
 */
#include "game/shop/sales/open_chest/event_open_chest_controller.h"

#include "engine/time/random.h"
#include "game/core/clock/timed_controllers.h"
#include "game/data/rewards/chest_rolls.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"

namespace ZD {

using Controller = EventOpenChestController;

static const Saved<int> SINCE_EPIC("count_open_ev_chest_10"), SINCE_PERFECT("count_open_ev_chest_50");
static const Saved<int> PICK("index_reward_ev_chest", -1);

static const Timed<EventOpenChestController> registered;

// This default is active, so LoadData goes on to the season and the clock even without a server
// entry. Its window lasts 3600 seconds.
Controller::EventOpenChestController()
    : BaseTimerEvent("Config_Event_Open_Chest", "season_ev_chest",
                     R"({"IsActive":1,"Season":1,"Version":0,"TimeStart":1664329671,"TimeEnd":1664333271})") {}

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::ResetEvent() {
  SetCountOpenChest10(0);
  SetCountOpenChest50(0);
  for (int slot = 0; slot < MaxSlotSelect; ++slot) SetIdRewardSelected(slot, -1);
}

int Controller::GetCountOpenChest10() { return SINCE_EPIC.Get(); }
int Controller::GetCountOpenChest50() { return SINCE_PERFECT.Get(); }

void Controller::SetCountOpenChest10(int count) {
  SINCE_EPIC.Set(count);
  OnChangeData.Raise();
}

void Controller::SetCountOpenChest50(int count) {
  SINCE_PERFECT.Set(count);
  OnChangeData.Raise();
}

int Controller::GetIdRewardSelected(int slot) { return PICK.Of(slot).Get(); }
void Controller::SetIdRewardSelected(int slot, int id) { PICK.Of(slot).Set(id); }

// Picks are saved as positions in the equipment pack's list, so reordering that list changes what
// they mean. A position outside it counts as no pick.
std::shared_ptr<BasePackage> Controller::GetRewardSelected(int slot) {
  const PackageList choices = EquipmentPackController::GetListReward();
  const int id = GetIdRewardSelected(slot);
  return id >= 0 && id < std::ssize(choices) ? choices[id] : nullptr;
}

std::vector<std::shared_ptr<EquipmentResource>> Controller::GetRandomRewards(EShopChest chest) {
  const int count = chest == EShopChest::Event_Chest ? 1 : chest == EShopChest::Event_Chest_Combo_10 ? 10 : 0;
  if (count == 0) return {};
  int sinceEpic = GetCountOpenChest10(), sincePerfect = GetCountOpenChest50();
  std::vector<std::shared_ptr<EquipmentResource>> pieces;
  for (int i = 0; i < count; ++i) {
    // At a count of 49 the next opening makes 50: it gives the perfect epic piece and sets both
    // counters to 0, since it also keeps the promise of an epic one.
    if (++sincePerfect >= MaxOpenChest50) {
      sinceEpic = sincePerfect = 0;
      pieces.push_back(RandomPerfectEpic());
      continue;
    }
    Helper::ChestRoll roll = Helper::RandomGoldenChest();
    // A count of 9 becomes 10 and raises the rarity to Epic, while the rolled kind stays. A lucky
    // epic restarts the count as well.
    if (++sinceEpic >= MaxOpenChest10) roll.rarity = ERarity::Epic;
    if (roll.rarity == ERarity::Epic) sinceEpic = 0;
    pieces.push_back(Helper::GetEquipment_OpenChest(roll.kind, roll.rarity));
  }
  SetCountOpenChest50(sincePerfect);
  SetCountOpenChest10(sinceEpic);
  // Pieces that could not be found are dropped after being counted, so the result may be shorter
  // than the number of openings.
  std::erase(pieces, nullptr);
  return pieces;
}

// Empty slots are drawn too.
std::shared_ptr<EquipmentResource> Controller::RandomPerfectEpic() {
  const auto picked = GetRewardSelected(engine::RandomInt(0, MaxSlotSelect));
  // The cast gives null both for an empty slot and for a pick that is not equipment; then a random
  // golden chest's kind is used.
  if (const auto* piece = dynamic_cast<const EquipmentPacakge*>(picked.get()))
    return EquipmentResource::GetEquipment(piece->baseEquipment, ERarity::PerfectEpic);
  return Helper::GetEquipment_OpenChest(Helper::RandomGoldenChest().kind, ERarity::PerfectEpic);
}

}  // namespace ZD
