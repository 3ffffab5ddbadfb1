/*
 * Keeps the season's state between the server, the save and the screens. An accepted answer sets
 * the countdowns, MinusTime runs them down, and once the next season is due the controller asks
 * again by itself until a new one arrives. Requests go through a login first, and their answers
 * are stored here before the callers' replies run, so those can read the new state. Tickets, plays
 * and purchases of the day live in the save or the player's profile, and the battle's room is made
 * by InitClient.
 */
#include "game/pvp/world_boss/season/world_boss_controller.h"

#include "game/core/clock/timed_controllers.h"
#include "game/core/saved.h"
#include "game/data/items/avatars.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/world_boss.h"
#include "game/modes/ranking/ui_leaderboard.h"
#include "game/online/context.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/pvp/world_boss/battle/wb_room_controller.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vip/vip_benefit.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/loading/waiting_canvas.h"

namespace ZD {

static const Timed<WorldBossController> registered;

// Full plays are the default, so a new save can play before its first daily reset.
static const Saved<int> PLAYS("count_play", WorldBossController::MAX_COUNT_PLAY_DAILY), SEASON("season_wb");
static const Saved<int> BOUGHT_BY_ADS("buy_ticket_ads_wb"), BOUGHT_BY_CASH("buy_ticket_cash_wb");

constexpr float TIME_OUT = 5;
constexpr float TIMECHECKENDSEASON = 2;

static void Uncover() { WaitingCanvas::Instance()->Hide(); }

template <MessageRequest R>
static void Ask(const R& request, OnAnswer<R> take, engine::Reply<> fail) {
  PembrinIO::SendMessageP(Exchange::Of(request, take, [fail](const PembrinError&) { fail(); }), TIME_OUT, false);
}

// Defined here because the header only declares WBRoomController, and the unique_ptr needs the
// complete type to destroy it.
WorldBossController::WorldBossController() = default;
WorldBossController::~WorldBossController() = default;
WorldBossController& WorldBossController::Current() { return TimedControllers::Get<WorldBossController>(); }

// --- The season

int WorldBossController::GetCurrentSeason() { return SEASON.Get(); }

void WorldBossController::GetInfoRequest(engine::Reply<> success, bool isShowLoading) {
  // A quiet request leaves others' cover alone.
  const auto fail = [isShowLoading] {
    if (isShowLoading) Uncover();
  };
  const auto take = [=, this](const InfoWorldBoss& info) {
    // Stored before the check, so that Info() can tell a refused season from no answer at all.
    _info = info;
    if (info.IsOpen()) {
      // Must come before success and the message, whose receivers read the season and its times.
      Accept(info);
      success();
      return Messages::EVENT_LOAD_DATA_WB_SUCCSESS.Send();
    }
    if (isShowLoading) TellWarning("lb_coming_soon");
    fail();
  };
  const auto ask = [=, this] {
    if (isShowLoading) WaitingCanvas::Instance()->Show(TIME_OUT);
    Ask(GetWorldBossInfoRequest{GetCurrentSeason(), UserInfo::GetUserId()}, {this, take}, fail);
  };
  Context::LoginServer({this, ask}, fail, isShowLoading);
}

void WorldBossController::Accept(const InfoWorldBoss& info) {
  SEASON.Set(info.Season);
  // Both times in the difference are the server's, so a wrong clock on the device does no harm. An
  // EndTime of 90000 and a CurrentTime of 30000 leave 60 seconds.
  TimeRemain = info.GetEndTime_UTC() - info.GetCurrentTime_UTC();
  TimeReset = info.GetResetTime_UTC() - info.GetCurrentTime_UTC();
  _isLoaded = true;
}

// Runs through three phases. While the season lasts, both countdowns run and the time is
// announced; in the rest after it, only TimeReset runs. When that is used up too, the server is
// asked quietly every TIMECHECKENDSEASON seconds: with ticks of 0.5, on each fourth one. A failed
// or refused answer leaves the countdowns as they are, so the asking goes on until a season is
// accepted.
void WorldBossController::MinusTimeRemain(float second) {
  if (!_isLoaded) return;
  const auto passed = engine::TimeSpan::FromSeconds(second);
  if (!IsRestingSeason()) {
    TimeRemain = TimeRemain - passed;
    TimeReset = TimeReset - passed;
    Messages::EVENT_CHANGE_TIME_WB.Send();
  } else if (TimeReset > engine::TimeSpan()) {
    TimeReset = TimeReset - passed;
  } else if ((tmpTimeCheckSeason += second) >= TIMECHECKENDSEASON) {
    tmpTimeCheckSeason = 0;
    GetInfoRequest({}, false);
  }
}

std::string WorldBossController::GetTimeRemain() const { return EndsInText(TimeRemain); }

void WorldBossController::GetHpRequest(engine::Reply<float> success, bool isShowLoading) {
  const auto take = [this, success](const MessageResponse& answer) {
    // The number may come as text or as a bare JSON value, so both are brought to text and parsed
    // alike. If that fails, the last known hit points stay and success is not called.
    const auto hp = engine::ParseFloat(answer.Body.IsText() ? answer.Body.AsText() : engine::ToJson(answer.Body));
    if (hp) success(_currentHp = *hp);
  };
  Context::LoginServer({this, [=, this] { Ask(GetHPWorldBossRequest{}, {this, take}, {}); }}, {}, isShowLoading);
}

// --- The ranking

void WorldBossController::GetTopScoreRequest(engine::Reply<const InfoTopScoreWorldBoss&> success, int index,
                                             engine::Reply<> error, bool isLoading) {
  const auto fail = [error] {
    error();
    Uncover();
  };
  // Rows from index on are dropped before the page is added. With 40 rows held, an answer for
  // index 20 keeps the first 20 and appends its own; index 0 empties the list first. The caller
  // gets the whole ranking so far, not just the page, and has to take away the cover itself.
  const auto take = [this, success, index](const InfoTopScoreWorldBoss& page) {
    std::vector<InfoElementRankingWorldBoss>& rows = _infoTopScore.TopUser;
    rows.resize(std::min<size_t>(rows.size(), index));  // a late answer adds no page twice
    rows.insert(rows.end(), page.TopUser.begin(), page.TopUser.end());
    _infoTopScore.YourScore = page.YourScore;
    success(_infoTopScore);
  };
  const auto ask = [=, this] {
    if (isLoading) WaitingCanvas::Instance()->Show(TIME_OUT);
    Ask(GetTopScoreWorldBossRequest{UserInfo::GetUserId(), index}, {this, take}, fail);
  };
  Context::LoginServer({this, ask}, fail);
}

void WorldBossController::GetTopKillRequest(engine::Reply<const InfoTopKillWorldBoss&> success) {
  Context::LoginServer([success] { PembrinIO::SendMessage(GetTopKillWorldBossRequest{}, success); });
}

// --- Tickets and plays

int WorldBossController::GetCountTicket() { return Player::Instance->TicketWB(); }
void WorldBossController::SetCountTicket(int count) { Player::Instance->SetTicketWB(GetCountTicket() + count); }
int WorldBossController::GetCountPlay() { return PLAYS.Get(); }
void WorldBossController::SetCountPlay(int count) { PLAYS.Set(count); }
// The VIP bonus is added on reading and never saved, so a change of level counts at once.
int WorldBossController::GetCountPlayReal() { return GetCountPlay() + VipBenefits::GetCountPlayWBBonus(); }
int WorldBossController::GetCountBuyTicketByAds() { return BOUGHT_BY_ADS.Get(); }
int WorldBossController::GetCountBuyTicketByCash() { return BOUGHT_BY_CASH.Get(); }

static CommonPackage Tickets(int count) { return {ECommon::TicketWB, static_cast<float>(count)}; }

// The counter is held by reference until the trade's last step, so it must be one of the static
// values above. With a limit of 1, a count of 0 passes, and the raised count refuses the next
// offer until the daily reset.
static Trade TicketOffer(const Saved<int>& boughtToday, int most, int tickets) {
  Trade trade(PlacementLog::WB);
  trade.Require(boughtToday.Get() < most).Give(Tickets(tickets));
  trade.Then([&boughtToday] { boughtToday.Set(boughtToday.Get() + 1); });
  return trade;
}

Trade WorldBossController::TicketsForVideo() {
  return TicketOffer(BOUGHT_BY_ADS, MAX_COUNT_BUY_TICKET_BY_ADS, Tables::dataWorldBoss->NumTicket_Ads);
}

Trade WorldBossController::TicketsForCash() {
  const DataWorldBoss& table = *Tables::dataWorldBoss;
  return TicketOffer(BOUGHT_BY_CASH, MAX_COUNT_BUY_TICKET_BY_CASH, table.NumTicket_Cash)
      .Take(ECurrency::Cash, table.CashBuyTicket);
}

// The table is read inside the function because this object is built during static initialization,
// too early to look up the number of tickets.
static const ProductGrant ticketPack(
    "ticket_wb", [](const BoughtProduct& bought) { bought.ClaimRewardBase(); },
    [](const BoughtProduct&) { return PackageList{Tickets(Tables::dataWorldBoss->NumTicket_Pack).Copy()}; });

void WorldBossController::ResetDaily() {
  ResetBonus();
  SetCountPlay(MAX_COUNT_PLAY_DAILY);
  if (GetCountTicket() < MAX_TICKET_FREE_DAILY) SetCountTicket(MAX_TICKET_FREE_DAILY);
  BOUGHT_BY_ADS.Set(0);
  BOUGHT_BY_CASH.Set(0);
  // Sent last, since listeners read the counts again as soon as it arrives.
  Messages::EVENT_RESET_DAILY.Send();
}

// --- The room

void WorldBossController::InitClient() { _room = std::make_unique<WBRoomController>(); }

// InitClient must have been called before, because there is no room until then. It makes a new
// room each time, which replaces the former one.
void WorldBossController::JoinRoom(engine::Reply<> success, engine::Reply<> error) {
  _room->JoinRoom(0, "worldboss", success, [error](const ErrorMatching&) {
    error();
    Uncover();
  });
}

void WorldBossController::ReadyWB() {
  const Player& player = *Player::Instance;
  _room->SendStartGame({player.GetPlayerName(), static_cast<float>(player.TotalAtk), Helper::ConvertAvatarToServer(),
                        UserInfo::GetUserId()});
}

}  // namespace ZD
