// The match that is sought or played, over the change of scenes, and whether there is a season to play it in.
#pragma once

#include <memory>

#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/online/messages.h"
#include "game/pvp/match/pvp_room_controller.h"
#include "game/pvp/match/pvp_state_machine.h"

namespace ZD {

enum class StatusModePVP { ACTIVE, MAINTENANCE, COMING_SOON, ERROR };

class PVPManager : public TimedController {
 public:
  static PVPManager& Instance();

  // --- The match

  ReadyPVPMessage DataPlayer, DataOtherPlayer;
  PreparePVPMessage DataMap;
  int CountMatching = 0;  // searches in vain since the last match

  // Each search gets new ones. Before the first, they are idle.
  PVPRoomController& Room() { return *room; }
  PVPStateMachine& StateMachine() { return *stateMachine; }
  void InitClient();
  void InitStateMachine() { stateMachine = std::make_unique<PVPStateMachine>(); }

  void MatchMaking(engine::Reply<const MatchMakingPVPResponse&> success, engine::Reply<const std::string&> error);
  void JoinRoom(int type, const std::string& roomName, const ReadyPVPMessage& card, engine::Reply<> joined,
                engine::Reply<const ErrorMatching&> failed);
  bool InRoom() const { return room->InRoom(); }
  bool IsInRoom() const;  // and the device has a network
  bool IsOwnSeat(const std::string& sessionId) const { return sessionId == DataPlayer.SessionId; }

  // --- The season

  static StatusModePVP GetStatusModePVP(bool showDialogs);
  static void GetLeaderBoard(OnAnswer<LeaderBoardPVP> success, OnError error);
  static void ReceiveRewardsTopRankingPVP(int place);

  void InitTimeRemain(const std::string& endTime, const std::string& currentTime);
  engine::TimeSpan TimeRemain() const { return timeRemain; }
  void MinusTimeRemain(float seconds);
  engine::Event<> OnResetSeasonPVP;

  void MinusTime(float seconds) override { MinusTimeRemain(seconds); }

 private:
  std::unique_ptr<PVPRoomController> room = std::make_unique<PVPRoomController>();
  std::unique_ptr<PVPStateMachine> stateMachine = std::make_unique<PVPStateMachine>();
  int requests = 0;  // of matchmaking: only the last one's answer counts
  engine::TimeSpan timeRemain;
  bool isCountingDown = false;
};

}  // namespace ZD
