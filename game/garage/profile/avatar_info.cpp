/*
 * Keeps which avatar is worn and one saved quest state for each row of the avatar table. Load
 * builds the states in table order, and the quest controller then holds pointers into that vector,
 * so nothing may be added to it or taken out afterwards. The worn id has one key in the store, and
 * each state has its own, which ends in the avatar's id.
 */
#include "game/garage/profile/avatar_info.h"

#include "game/core/saved_record.h"
#include "game/garage/profile/data_avatar_info.h"
#include "game/profile/player.h"

namespace ZD {

static const InProfile<AvatarInfo> registered("avatarInfo");

constexpr const char* DEFAULT_AVATAR = "a0";
static const Saved<std::string> CURRENT("PREF_AVATAR_INFO_CURRENT", DEFAULT_AVATAR);
static const SavedRecord<AvatarQuestState> STATE("PREF_AVATAR_QUEST_STATE_");

void AvatarQuestState::Fields(engine::FieldList& f) {
  f("quest_id", quest_id)("isComplete", isComplete)("progress", progress)("isNew", isNew);
}

void AvatarQuestState::Save() const { STATE.Of(quest_id).Set(*this); }

AvatarInfo& AvatarInfo::Current() { return Player::Instance->Part<AvatarInfo>(); }

void AvatarInfo::Load() {
  currentAvatar = CURRENT.Get();
  for (const AvatarInfoData& avatar : Tables::dataAvatarInfo->items) {
    AvatarQuestState& state = avatarState.emplace_back(STATE.Of(avatar.ID).Get());
    // The default avatar is unlocked whatever was stored. This replaces the whole state, the id
    // included, so the id must be set after it.
    if (avatar.ID == DEFAULT_AVATAR) state = {.isComplete = true};
    state.quest_id = avatar.ID;
  }
}

void AvatarInfo::Save() {
  CURRENT.Set(currentAvatar);
  for (const AvatarQuestState& state : avatarState) state.Save();
}

void AvatarInfo::SelectAvartar(const std::string& id) {
  if (GetQuestState(id)) CURRENT.Set(currentAvatar = id);
}

int AvatarInfo::TotalAvatarUnlock() const {
  return std::ranges::count(avatarState, true, &AvatarQuestState::isComplete);
}

AvatarQuestState* AvatarInfo::GetQuestState(const std::string& id) {
  const auto found = std::ranges::find(avatarState, id, &AvatarQuestState::quest_id);
  return found == avatarState.end() ? nullptr : &*found;
}

}  // namespace ZD
