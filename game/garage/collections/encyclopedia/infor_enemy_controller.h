// The player's encyclopedia: which pages are open and which are new, kills, missions, and what has been claimed. Each
// change is saved at once.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/by_enum.h"
#include "engine/core/event.h"
#include "game/data/offer_states.h"
#include "game/garage/collections/encyclopedia/infor_enemy_config.h"
#include "game/profile/profile_part.h"

namespace ZD {

class InforEnemyController : public ProfilePart {
 public:
  struct Flag {  // a bool that a list can refer to
    bool isSet = false;
  };

  static InforEnemyController& Current();
  void Load() override;

  engine::Event<bool> ShowIconNoti;  // with CheckAllNoti
  engine::Event<> SetBigNoti, SetClaimNoti;

  bool IsSeen(const InforBase& page) const { return Of(page.group).seen.at(page.id).isSet; }
  bool CheckNoti(const InforBase& page) const { return Of(page.group).isNew.at(page.id).isSet; }
  void AddInfor(const InforBase& page);  // seen, and new
  void SetNoti(const InforBase& page);   // no longer new

  int EnemyQuest(int enemy) const;  // its kills
  void AddCounter(int enemy, int kills);
  void AddCounterBoss(int boss, EInforMissionBoss mission);

  // Of an enemy's step or a boss's mission.
  EClaimState State(const InforBase& page, int step) const;
  std::shared_ptr<BasePackage> ClaimReward(const InforBase& page, int step);  // gives it; none unless it was ready

  // Dots: a page is new or has a reward. An enemy's waits for one kill beyond the goal.
  bool HasDot(const InforBase& page) const;
  bool CheckNotiBig(EInforTypeChoice group) const;
  bool CheckAllNoti() const;

  void CheatReset();

 private:
  using Steps = std::array<bool, INFOR_STEPS>;
  struct Marks {  // by id
    std::vector<Flag> seen, isNew;
    std::vector<Steps> claimed;
  };
  const Marks& Of(EInforTypeChoice group) const { return marks[group]; }
  Marks& Of(EInforTypeChoice group) { return marks[group]; }
  void FitToTable();
  void LoadDataIfPassZone();
  void SaveMarks(EInforTypeChoice group) const;
  void SaveAll() const;
  void CallEventCheckNotiIcon();

  engine::ByEnum<EInforTypeChoice, Marks> marks;
  std::vector<std::string> enemyQuest;  // kills, as they are saved
  std::vector<Steps> bossQuest;
};

}  // namespace ZD
