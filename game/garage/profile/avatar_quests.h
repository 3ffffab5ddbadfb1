// The kinds of quest that unlock avatars. They advance in the campaign's battles only.
#pragma once

#include <memory>
#include <string>

#include "engine/core/fields.h"
#include "game/data/ids/difficulty.h"

namespace ZD {

class QuestText;

enum class EAvatarQuestType {
  CompleteLevel_NotEquipment,
  CompleteLevel_KillEnemy,
  CompleteLevel_PlayerPercentHp,
  CompleteLevel_NoRevival,
  CompleteLevel_TimingPlay,
  CompleteLevel_NoSkill,
  CompleteZone_NoHelperPrisioner_FollowMode,
  CompleteZone_ReceiveCoin,
  CompleteZone_NoRevival_PlayerPercentHp,
  CompleteZone_KillEnemy,
  CompleteLevel_NoRevival_PlayerPercentHp,
  CompleteZone_HelperFullPrisioner_FollowMode,
  Join_Event
};

// What the quests ask of a battle. At its start only where it is played is known.
struct QuestBattle {
  int zone = 0, level = 0;
  EModeCampaign mode = EModeCampaign::EASY;
  bool isWin = false;
  int kills = 0, coins = 0, revivals = 0;
  float hpShare = 0, seconds = 0;
  bool hasPrisoners = false, isHelperPrisioner = false;  // there are some; all were flown home

  static QuestBattle AtStart();
  static QuestBattle AtEnd(bool isWin);
};

// None of its operations is called once its avatar is unlocked.
class BaseAvatarQuestType {
 public:
  // None for a text that names no kind.
  static std::unique_ptr<BaseAvatarQuestType> GetBaseQuest(std::string_view quest, std::string_view progress);
  virtual ~BaseAvatarQuestType() = default;

  EAvatarQuestType questType{};

  virtual bool LoadQuest() { return false; }               // true when the save meets it already
  virtual void CheckProgressQuest(const QuestBattle&) {}   // a battle begins
  virtual void UpdateProgress(int) {}                      // in a battle
  virtual bool IsComplete(const QuestBattle& battle) = 0;  // counts a battle that has ended
  virtual std::string ProgressText() const { return ""; }  // to be saved

 protected:
  virtual void Init(const QuestText& text) = 0;
  virtual void GetProgress(std::string_view /*saved*/) {}
};

}  // namespace ZD
