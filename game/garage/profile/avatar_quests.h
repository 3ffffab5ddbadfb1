// The kinds of quest that unlock avatars. They advance in the campaign's battles only.
#pragma once

#include <memory>
#include <string>

#include "game/modes/campaign/quest_battle.h"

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
