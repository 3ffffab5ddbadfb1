// One search for an opponent, from the button to the battle. It stands on the windows that offer one.
#pragma once

#include "engine/core/component.h"
#include "game/pvp/match/pvp_messages.h"

namespace ZD {

class UIMatchingPVP;

class PVPMatchingController : public engine::Component {
 public:
  void Matching();
  static ReadyPVPMessage CreateDataJoin();  // the player's card

 private:
  void Begin();
  void InitRoom();
  void JoinRoom(const MatchMakingPVPResponse& where);
  void OnJoined();
  void OnReadyPVP(const ReadyPVPMessage& opponent);
  void OnPreparePVP(const PreparePVPMessage& match);
  void RemoveHandle();

  engine::Ref<UIMatchingPVP> screen;
};

}  // namespace ZD
