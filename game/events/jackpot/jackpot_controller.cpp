/*
 * Sends the slot machine's requests and settles the answers. A play goes from PlayJPRequest to the
 * server, and its answer through Settle, which makes one trade for each spin and returns a
 * JackpotPlay for the caller to show, so prizes are given before the caller hears of them. Chips
 * come from cash, up to a limit that ResetDaily renews, or from store packs through the grant
 * registered here.
 */
#include "game/events/jackpot/jackpot_controller.h"

#include "engine/core/world.h"
#include "engine/render/picture.h"
#include "game/core/saved.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/online/pembrin_io.h"
#include "game/profile/held_counters.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/loading/waiting_canvas.h"

namespace ZD {

using Controller = JackpotController;

static constexpr float TIME_OUT = 5, FX_SECONDS = 4;

static const Saved<int> CHIPS_BY_CASH("num_chip_by_cash");

static const DataRewardJackpot& Rules() { return *Tables::dataRewardJackpot; }

static PackageList PackRewards(const BoughtProduct& bought) {
  // Any product other than the first pack is taken for the second, so a third pack would need its
  // own case.
  const int chips = bought.productId == Rules().IDPack1 ? Rules().NumChip_Pack1 : Rules().NumChip_Pack2;
  return {std::make_shared<CommonPackage>(ECommon::ChipJP, chips)};
}

static const engine::Registered<JackpotController> registered;
static const ProductGrant grant(
    "chip_pack", [](const BoughtProduct& bought) { bought.ClaimRewardBase(); }, PackRewards);

void Controller::Fields(engine::FieldList& f) {
  f("MAX_COUNT_MOVE_1", single.maxCountMove)("TIME_MOVE_1", single.timeMove);
  f("TIME_MOVE_START_1", single.timeMoveStart)("TIME_MOVE_END_1", single.timeMoveEnd);
  f("MAX_COUNT_MOVE_10", ofTen.maxCountMove)("TIME_MOVE_10", ofTen.timeMove);
  f("TIME_MOVE_START_10", ofTen.timeMoveStart)("TIME_MOVE_END_10", ofTen.timeMoveEnd);
  f("BASE_DISTANCE_MOVE", single.distanceMove)("BASE_POS_START", single.posStart);
  f("easeStart", single.easeStart)("easeEnd", single.easeEnd);
  f("sprReward", sprReward)("_prefabsFxMoney", _prefabsFxMoney);
}

ReelPace Controller::Pace(int type) const {
  if (type == 0) return single;
  // Types other than 0 have their own step count and times. Easing, cell height and start position
  // are set once, in single, and shared.
  return {ofTen.maxCountMove, ofTen.timeMove, ofTen.timeMoveStart, ofTen.timeMoveEnd,
          single.easeStart,   single.easeEnd, single.distanceMove, single.posStart};
}

void Controller::SpawnFXMoney(engine::Vec2 pos) {
  engine::Object& money = object.world.Copy(*_prefabsFxMoney, &object);
  money.transform.SetPosition(pos);
  money.DestroyAfter(FX_SECONDS);
}

// --- Chips

int Controller::CountChipByCash() { return CHIPS_BY_CASH.Get(); }
void Controller::ResetDaily() { CHIPS_BY_CASH.Set(0); }

bool Controller::BuyChipsByCash() {
  Trade trade(PlacementLog::Jackpot);
  trade.Require(CountChipByCash() < MAX_COUNT_BUY_CHIP_BY_CASH).Take(ECurrency::Cash, Rules().CashBuyChip);
  // The count goes up in the trade's Then, so a refused purchase doesn't use up one of the day's.
  trade.Give(CommonPackage(ECommon::ChipJP, Rules().NumChip_Cash)).Then([] {
    CHIPS_BY_CASH.Set(CountChipByCash() + 1);
  });
  return trade.Make();
}

// --- The server

void Controller::PlayJPRequest(int type, engine::Reply<const JackpotPlay&> actionSuccess) {
  // One second longer than the request's own limit, 6 against 5, so the reply or the failure takes
  // the canvas away.
  WaitingCanvas::Instance()->Show(TIME_OUT + 1);
  const auto answered = [this, type, actionSuccess](const InfoRewardJackpot& answer) {
    WaitingCanvas::Instance()->Hide();
    // The answer is settled even if the caller no longer wants it. In that case nobody is left to
    // show the play, so the held counters are released here.
    actionSuccess(Settle(type, answer));
    if (!actionSuccess.IsWanted()) HeldCounters::Release();
  };
  PembrinIO::SendMessage(MessagePlayJPRequest{type}, TIME_OUT, false, {this, answered},
                         {this, [](const PembrinError&) { WaitingCanvas::Instance()->Hide(); }});
}

JackpotPlay Controller::Settle(int type, const InfoRewardJackpot& answer) {
  Player& player = *Player::Instance;
  JackpotPlay play{type, {}, answer.currentJackPot, answer.totalUser};
  IsBigWin = false;
  const std::vector<int>& all = answer.yourJackPot;
  // Each spin is three numbers, and a leftover one or two are ignored. Each spin also needs a
  // chip: 30 numbers with 4 chips settle four spins, if no prize adds chips.
  for (size_t i = 0; i + 3 <= all.size() && player.ChipJP() > 0; i += 3) {
    const ReelSymbols symbols{all[i], all[i + 1], all[i + 2]};
    Trade trade(PlacementLog::Jackpot);
    if (symbols == JACKPOT_SYMBOLS) {
      // A negative pot pays 0.
      trade.Give(CurrencyPackage(EMoney::Cash, std::max(0, answer.currentJackPot)));
      IsBigWin = true;
    } else {
      trade.Give(Rules().GetReward(symbols));
    }
    trade.Then([&] { player.SetChipJP(player.ChipJP() - 1); });
    HeldCounters::During([&] { trade.Make(); });
    play.spins.push_back({symbols, trade.Given()});
  }
  // Other types leave CashJP alone and report the pot only in the returned play.
  if (type == 0) CashJP = answer.currentJackPot;
  return play;
}

void Controller::GetCashJPRequest(engine::Reply<> actionSuccess, engine::Reply<> actionError) {
  const auto answered = [this, actionSuccess](const MessageResponse& answer) {
    // An unreadable answer sets the pot to 0 and still counts as success. A failed request leaves
    // the last value as it was.
    if (!ReadMessage(answer.Body, CashJP)) CashJP = 0;
    actionSuccess();
    ActionUpdateCashJP.Raise();
  };
  const auto failed = [actionError](const PembrinError&) { actionError(); };
  PembrinIO::SendMessageP(Exchange::Of(MessageGetCashJPRequest{}, {this, answered}, failed), TIME_OUT, false);
}

void Controller::GetLeaderboardJPRequest(engine::Reply<const DataLeaderBoardJackpot&> actionSuccess) {
  PembrinIO::SendMessage(MessageGetLeaderBoardJPRequest{}, actionSuccess);
}

}  // namespace ZD
