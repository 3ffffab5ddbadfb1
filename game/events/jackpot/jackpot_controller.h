// The slot machine, whose symbols the server draws and whose pot all players fill. It stands in the home scene.
#pragma once

#include "engine/core/answer.h"
#include "game/core/sole.h"
#include "game/events/jackpot/column_item_jackpot.h"
#include "game/events/jackpot/data_reward_jackpot.h"
#include "game/events/jackpot/jackpot_messages.h"

namespace ZD {

// Spins that are paid for and paid out, and only wait to be shown.
struct JackpotPlay {
  struct Spin {
    ReelSymbols symbols;
    PackageList given;
  };
  int type = 0;  // 0 is one spin, 1 ten
  std::vector<Spin> spins;
  int currentJackPot = 0, totalUser = 0;
};

class JackpotController : public engine::Component {
 public:
  static constexpr int MAX_COUNT_BUY_CHIP_BY_CASH = 2;  // a day
  static inline Sole<JackpotController> Instance;

  static int SpinsOf(int type) { return type == 1 ? 10 : 1; }
  static int CountChipByCash();
  static void ResetDaily();
  static bool BuyChipsByCash();

  engine::Event<> ActionUpdateCashJP;
  int CashJP = 0;         // as it was last heard
  bool IsBigWin = false;  // the last play has won it
  std::vector<Symbol> sprReward;

  // Chips and prizes change hands when the answer comes, or not at all. The counters are held (held_counters.h).
  void PlayJPRequest(int type, engine::Reply<const JackpotPlay&> actionSuccess);
  void GetCashJPRequest(engine::Reply<> actionSuccess = {}, engine::Reply<> actionError = {});
  static void GetLeaderboardJPRequest(engine::Reply<const DataLeaderBoardJackpot&> actionSuccess);

  ReelPace Pace(int type) const;
  void SpawnFXMoney(engine::Vec2 pos);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }

 private:
  JackpotPlay Settle(int type, const InfoRewardJackpot& answer);

  ReelPace single{.maxCountMove = 19, .timeMoveStart = 1, .timeMoveEnd = 1}, ofTen;
  engine::Ref<engine::Object> _prefabsFxMoney;
};

}  // namespace ZD
