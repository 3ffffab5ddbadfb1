// The four kinds of achievement. None counts anything: each looks at what the player has now.
#include <algorithm>

#include "engine/language/language.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/achievements.h"
#include "game/garage/profile/avatar_info.h"
#include "game/garage/profile/frame_info.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"

namespace ZD {

using enum EAchievementId;

struct AchievementWaveZoneRequire : AchievementRequire {
  int levelRequire = 1, zoneRequrie = 1;
  void Fields(engine::FieldList& f) {
    f("zoneRequrie", zoneRequrie)("levelRequire", levelRequire);
    AchievementRequire::Fields(f);
  }
};

struct AchievementZoneRequire : AchievementRequire {
  int zoneRequire = 1;
  void Fields(engine::FieldList& f) {
    f("zoneRequire", zoneRequire);
    AchievementRequire::Fields(f);
  }
};

struct AchievementCounterRequire : AchievementRequire {
  int counter = 1;
  void Fields(engine::FieldList& f) {
    f("counter", counter);
    AchievementRequire::Fields(f);
  }
};

// Steps that are either done or not.
template <class Step>
class Ladder : public AchievementItemConfig {
 public:
  const Package* GetPackageRewards(int i) const override {
    const AchievementRequire* step = GetInfoRequire(i);
    return step ? &step->rewards : nullptr;
  }
  const AchievementRequire* GetInfoRequire(int i) const override {
    if (i < 0 || IsMaxAchievement(i)) return nullptr;
    const bool isOnTrial = GameConfigManager::AB_TEST_ZONE_1_2_REWARD() != 0 && i < std::ssize(onTrial);
    return &(isOnTrial ? onTrial : steps)[i];
  }
  bool CanAvaiable(int i) const override { return !IsMaxAchievement(i) && IsReached(steps.at(i)); }
  bool IsMaxAchievement(int i) const override { return i >= std::ssize(steps); }
  int GetQuantityRequire(int /*i*/) const override { return 1; }
  int GetProgress(int i) const override { return CanAvaiable(i); }
  std::string GetDescProgress(int i) const override { return CanAvaiable(i) ? "1/1" : "0/1"; }
  float GetPercentProgress(int i) const override { return CanAvaiable(i); }

 protected:
  virtual bool IsReached(const Step& step) const = 0;

  std::vector<Step> steps;
  std::vector<Step> onTrial;  // other rewards for the same steps, which the server may try out
};

class Achievement_FinishWave_Zone : public Ladder<AchievementWaveZoneRequire> {
 public:
  void Fields(engine::FieldList& f) override {
    Ladder::Fields(f);
    f("require", steps);
  }
  std::string GetTitle(int i) const override {
    const std::string level =
        engine::Translate("lb_title_quest_clear_wave_zone", steps.at(i).zoneRequrie, steps.at(i).levelRequire);
    return engine::Translate(content, level);
  }

 private:
  bool IsReached(const AchievementWaveZoneRequire& step) const override {
    using enum EModeCampaign;
    const auto mode = achievementId == FINISH_WAVE_ZONE_HARD     ? HARD
                      : achievementId == FINISH_WAVE_ZONE_NORMAL ? NORMAL
                                                                 : EASY;
    return MapController::Current().IsCompleteLevel(step.levelRequire, step.zoneRequrie, mode);
  }
};

class Achievement_FinishZone : public Ladder<AchievementZoneRequire> {
 public:
  void Fields(engine::FieldList& f) override {
    Ladder::Fields(f);
    f("requires", steps)("requiresAbTest", onTrial);
  }
  std::string GetTitle(int i) const override { return engine::Translate(content, steps.at(i).zoneRequire); }

 private:
  bool IsReached(const AchievementZoneRequire& step) const override {
    using enum EModeCampaign;
    const auto mode = achievementId == FINISH_ZONE_EASY ? EASY : achievementId == FINISH_ZONE_NORMAL ? NORMAL : HARD;
    return MapController::Current().IsCompleteZone(step.zoneRequire, mode);
  }
};

// Steps that ask for so many of something.
class CountingLadder : public Ladder<AchievementCounterRequire> {
 public:
  int GetQuantityRequire(int i) const override { return steps.at(i).counter; }
  int GetProgress(int i) const override { return Count(GetQuantityRequire(i)); }
  std::string GetTitle(int i) const override { return engine::Translate(content, AmountText(GetQuantityRequire(i))); }
  std::string GetDescProgress(int i) const override {
    const int needed = Needed(steps.at(i));
    return AmountsText(std::clamp(GetProgress(i), 0, needed), needed);
  }
  float GetPercentProgress(int i) const override {
    return std::clamp(static_cast<float>(GetProgress(i)) / static_cast<float>(Needed(steps.at(i))), 0.0f, 1.0f);
  }

 protected:
  virtual int Count(int counter) const = 0;  // -1 for an achievement of another kind
  virtual int Needed(const AchievementCounterRequire& step) const { return step.counter; }

 private:
  bool IsReached(const AchievementCounterRequire& step) const override { return Count(step.counter) >= Needed(step); }
};

class Achievement_ObtainCounter : public CountingLadder {
 public:
  void Fields(engine::FieldList& f) override {
    Ladder::Fields(f);
    f("requires", steps);
  }

 private:
  int Count(int /*counter*/) const override {
    switch (achievementId) {
      case OBTAIN_CHARACTER_NUMBER:
        return Player::Instance->tankInventory.TotalTank();
      case OBTAIN_AVATAR:
        return AvatarInfo::Current().TotalAvatarUnlock();
      case OBTAIN_FRAME:
        return FrameInfo::Current().TotalFrame();
      default:
        return -1;
    }
  }
};

class Achievement_UpgradeCounter : public CountingLadder {
 public:
  void Fields(engine::FieldList& f) override {
    Ladder::Fields(f);
    f("requires", steps)("requiresABTest", onTrial);
  }

 private:
  // For equipment and vehicles the counter is a level, which one of them has to reach.
  int Needed(const AchievementCounterRequire& step) const override {
    return achievementId == UPGRADE_EQUIPMENT_LEVEL || achievementId == UPGRADE_CHARACTER_LEVEL ? 1 : step.counter;
  }

  int Count(int counter) const override {
    const Player& player = *Player::Instance;
    switch (achievementId) {
      case UPGRADE_TALENT_COUNTER:
        return player.talents.TotalTimesUpgrade();
      case UPGRADE_EQUIPMENT_LEVEL:
        return static_cast<int>(std::ranges::count_if(player.equipmentInventory.GetListEquipments(),
                                                      [=](const auto& piece) { return piece->Level >= counter; }));
      case UPGRADE_CHARACTER_LEVEL:
        return static_cast<int>(std::ranges::count_if(player.tankInventory.GetListTankInfo(),
                                                      [=](const auto& tank) { return tank->Level() >= counter; }));
      case PLAYER_LEVEL:
        return player.Level();
      default:
        return -1;
    }
  }
};

static const AchievementKind<Achievement_FinishWave_Zone> levels;
static const AchievementKind<Achievement_FinishZone> zones;
static const AchievementKind<Achievement_ObtainCounter> collections;
static const AchievementKind<Achievement_UpgradeCounter> upgrades;

}  // namespace ZD
