// Unlocks avatars: by their quests, which the campaign's battles advance, and as rewards.
#pragma once

#include <vector>

#include "game/garage/profile/avatar_quests.h"
#include "game/profile/profile_part.h"

namespace ZD {

struct AvatarQuestState;

class AvatarQuestController : public ProfilePart {
 public:
  static AvatarQuestController& Current();
  void Load() override;

  bool IsUnlockAvatar(const std::string& id) const;
  bool IsAvatarNew(const std::string& id) const;
  bool HasNewAvatar() const;
  void UnSelectNewAvatar(const std::string& id);
  void ReceiverAvatarPack(const std::string& id);  // without the mark of a new one

  void CheckProgressQuestStartBattle(const QuestBattle& battle);
  void UpdateProgressQuest(EAvatarQuestType type, int value);
  void CheckCompleteQuest(const QuestBattle& battle);  // once its missions are saved

 private:
  struct Quest {
    AvatarQuestState* state;
    std::unique_ptr<BaseAvatarQuestType> rule;
    void Keep(bool isComplete) const;
  };
  const std::vector<Quest>& OpenQuests();

  std::vector<Quest> quests;
};

}  // namespace ZD
