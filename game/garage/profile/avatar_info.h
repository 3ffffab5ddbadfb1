// The player's avatars: the one that is worn, and a state for each of the table.
#pragma once

#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "game/profile/profile_part.h"

namespace ZD {

struct AvatarQuestState {
  std::string quest_id;     // the avatar's
  bool isComplete = false;  // it is unlocked
  std::string progress;     // in the form of its quest's kind
  bool isNew = false;

  void Save() const;
  void Fields(engine::FieldList& f);
};

class AvatarInfo : public ProfilePart {
 public:
  static AvatarInfo& Current();
  void Load() override;
  void Save() override;

  std::string currentAvatar;
  std::vector<AvatarQuestState> avatarState;  // stays in place once it is loaded

  void SelectAvartar(const std::string& id);
  int TotalAvatarUnlock() const;
  AvatarQuestState* GetQuestState(const std::string& id);  // none for an unknown id
};

}  // namespace ZD
