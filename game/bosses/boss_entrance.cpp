#include "game/bosses/boss_entrance.h"

#include "game/units/battle_targets.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

static const engine::Registered<BossEntrance> registered;

void BossEntrance::Fields(engine::FieldList& f) { f("OnEnter", OnEnter); }

void BossEntrance::OnStarted() {
  if (!GateWarning::Instance) return Enter();
  if (GateWarning::Instance->IsEnabled())
    GateWarning::Instance->OnWarning.Add(this, &BossEntrance::Enter);
  else
    Run(EnterWithTheBattle());
}

engine::Routine BossEntrance::EnterWithTheBattle() {
  co_await engine::Until(BattleTargets::IsRunning);
  Enter();
}

}  // namespace ZD
