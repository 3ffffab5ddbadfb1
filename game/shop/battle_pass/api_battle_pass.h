// The season of the battle pass, as the server tells it. With a new one the pass begins anew.
#pragma once

#include <optional>

#include "engine/core/bus.h"
#include "engine/time/date.h"

namespace ZD {

enum class EPassTrack;

namespace Messages {
inline constexpr engine::Message<> EVENT_UPDATE_REMAIN_TIME_BATTLE_PASS{"EVENT_UPDATE_REMAIN_TIME_BATTLE_PASS"};
inline constexpr engine::Message<> Gameplay_ChangeWave{"Gameplay_ChangeWave"};  // the pass has begun a new season
}  // namespace Messages

struct DataseasonBattlePass {
  engine::Date CurrentTime, EndTime;
  int Season = 0;
  bool Active = false;
  void Fields(engine::FieldList& f);
};

class APIBattlePass : public engine::Referable {
 public:
  std::optional<DataseasonBattlePass> data;  // none before the first answer

  explicit APIBattlePass(engine::World&);
  static APIBattlePass& Current();

  void GetDataBattlePass();  // asks as soon as the player is online
  bool IsActive() const { return data && data->Active; }
  int remainTime() const;  // seconds

  void Buy(EPassTrack track);  // one that is bought between two seasons counts for the coming one

 private:
  void UpdateTime();
  void AskIfDue();
  void Receive(const DataseasonBattlePass& season);

  engine::Date end, askedAt;  // by the device's clock
  bool isWanted = false;
};

}  // namespace ZD
