// The player's frames and their quests. All of it lives in the save. Who sees a condition advance says so:
//   FrameInfo::Current().UpdateQuest(EConditionalQuestFrame::Login, days, TypeUpdateQuest::ALL);
#pragma once

#include "game/garage/profile/data_avatar_info.h"
#include "game/profile/profile_part.h"

namespace ZD {

enum class TypeUpdateQuest {
  ALL,   // the count is the progress
  BONUS  // it is added
};

class FrameInfo : public ProfilePart {
 public:
  static FrameInfo& Current();
  void Load() override;

  std::string CurrentFrame() const;
  void SelectFrame(const std::string& id);

  bool IsUnlock(const std::string& id) const;
  int TotalFrame() const;  // that are unlocked
  void UnlockNewFrameExchange(const std::string& id);
  void UpdateQuest(EConditionalQuestFrame condition, int count, TypeUpdateQuest how);

  bool IsNew(const std::string& id) const;
  void SetNew(const std::string& id, bool isNew);
  bool HasNewFrame() const;

 private:
  void UnlockFrame(const std::string& id);
};

}  // namespace ZD
