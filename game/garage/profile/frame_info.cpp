/*
 * Keeps the player's frames in saved values: the one worn, the ones unlocked, the ones still new,
 * and the progress of each quest. UpdateQuest is the way in for progress: it finds a quest by its
 * condition, advances the saved count, and once that quest is complete flags the finished frames
 * and sends a message. Rewards reach the same flags through UnlockNewFrameExchange.
 */
#include "game/garage/profile/frame_info.h"

#include <climits>

#include "engine/core/log.h"
#include "game/core/saved.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"
#include "game/garage/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

using enum EConditionalQuestFrame;

namespace {

constexpr const char* DEFAULT_FRAME = "f1";
const Saved<std::string> CURRENT("PREF_CUR_FRAME_", DEFAULT_FRAME);
const Saved<bool> UNLOCKED("PREF_UNLOCK_FRAME_");
const Saved<int> NEW("new_frame"), PROGRESS("quest_frame"), EVENT_PROGRESS("quest_frame_joinevent_");

const InProfile<FrameInfo> registered("frameInfo");

const RewardTaker taker("FramePack", [](const BasePackage& reward, PlacementLog) {
  const std::string& id = static_cast<const FramePack&>(reward).idFrame;
  // A frame that is already unlocked is passed over, so it isn't marked new a second time.
  if (!FrameInfo::Current().IsUnlock(id)) FrameInfo::Current().UnlockNewFrameExchange(id);
});

const std::vector<FrameInfoData>& Frames() { return Tables::dataFrame->items; }

// Progress is saved by condition, so frames that share one share its count; an event's is saved by
// its idFrameQuest instead.
Saved<int> SavedProgress(const FrameQuest& quest) {
  const EConditionalQuestFrame condition = quest.eConditionalQuestFrame;
  return condition == Join_Event ? EVENT_PROGRESS.Of(quest.idFrameQuest) : PROGRESS.Of(engine::NameOf(condition));
}

// Level and zone are read from the player, not from saved progress, which is why Advance stores
// nothing for them.
bool IsComplete(const FrameQuest& quest) {
  switch (quest.eConditionalQuestFrame) {
    case NONE:
      return true;
    case Level_Player:
    case Level_Player_80:
      return Player::Instance->Level() >= quest.count;
    case Finish_Zone:
      return Player::Instance->MaxUnlockedZone >= quest.count;
    default:
      return SavedProgress(quest).Get() >= quest.count;
  }
}

void Advance(const FrameQuest& quest, int count, TypeUpdateQuest how) {
  const Saved<int> progress = SavedProgress(quest);
  switch (quest.eConditionalQuestFrame) {
    case Level_Player:
    case Level_Player_80:
    case Finish_Zone:
      return;
    case Time_Survival:
    case Rank_PVP_Colonel:
      // The best result stands: 300 followed by 240 stays 300.
      return progress.Set(std::max(progress.Get(), count));
    case Join_Event:
      // Joining is a yes or no, so count is ignored and 1 is stored.
      return progress.Set(std::max(progress.Get(), 1));
    default:
      const int64_t before = progress.Get();
      // The sum is made in 64 bits and capped, so a bonus can't overflow the saved int: 2147483000
      // + 1000 is stored as 2147483647.
      return progress.Set(how == TypeUpdateQuest::ALL ? count : std::min<int64_t>(before + count, INT_MAX));
  }
}

}  // namespace

FrameInfo& FrameInfo::Current() { return Player::Instance->Part<FrameInfo>(); }

void FrameInfo::Load() {
  const auto& owned = Player::Instance->equipmentInventory.GetListEquipments();
  const int legendary =
      std::ranges::count_if(owned, [](const auto& piece) { return piece->Rarity == ERarity::Legendary; });
  // ALL overwrites the count, so it can fall when legendary pieces are gone. A frame flagged
  // earlier stays unlocked through UNLOCKED.
  UpdateQuest(Equipment_Legendary, legendary, TypeUpdateQuest::ALL);
}

std::string FrameInfo::CurrentFrame() const { return CURRENT.Get(); }

void FrameInfo::SelectFrame(const std::string& id) {
  if (Tables::dataFrame->GetInfo(id)) CURRENT.Set(id);
}

// Either the quest is complete now or the saved flag is set; an id that the table lacks is locked.
bool FrameInfo::IsUnlock(const std::string& id) const {
  const FrameInfoData* frame = Tables::dataFrame->GetInfo(id);
  return frame && (IsComplete(frame->quest) || UNLOCKED.Of(id).Get());
}

int FrameInfo::TotalFrame() const {
  return std::ranges::count_if(Frames(), [this](const FrameInfoData& frame) { return IsUnlock(frame.ID); });
}

void FrameInfo::UnlockFrame(const std::string& id) {
  UNLOCKED.Of(id).Set(true);
  SetNew(id, true);
}

void FrameInfo::UnlockNewFrameExchange(const std::string& id) {
  if (!Tables::dataFrame->GetInfo(id)) return;
  UnlockFrame(id);
  Messages::EVENT_NOTI_AVATAR_FRAME.Send();
}

void FrameInfo::UpdateQuest(EConditionalQuestFrame condition, int count, TypeUpdateQuest how) {
  const FrameQuest* quest = Tables::dataFrame->GetQuest(condition);
  if (!quest) return engine::LogError("no frame has the condition " + std::string(engine::NameOf(condition)));
  Advance(*quest, count, how);
  if (!IsComplete(*quest)) return;
  // Goes through the frames of every condition, so one completed by level or zone is flagged here
  // too. The flag check keeps a frame from becoming new again.
  for (const FrameInfoData& frame : Frames())
    if (!UNLOCKED.Of(frame.ID).Get() && IsComplete(frame.quest)) UnlockFrame(frame.ID);
  Messages::EVENT_NOTI_AVATAR_FRAME.Send();
}

bool FrameInfo::IsNew(const std::string& id) const { return id != DEFAULT_FRAME && NEW.Of(id).Get() == 1; }

// Saves the mark without sending EVENT_NOTI_AVATAR_FRAME, so listeners don't hear of it from here.
void FrameInfo::SetNew(const std::string& id, bool isNew) {
  if (Tables::dataFrame->GetInfo(id)) NEW.Of(id).Set(isNew);
}

bool FrameInfo::HasNewFrame() const {
  return std::ranges::any_of(Frames(), [this](const FrameInfoData& frame) { return IsNew(frame.ID); });
}

}  // namespace ZD
