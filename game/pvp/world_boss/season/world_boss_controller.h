// The season of the world boss as this game knows it: its times, the boss's hit points and the ranking from the server,
// the day's tickets and plays from the save, and the room of the battle that is being fought.
#pragma once

#include <memory>
#include <optional>

#include "engine/core/bus.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/config/lever.h"
#include "game/pvp/world_boss/season/bonus_rolls.h"
#include "game/pvp/world_boss/season/season_messages.h"

namespace ZD {

class WBRoomController;

namespace Messages {
inline constexpr engine::Message<> EVENT_CHANGE_TIME_WB{"EVENT_CHANGE_TIME_WB"};
inline constexpr engine::Message<> EVENT_LOAD_DATA_WB_SUCCSESS{"EVENT_LOAD_DATA_WB_SUCCSESS"};
inline constexpr engine::Message<> EVENT_RESET_DAILY{"EVENT_RESET_DAILY"};
}  // namespace Messages

namespace WBConfig {
inline constexpr int Time_Out_Ping = 5;  // silent seconds
inline constexpr Lever<float> Time_Out_Start_Game{ESource::Service, "Time_Out_Start_Game", 20};
inline constexpr Lever<float> Time_Out_Reconnect{ESource::Service, "Time_Out_Reconnect_WB", 20};
inline constexpr Lever<int> Coin_Drop_Per_Sec{ESource::Service, "Coin_Drop_Per_Sec", 10};
}  // namespace WBConfig

class WorldBossController : public TimedController, public BonusRolls {
 public:
  static constexpr int MAX_COUNT_BUY_TICKET_BY_ADS = 1, MAX_COUNT_BUY_TICKET_BY_CASH = 1;  // a day
  static constexpr int MAX_COUNT_PLAY_DAILY = 8, MAX_TICKET_FREE_DAILY = 3;
  static constexpr int MAX_MAP_BOSS = 1;

  WorldBossController();
  ~WorldBossController() override;
  static WorldBossController& Current();
  void LoadData() override { GetInfoRequest({}, false); }
  void MinusTime(float seconds) override { MinusTimeRemain(seconds); }

  // The season. With `isShowLoading` the screen is covered, and `success` uncovers it.
  void GetInfoRequest(engine::Reply<> success, bool isShowLoading);
  bool IsLoaded() const { return _isLoaded; }
  const std::optional<InfoWorldBoss>& Info() const { return _info; }  // the last that came, also a refused one
  float MaxHP() const { return _info ? _info->MaxHP : 0; }
  std::string GetTimeRemain() const;
  bool IsRestingSeason() const { return TimeRemain <= engine::TimeSpan(); }
  static int GetCurrentSeason();
  static int IndexMapCurrent() { return MAX_MAP_BOSS; }

  void GetHpRequest(engine::Reply<float> success, bool isShowLoading = true);
  float CurrentHp() const { return _currentHp; }  // by the last of those

  // The first page begins the ranking anew, the others add to it.
  void GetTopScoreRequest(engine::Reply<const InfoTopScoreWorldBoss&> success, int index, engine::Reply<> error,
                          bool isLoading);
  const InfoTopScoreWorldBoss& InfoTopScore() const { return _infoTopScore; }
  void GetTopKillRequest(engine::Reply<const InfoTopKillWorldBoss&> success = {});

  // The day.
  static int GetCountTicket();
  static void SetCountTicket(int count);  // so many more, or fewer
  static int GetCountPlay();
  static void SetCountPlay(int count);
  static int GetCountPlayReal();  // with those of the VIP programme
  static int GetCountBuyTicketByAds();
  static int GetCountBuyTicketByCash();
  static Trade TicketsForVideo();
  static Trade TicketsForCash();
  static void ResetDaily();

  // The battle.
  int WBTimer = 0;  // its length in seconds, by the room
  void InitClient();
  static WBRoomController* CurrentRoom() { return Current()._room.get(); }  // none before the first
  void JoinRoom(engine::Reply<> success, engine::Reply<> error);
  void ReadyWB();

 private:
  void Accept(const InfoWorldBoss& info);
  void MinusTimeRemain(float second);

  std::optional<InfoWorldBoss> _info;
  bool _isLoaded = false;
  engine::TimeSpan TimeRemain, TimeReset;  // until this season ends, and until the next begins
  float tmpTimeCheckSeason = 0;
  float _currentHp = 0;
  InfoTopScoreWorldBoss _infoTopScore;
  std::unique_ptr<WBRoomController> _room;
};

}  // namespace ZD
