/*
 * Keeps the progress of the season's quests and pays for finished ones. Reports from other
 * features come in through ReportToEventQuests(), which drops them unless the event is open; the
 * controller then adds the amount to each quest of that kind and saves. Login quests store no
 * count and read the login track instead. Saved states are joined to the table's quests in
 * LoadData(), so that has to run before progress or claims have any effect.
 */
#include "game/events/season/event_quests.h"

#include <algorithm>

#include "engine/time/format.h"
#include "game/core/saved_record.h"
#include "game/core/utils/brace_text.h"
#include "game/data/items/enums.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_gifts.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/messages.h"

namespace ZD {

namespace {

class EventQuest_Login : public BaseQuestEventType {
  int GetProgress() const override { return Season().login.GetDailyLogin(); }
  void UpdateProgress(int /*amount*/) override {}  // the login track counts for it
};

class EventQuest_SpendValue : public BaseQuestEventType {
  void UpdateProgress(int amount) override {
    // Added in 64 bits and capped, so it can't overflow: 2147483640 + 10 becomes 2147483647.
    questState.progress = std::to_string(std::min<int64_t>(int64_t{GetProgress()} + amount, INT32_MAX));
  }
};

using States = engine::Map<std::string, EventQuestState>;
const std::string& Key() { return GetDataEventGenerality().PREF_PROGRESS_QUEST_EVENT; }
// The id is the key under which a state is saved; a changed idQuest makes its quest begin anew.
std::string IdOf(const DataQuestEvent& data) { return engine::Format("{0}_{1}", Key(), data.idQuest); }

// The table may give a kind by number or by name: "1" and "Spend_Gas" are the same. Reordering the
// enum would therefore change what numbers in the table mean. A name parses to no number, matches
// nothing in the loop and goes on to ToEnum().
E_EventQuestType KindOf(const std::string& text) {
  const auto number = engine::ParseInt(text);
  for (const engine::EnumName& kind : engine::ENUM_NAMES<E_EventQuestType>)
    if (number == kind.value) return static_cast<E_EventQuestType>(kind.value);
  return Utils::ToEnum<E_EventQuestType>(text);
}

}  // namespace

static const CampaignEnded campaign([](const QuestBattle& battle) {
  // A battle with 12 kills adds 12 to the kill quests and 1 to the play quests.
  ReportToEventQuests(E_EventQuestType::Kill_Enemy_Campaign, battle.kills);
  ReportToEventQuests(E_EventQuestType::Play_Campaign, 1);
});

void ReportToEventQuests(E_EventQuestType kind, int amount) {
  // Progress stops with the event itself. ClaimQuest() doesn't ask for this, so a finished quest
  // can still be claimed.
  if (Season().IsOpen()) Season().quests.UpdateProgressQuest(kind, amount);
}

void EventQuestState::Fields(engine::FieldList& f) {
  f("quest_id", quest_id)("isComplete", isComplete)("progress", progress);
}

std::unique_ptr<BaseQuestEventType> BaseQuestEventType::GetBaseQuest(const DataQuestEvent& data) {
  const Helper::SubStats entries = Helper::GetSubStats(data.quest);
  const E_EventQuestType kind = KindOf(entries.At("Type"));
  std::unique_ptr<BaseQuestEventType> quest;
  if (kind == E_EventQuestType::Login)
    quest = std::make_unique<EventQuest_Login>();
  else
    quest = std::make_unique<EventQuest_SpendValue>();
  quest->questType = kind;
  // A value that is no number throws. During a load this reaches
  // EventGeneraityContext::LoadData(), which closes the season.
  quest->quantityRequire = static_cast<int>(engine::ParseInt(entries.At("Value")).value());
  return quest;
}

int BaseQuestEventType::GetProgress() const {
  // Text that can't be read counts as 0, as does a negative number; a larger one than an int holds
  // becomes INT32_MAX.
  return static_cast<int>(std::clamp<int64_t>(engine::ParseInt(questState.progress).value_or(0), 0, INT32_MAX));
}

// A quest that the save doesn't know begins anew.
void EventQuestExchangeController::LoadData(const std::vector<DataQuestEvent>& quests) {
  dictQuestData.Clear();
  States dictQuest = SavedRecord<States>(Key()).Get();
  for (const DataQuestEvent& data : quests) {
    const std::string id = IdOf(data);
    auto quest = BaseQuestEventType::GetBaseQuest(data);
    quest->questState = dictQuest[id];
    quest->questState.quest_id = id;
    dictQuestData.Set(id, std::move(quest));
  }
}

void EventQuestExchangeController::SaveDataQuest() const {
  // Before the load the map is empty, and saving it would wipe the stored progress.
  if (dictQuestData.Empty()) return;
  // Built from the loaded quests alone, so states of quests that have left the table are dropped
  // here.
  States dictQuest;
  for (const auto& [id, quest] : dictQuestData) dictQuest.Set(id, quest->questState);
  SavedRecord<States>(Key()).Set(dictQuest);
}

void EventQuestExchangeController::ResetNewSeason() {
  States fresh;
  // Goes by the table, as dictQuestData may not be loaded yet. Only the save is changed;
  // LoadData() has to follow to bring it into memory.
  for (const DataQuestEvent& data : GetDataEventGenerality().dataQuest) fresh[IdOf(data)].quest_id = IdOf(data);
  SavedRecord<States>(Key()).Set(fresh);
}

const BaseQuestEventType* EventQuestExchangeController::Find(const DataQuestEvent& data) const {
  const auto* quest = dictQuestData.Find(IdOf(data));
  return quest ? quest->get() : nullptr;
}

void EventQuestExchangeController::UpdateProgressQuest(E_EventQuestType kind, int amount) {
  for (auto& [id, quest] : dictQuestData)
    if (quest->questType == kind) quest->UpdateProgress(amount);
  SaveDataQuest();
  Messages::EVENT_CHECK_NOTIFY.Send(SEASON_ITEM);
}

bool EventQuestExchangeController::CanClaimQuest() const {
  return std::ranges::any_of(dictQuestData,
                             [](const auto& entry) { return entry.second->State() == EClaimState::Avaiable; });
}

PackageList EventQuestExchangeController::ClaimQuest(const DataQuestEvent& data) {
  const auto* quest = dictQuestData.Find(IdOf(data));
  if (!quest || (*quest)->State() != EClaimState::Avaiable) return {};
  (*quest)->questState.isComplete = true;
  // Saved as claimed before the gift is made, so a second call finds nothing to claim.
  SaveDataQuest();
  return GiveForEvent({std::make_shared<EventGeneralityPackage>(SEASON_ITEM, data.quantityItemRewards)});
}

}  // namespace ZD
