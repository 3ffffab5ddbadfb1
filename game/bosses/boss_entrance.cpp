#include "game/bosses/boss_entrance.h"

#include "game/units/set_pieces/gate_warning.h"

namespace ZD {

static const engine::Registered<BossEntrance> registered;

void BossEntrance::Fields(engine::FieldList& f) { f("OnEnter", OnEnter); }

void BossEntrance::OnStarted() {
  if (GateWarning::Instance && GateWarning::Instance->IsEnabled())
    GateWarning::Instance->OnWarning.Add(this, &BossEntrance::Enter);
  else
    Enter();
}

}  // namespace ZD
