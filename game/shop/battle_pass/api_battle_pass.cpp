/*
 * Asks the server for the season and begins the pass anew when its number rises. A request is
 * first marked as wanted, by GetDataBattlePass or by the timer after the season's end, and goes
 * out once the network and the loaded save allow it. The answer sets the end, resets the pass if
 * needed, and then restores purchases that waited for this season.
 */
#include "game/shop/battle_pass/api_battle_pass.h"

#include "engine/core/world.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/shop/battle_pass/battle_pass.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using engine::TimeSpan;
using engine::UtcNow;

namespace {

struct BattlePassRequest {
  static constexpr const char* NAME = "GET_BATTLEPASS";
  using Answer = DataseasonBattlePass;
  void Fields(engine::FieldList&) {}
};

constexpr TimeSpan BETWEEN_REQUESTS(0, 0, 1);  // once the season is over

const Saved<int> SEASON("Season_BattlePass");

Saved<bool> AwaitsSeason(EPassTrack track) {
  return Saved<bool>("BATTLE_PASS_AWAITS_SEASON").Of(static_cast<int>(track));
}

// Any product other than the Vip one counts as Normal.
EPassTrack TrackOf(const BoughtProduct& product) {
  return product.productId == BattlePass::ProductOf(EPassTrack::Vip) ? EPassTrack::Vip : EPassTrack::Normal;
}

void Grant(const BoughtProduct& bought) {
  APIBattlePass::Current().Buy(TrackOf(bought));
  bought.Show({});
}

const ProductGrant grant("battle_pass", Grant, nullptr,
                         [](const BoughtProduct& product) { return BattlePass::Owns(TrackOf(product)); });

}  // namespace

void DataseasonBattlePass::Fields(engine::FieldList& f) {
  f("CurrentTime", CurrentTime)("EndTime", EndTime)("Season", Season)("Active", Active);
}

APIBattlePass::APIBattlePass(engine::World&) {
  TimerSystem::Instance->OnChangeValueTimer.Add(this, [this](int64_t) { UpdateTime(); });
}

APIBattlePass& APIBattlePass::Current() { return engine::World::Current().Part<APIBattlePass>(); }

// Falls below zero after the end. It means nothing before the first answer, so callers look at
// `data` or IsActive first.
int APIBattlePass::remainTime() const { return static_cast<int>((end - UtcNow()).TotalSeconds()); }

void APIBattlePass::GetDataBattlePass() {
  isWanted = true;
  AskIfDue();
}

void APIBattlePass::UpdateTime() {
  // The |= keeps an earlier wish that couldn't be sent yet.
  isWanted |= data && remainTime() < 0 && UtcNow() - askedAt >= BETWEEN_REQUESTS;
  AskIfDue();
  Messages::EVENT_UPDATE_REMAIN_TIME_BATTLE_PASS.Send();
}

// Not before the save is the server's: a new season would be begun in one that is about to be replaced.
void APIBattlePass::AskIfDue() {
  if (!isWanted || !Context::CheckNetwork() || !PembrinIO::IsLoadDataSuccess()) return;
  // Cleared before sending, or the next tick would send the request again.
  isWanted = false;
  askedAt = UtcNow();
  PembrinIO::SendMessageG(BattlePassRequest{}, {this, [this](const DataseasonBattlePass& season) { Receive(season); }});
}

void APIBattlePass::Receive(const DataseasonBattlePass& season) {
  data = season;
  // Only the server's time difference is used, so a wrong device clock does no harm: from 10:00 to
  // 12:00 there, with 09:30 here, gives an end at 11:30.
  end = UtcNow() + (season.EndTime - season.CurrentTime);
  if (!season.Active) return;
  if (SEASON.Get() < season.Season) {
    SEASON.Set(season.Season);
    BattlePass::ResetBattlePass();
    Messages::Gameplay_ChangeWave.Send();
  }
  // Has to follow the reset, which clears the purchases that are set again here.
  for (EPassTrack track : {EPassTrack::Normal, EPassTrack::Vip}) {
    if (!AwaitsSeason(track).Get()) continue;
    AwaitsSeason(track).Set(false);
    if (!BattlePass::Owns(track)) BattlePass::SetPurchased(track);
  }
}

void APIBattlePass::Buy(EPassTrack track) {
  BattlePass::SetPurchased(track);
  // The track is owned at once, and the saved mark carries it over the coming reset.
  if (!IsActive() || remainTime() <= 0) AwaitsSeason(track).Set(true);
}

}  // namespace ZD
