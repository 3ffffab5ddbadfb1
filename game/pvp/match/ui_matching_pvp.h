// Shows both cards while the room looks for an opponent, and gives up after a while.
#pragma once

#include <string>

#include "engine/time/timer.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIInfoPlayerPVP;
struct ReadyPVPMessage;

class UIMatchingPVP : public UIBase {
 public:
  static constexpr int MAX_TIME = 35;

  void Show() override;
  void Hide() override;  // before an opponent is found, that leaves the room
  void FillDataPlayer(const ReadyPVPMessage& card);
  void FillDataOtherPlayer(const ReadyPVPMessage& card);
  void WaitForBattle();  // the match is set: the battle's scene will close it

  void Fields(engine::FieldList& f) override;

 private:
  void Search();
  void AwaitMap();
  void ShowFound(bool isFound);
  void ShowUserInfo();
  void ShowOtherUserInfo();

  engine::Ref<UIInfoPlayerPVP> player, otherPlayer;
  engine::Ref<engine::Object> _gFind, _gFound;
  engine::Ref<engine::Label> txtTime;
  engine::Ref<engine::Button> buttonOtherUser;
  engine::Timer countdown;
  std::string otherUserId;
  int _timewait = 0;
  bool isMatchingSuccess = false, wasInRoom = false;
};

}  // namespace ZD
