/*
 * Drives the quests that unlock avatars and answers what is unlocked or new. Load pairs each
 * locked avatar's state with a rule made from its quest text. When a battle begins the rules are
 * told and their progress is saved; when it ends each rule counts it, and Keep writes the outcome
 * into the state that AvatarInfo owns. The pointers in the quests therefore rely on that vector
 * staying where it is. Avatar packs from rewards unlock directly, without a rule.
 */
#include "game/garage/profile/avatar_quest_controller.h"

#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"
#include "game/garage/profile/avatar_info.h"
#include "game/garage/profile/data_avatar_info.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/player.h"

namespace ZD {

static const InProfile<AvatarQuestController> registered("avatarQuests");

static const CampaignBegins start([](engine::Object&) {
  AvatarQuestController::Current().CheckProgressQuestStartBattle(QuestBattle::AtStart());
});
static const CampaignEnded end([](const QuestBattle& battle) {
  AvatarQuestController::Current().CheckCompleteQuest(battle);
});

static const RewardTaker taker("AvatarPack", [](const BasePackage& reward, PlacementLog) {
  AvatarQuestController::Current().ReceiverAvatarPack(static_cast<const AvatarPack&>(reward).idAvatar);
});

static AvatarQuestState* StateOf(const std::string& id) { return AvatarInfo::Current().GetQuestState(id); }

AvatarQuestController& AvatarQuestController::Current() { return Player::Instance->Part<AvatarQuestController>(); }

void AvatarQuestController::Load() {
  for (const AvatarInfoData& avatar : Tables::dataAvatarInfo->items) {
    AvatarQuestState* state = StateOf(avatar.ID);
    if (state->isComplete) continue;
    if (auto rule = BaseAvatarQuestType::GetBaseQuest(avatar.quest, state->progress))
      quests.push_back({state, std::move(rule)});
  }
  // Some quests may be met by what the save already holds. When one is not, Keep can still write
  // its first progress text, such as the fresh records of a zone quest.
  for (const Quest& quest : quests) quest.Keep(quest.rule->LoadQuest());
}

bool AvatarQuestController::IsUnlockAvatar(const std::string& id) const {
  return StateOf(id) && StateOf(id)->isComplete;
}
bool AvatarQuestController::IsAvatarNew(const std::string& id) const { return StateOf(id) && StateOf(id)->isNew; }

bool AvatarQuestController::HasNewAvatar() const {
  return std::ranges::any_of(AvatarInfo::Current().avatarState, &AvatarQuestState::isNew);
}

void AvatarQuestController::UnSelectNewAvatar(const std::string& id) {
  AvatarQuestState* state = StateOf(id);
  if (state && std::exchange(state->isNew, false)) state->Save();
}

void AvatarQuestController::ReceiverAvatarPack(const std::string& id) {
  AvatarQuestState* state = StateOf(id);
  // The exchange gives back the old value, so a second pack of an avatar already owned writes
  // nothing.
  if (state && !std::exchange(state->isComplete, true)) state->Save();
}

// --- Battles

const std::vector<AvatarQuestController::Quest>& AvatarQuestController::OpenQuests() {
  // Finished quests leave here, at the next call, and not where they are completed. So the loops
  // below can complete a quest without changing the vector they walk through, and an avatar
  // unlocked by a reward drops out as well.
  std::erase_if(quests, [](const Quest& quest) { return quest.state->isComplete; });
  return quests;
}

// Completion empties the progress and marks the avatar as new. Otherwise the store is written only
// when the text has changed.
void AvatarQuestController::Quest::Keep(bool isComplete) const {
  const std::string progress = isComplete ? "" : rule->ProgressText();
  if (!isComplete && progress == state->progress) return;
  *state = {state->quest_id, isComplete, progress, isComplete};
  state->Save();
}

void AvatarQuestController::CheckProgressQuestStartBattle(const QuestBattle& battle) {
  for (const Quest& quest : OpenQuests()) {
    quest.rule->CheckProgressQuest(battle);
    quest.Keep(false);
  }
}

// Changes the rule in memory and saves nothing; the result counts when the battle ends.
void AvatarQuestController::UpdateProgressQuest(EAvatarQuestType type, int value) {
  for (const Quest& quest : OpenQuests())
    if (quest.rule->questType == type) quest.rule->UpdateProgress(value);
}

void AvatarQuestController::CheckCompleteQuest(const QuestBattle& battle) {
  for (const Quest& quest : OpenQuests()) quest.Keep(quest.rule->IsComplete(battle));
}

}  // namespace ZD
