// A battle against another player: a map of the campaign, which the room chooses, starts and ends.
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/modes/campaign/gameplay_mode_campaign.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/pvp_context.h"

namespace ZD {

class GameplayMode_PVP : public GameplayMode_Campaign {
 public:
  engine::Routine InitMap() override {
    co_await BuildMap(PvpContext::Instance().ZoneSelect, PvpContext::Instance().WaveSelect);
    const engine::Ref<Map> map = MapCreator::Instance->currentMap;
    if (!map) co_return;  // on the way home
    map->object.Add<PVPMode>().SetTimeBattle(PvpContext::Instance().TimePlay);
    map->GetLength();
  }

  void WaitForMatch() override { PVPMode::Instance->WaitForStart(); }
};

static const engine::Registered<GameplayMode_PVP> registered;

}  // namespace ZD
