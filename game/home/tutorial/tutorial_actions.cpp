/*
 * Decides when each guided step may run, and passes its control and hint on to be shown. IsActive
 * lets a step through when it isn't done, the steps before it are, and its own CanBeDone agrees,
 * so at most one step is active at a time. Run calls back into the controller's ActiveUITutorial.
 * Init must come before IsActive and Run, since both use the controller that it stores.
 */
#include "game/home/tutorial/tutorial_actions.h"

#include <algorithm>

#include "game/data/tables/data_zone.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/profile/player.h"

namespace ZD {

void BaseActionTutorial::Init(TutorialController& owner) {
  controller = &owner;
  // Clearing isPostponed is what brings a postponed step back: ReloadTutorials calls Init on each
  // action.
  isShow = isPostponed = false;
}

bool BaseActionTutorial::IsActive() const {
  if (isPostponed || controller->IsDoneAllTutorials || controller->IsDoneStep(Step)) return false;
  // UPGRADE_TANK has the value 3, so steps 0, 1 and 2 must be done first. A step that can't be
  // done yet holds back the ones after it.
  for (int earlier = 0; earlier < static_cast<int>(Step); ++earlier)
    if (!controller->IsDoneStep(static_cast<TutStep>(earlier))) return false;
  return CanBeDone();
}

void BaseActionTutorial::Run(engine::Transform& target) {
  controller->ActiveUITutorial(target, isShow ? nullptr : hintKey);  // said once, at the first of its controls
  isShow = true;
}

namespace {

Player& Profile() { return *Player::Instance; }

struct SelectMapLevel1Action : BaseActionTutorial {
  SelectMapLevel1Action() : BaseActionTutorial(TutStep::SELECTMAP_LEVEL_1, "guide_first_level") {}
  bool IsLearned() const override {
    return Tables::zone->GetWaveCountTotal(Profile().MaxUnlockedZone, Profile().MaxUnlockedLevel + 1) > 1;
  }
};

struct EquipEquipmentAction : BaseActionTutorial {
  EquipEquipmentAction() : BaseActionTutorial(TutStep::EQUIP_EQUIPMENT, "guide_equip") {}
  bool CanBeDone() const override { return !Profile().equipmentInventory.GetListEquipments().empty(); }
  bool IsLearned() const override {
    constexpr int SLOTS_UP_TO_DRONES = 6;
    // Slots 0 to 5, the last two being the drones'. One slot that refuses a piece is enough to
    // count as learned.
    for (int slot = 0; slot < SLOTS_UP_TO_DRONES; ++slot)
      if (!Profile().CanEquipEquipment(slot)) return true;
    return false;
  }
};

struct UpgradeTalentAction : BaseActionTutorial {
  UpgradeTalentAction() : BaseActionTutorial(TutStep::UPGRADE_TALENT, "guide_talent") {}
  bool CanBeDone() const override { return TalentUpgrade::IsWaiting(); }
  bool IsLearned() const override { return Profile().talents.TotalTimesUpgrade() > 0; }
};

struct UpgradeTankAction : BaseActionTutorial {
  UpgradeTankAction() : BaseActionTutorial(TutStep::UPGRADE_TANK, "guide_vehicle") {}
  bool CanBeDone() const override {
    const auto tank = Profile().GetCurrentTank();
    // Asks about the next level: a tank at level 1 needs to be able to reach level 2.
    return tank->CanUpgradeLevel(tank->Level() + 1);
  }
  bool IsLearned() const override { return Profile().GetCurrentTank()->Level() > 1; }
};

// IsLearned stays false here, so CheckDoneStep doesn't mark this step by itself.
struct FuseEquimentAction : BaseActionTutorial {
  FuseEquimentAction() : BaseActionTutorial(TutStep::FUSE_EQUIPMENT, "guide_fuse") {}
  // Not while it would take off what is worn: the vehicle would be weaker for it.
  bool CanBeDone() const override {
    return std::ranges::any_of(Profile().equipmentInventory.GetListEquipments(),
                               [](const auto& item) { return Profile().HasSpares(*item); });
  }
};

}  // namespace

// ActionOf uses the step's value as an index into this list, so the order must match TutStep:
// UPGRADE_TANK is 3 and stands fourth.
std::vector<std::unique_ptr<BaseActionTutorial>> MakeTutorialActions() {
  std::vector<std::unique_ptr<BaseActionTutorial>> actions;
  actions.push_back(std::make_unique<SelectMapLevel1Action>());
  actions.push_back(std::make_unique<EquipEquipmentAction>());
  actions.push_back(std::make_unique<UpgradeTalentAction>());
  actions.push_back(std::make_unique<UpgradeTankAction>());
  actions.push_back(std::make_unique<FuseEquimentAction>());
  return actions;
}

}  // namespace ZD
