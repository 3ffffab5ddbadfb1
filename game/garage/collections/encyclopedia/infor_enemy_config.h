// The pages of the encyclopedia: enemies, other things of the maps, and bosses. See docs/collections.md.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/fields.h"
#include "game/data/rewards/base_package.h"
#include "game/data/tables/table.h"
#include "game/units/unit_types.h"

namespace engine {
class Picture;
}

namespace ZD {

inline constexpr EInforTypeChoice INFOR_GROUPS[] = {EInforTypeChoice::ENEMY, EInforTypeChoice::OTHER,
                                                    EInforTypeChoice::BOSS};
inline constexpr int INFOR_STEPS = 3;  // of an enemy's quest, and a boss's missions

enum class EInforMissionBoss {
  COMPLETE_CAMPAIGN_TIME_MINUTES,
  COMPLETE_CAMPAIGN_NO_REVIVAL,
  COMPLETE_CAMPAIGN_NO_REVIVAL_PERCENT_HP
};

struct InforBase {
  EInforTypeChoice group = EInforTypeChoice::NONE;
  int id = -1;                               // in its group, as units carry it; -1 for a soldier without a page
  std::string figure;                        // a template, loaded only when the page is shown
  engine::Asset<engine::Picture> iconImage;  // in place of the figure
  int ZoneAppear = 1, LevelAppear = 1;
  std::vector<std::string> reward;  // one for each step

  std::string Kind() const;  // "EN_5", or "SoldierWool" without a page
  std::string Name() const;
  std::string Desc() const;
  std::string Zone() const;
  std::shared_ptr<BasePackage> RewardClaim(int step) const;
  void Fields(engine::FieldList& f);
};

struct InforEnemy : InforBase {
  std::vector<int> quest;  // kills in all, for each step
  bool HasQuest() const { return quest.at(0) != 0; }
  void Fields(engine::FieldList& f);
};

struct InforOther : InforBase {};

// Has no page in the book: only the battle where it is met first introduces it.
struct InforSoldier : InforBase {
  void Fields(engine::FieldList& f);
};

struct InforBoss : InforBase {
  float minuteKill = 2;
  float hpRemaining = 70;  // percent
  void Fields(engine::FieldList& f);
};

class InforEnemyConfig {
 public:
  using Pages = std::vector<const InforBase*>;

  int Max(EInforTypeChoice group) const;  // one more than its highest id; ids below may have no page
  const InforBase* Infor(EInforTypeChoice group, int id) const;  // none without a page
  const InforEnemy& Enemy(int id) const { return dataInforEnemy.at(id); }
  const InforBoss& Boss(int id) const { return dataInforBoss.at(id); }
  Pages GetData(EInforTypeChoice group) const;      // by id
  Pages GetDataSort(EInforTypeChoice group) const;  // as they are met
  Pages Soldiers(int zone, int level) const;        // without a page, first met there

  void Init();
  void Fields(engine::FieldList& f);

 private:
  std::vector<InforEnemy> dataInforEnemy;
  std::vector<InforOther> dataInforOther;
  std::vector<InforBoss> dataInforBoss;
  std::vector<InforSoldier> soldiers;
  std::vector<int> usualQuest;
  std::vector<std::string> usualEnemyReward, usualBossReward;
};

namespace Tables {
extern Table<InforEnemyConfig> dataInforEnemy;
}

}  // namespace ZD
