// The tab of the season's quests.
#include <algorithm>

#include "engine/core/by_enum.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/ui/event_window.h"
#include "game/profile/messages.h"
#include "game/rewards/widgets/quest_row.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {
namespace {

// Texts are picked by quest type, so their order must follow E_EventQuestType. A type inserted in
// the middle of the enum needs its text at the same place here, or the later quests get the wrong
// title.
constexpr engine::ByEnum<E_EventQuestType, const char*> TEXTS(
    {"desc_event_quest_login", "desc_event_quest_spend_gas", "desc_event_quest_kill_enemy",
     "desc_event_quest_spend_titanium", "desc_event_quest_open_golden_chest", "desc_event_quest_open_sliver_chest",
     "desc_event_quest_open_chest_resource", "desc_event_quest_spend_cash", "desc_event_play_campaign",
     "desc_event_spend_dogtag", "desc_event_spend_medal", "desc_event_open_captain_chest"});

class QuestExchangeItems : public engine::Component {
 public:
  void Init(const DataQuestEvent& data) {
    // Kept by address and read on each refresh, so the configuration entry must outlive the row.
    // It is set before Refresh, which reads through it.
    dataQuestEvent = &data;
    Messages::EVENT_CHECK_NOTIFY.Listen(this, &QuestExchangeItems::Refresh);
    Refresh();
  }

  void Fields(engine::FieldList& f) override { f("ClaimQuest", &QuestExchangeItems::ClaimQuest); }

 private:
  void Refresh() {
    // Find gives null when the season has no such quest at the moment. The row is then hidden, not
    // removed, so a later refresh can show it again.
    const BaseQuestEventType* quest = Season().quests.Find(*dataQuestEvent);
    object.SetActive(quest);
    if (!quest) return;
    const int progress = quest->GetProgress(), needed = quest->quantityRequire;
    // The text gets the raw progress, while the share for the bar is held at 1. With 10 needed, a
    // progress of 3 gives 0.3 and 12 gives 1. A requirement of 0 is divided as 1, which avoids a
    // division by zero.
    object.Need<QuestRow>().Show(
        {.title = engine::Translate(TEXTS[quest->questType], needed),
         .progress = AmountsText(progress, needed),
         .share = std::min(1.f, static_cast<float>(progress) / std::max(1, needed)),
         .rewards = {std::make_shared<EventGeneralityPackage>(SEASON_ITEM, dataQuestEvent->quantityItemRewards)},
         .state = quest->State()});
  }

  // The row is not redrawn here; it changes when EVENT_CHECK_NOTIFY next calls Refresh.
  void ClaimQuest() { Utils::ShowRewardBasePackage(Season().quests.ClaimQuest(*dataQuestEvent)); }

  const DataQuestEvent* dataQuestEvent = nullptr;
};

class FrameQuest : public EventFrame {
 public:
  void LoadData() override {
    // A second call would add every row again. The rows listen for changes themselves, so there is
    // nothing to refresh here.
    if (std::exchange(isLoaded, true)) return;
    // Taken by reference because Init stores the address; a copy would not outlive the loop's
    // turn.
    for (const DataQuestEvent& data : GetDataEventGenerality().dataQuest) {
      engine::Object& row = object.world.Copy(prefQuestItems->object, parentContent.Get());
      row.SetName(engine::Format("Quest{0}", data.idQuest));
      row.Need<QuestExchangeItems>().Init(data);
    }
  }

  void Fields(engine::FieldList& f) override { f("prefQuestItems", prefQuestItems)("parentContent", parentContent); }

 private:
  bool isLoaded = false;
  engine::Ref<QuestExchangeItems> prefQuestItems;
  engine::Ref<engine::Object> parentContent;
};

const engine::Registered<QuestExchangeItems> registeredRow;
const engine::Registered<FrameQuest> registered;

}  // namespace
}  // namespace ZD
