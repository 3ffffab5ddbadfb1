// The definitions of achievements. Each kind of them is a class with steps of its own, in the folder that tracks them:
//   static const AchievementKind<Achievement_FinishZone> kind;
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EAchievementId {
  FINISH_WAVE_ZONE_EASY,
  FINISH_WAVE_ZONE_NORMAL,
  FINISH_WAVE_ZONE_HARD,
  UPGRADE_TALENT_COUNTER,
  UPGRADE_EQUIPMENT_LEVEL,
  OBTAIN_CHARACTER_NUMBER,
  UPGRADE_CHARACTER_LEVEL,
  PLAYER_LEVEL,
  FINISH_ZONE_EASY,
  FINISH_ZONE_NORMAL,
  FINISH_ZONE_HARD,
  OBTAIN_AVATAR,
  OBTAIN_FRAME
};

// What one step asks for and gives; kinds add their own terms.
struct AchievementRequire {
  Package rewards;
  void Fields(engine::FieldList& f);
  void Receve() const { rewards.Receive(PlacementLog::Achievement); }
};

// Steps count from 0.
class AchievementItemConfig {
 public:
  EAchievementId achievementId = EAchievementId::FINISH_WAVE_ZONE_EASY;
  int newQuestIndex = 1;  // the step after which its progress is kept under the newer key
  std::string content;    // the key of its title

  virtual ~AchievementItemConfig() = default;
  virtual void Fields(engine::FieldList& f);

  virtual const Package* GetPackageRewards(int indexPending) const = 0;
  virtual bool CanAvaiable(int indexPending) const = 0;  // the step can be claimed
  virtual const AchievementRequire* GetInfoRequire(int indexPending) const = 0;
  virtual bool IsMaxAchievement(int indexPending) const = 0;  // every step is done
  virtual int GetQuantityRequire(int indexPending) const = 0;
  virtual int GetProgress(int indexPending) const = 0;
  virtual std::string GetTitle(int indexPending) const = 0;
  virtual std::string GetDescProgress(int indexPending) const = 0;
  virtual float GetPercentProgress(int indexPending) const = 0;
};

struct AchievementKindEntry {
  AchievementKindEntry(std::string_view name, std::shared_ptr<AchievementItemConfig> (*make)());
  std::string_view name;
  std::shared_ptr<AchievementItemConfig> (*make)();
};
template <class T>
struct AchievementKind : AchievementKindEntry {
  AchievementKind()
      : AchievementKindEntry(engine::ClassName<T>(), [] { return std::shared_ptr<AchievementItemConfig>(new T); }) {}
};

// A list of { "kind": "Achievement_FinishZone", ... }.
class ListAchievementItemConfig {
 public:
  void Fields(engine::FieldList& f);
  void Init();
  const AchievementItemConfig* GetAchievementItemConfig(EAchievementId id) const;  // none for one without a definition
  const std::vector<std::shared_ptr<AchievementItemConfig>>& All() const { return achievements; }

 private:
  std::vector<engine::Data> achievementConfigs;
  std::vector<std::shared_ptr<AchievementItemConfig>> achievements;
};

}  // namespace ZD
