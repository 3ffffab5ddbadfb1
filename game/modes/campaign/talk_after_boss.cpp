#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/battle/gameplay_manager.h"
#include "game/data/tables/conversation.h"
#include "game/modes/campaign/gameplay_mode_campaign.h"

namespace ZD {

// On a boss's map: once he has fallen, and what he dropped is fetched, somebody tells what became of it all. Other
// modes fight him too, and hear nothing.
class TalkAfterBoss : public engine::Component {
 public:
  engine::Asset<DataContext> says;
  float seconds = 8;  // after his fall: the battle stands still while they talk

  void Fields(engine::FieldList& f) override { f.Required("says", says)("seconds", seconds); }

  void OnStarted() override {
    auto* campaign = GameplayManager::Instance ? GameplayManager::Instance->Get<GameplayMode_Campaign>() : nullptr;
    if (campaign) campaign->EventKillBoss.Add(this, &TalkAfterBoss::Listen);
  }

 private:
  void Listen() { Run(Talk()); }
  engine::Routine Talk() {
    co_await engine::Seconds(seconds);
    says->ShowThisContext();
  }
};

static const engine::Registered<TalkAfterBoss> registered;

}  // namespace ZD
