// Over a battle against the world boss: the time left, the damage done and the coins picked up.
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/collect_reward_controller.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"

namespace ZD {

class UIGamePlayWorldBoss : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("_txtTimer", _txtTimer)("_txtScore", _txtScore)("_txtCoin", _txtCoin);
  }

  void OnStarted() override {
    _txtTimer->SetText("00:00");
    _txtScore->SetText("0");
    _txtCoin->SetText("0");
    Run(WaitForInitMode());
  }

 private:
  engine::Routine WaitForInitMode() {
    using Battle = WorldBossIngameController;
    co_await engine::Until([] { return Battle::Instance && Battle::Instance->IsStartGame(); });
    Battle::Instance->OnUpdate.Add(this, &UIGamePlayWorldBoss::UpdateListener);
  }

  void UpdateListener() {
    const WorldBossIngameController& battle = *WorldBossIngameController::Instance;
    _txtTimer->SetText(Ez::ConvertTime(battle.TotalTimePlay()));
    if (!GameplayManager::IsRunning()) return;
    _txtScore->SetText(AmountText(battle.WholeScore()));
    _txtCoin->SetText(AmountText(CollectRewardController::Instance->TotalCoinReceive()));
  }

  engine::Ref<engine::Label> _txtTimer, _txtScore, _txtCoin;
};

static const engine::Registered<UIGamePlayWorldBoss> registered;

}  // namespace ZD
