// The card of a side mode on the page of modes, and the steps that all cards share. Templates extend Modes/Card.
#pragma once

#include <functional>

#include "engine/core/answer.h"
#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/game_mode.h"

namespace engine {
class Button;
}

namespace ZD {

class RankingClient;

class IconMode : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  using Reply = engine::Reply<>;
  struct RankingRequest {
    const RankingClient* client;  // knows why it failed
    std::function<void(Reply done, Reply fail)> ask;
    std::function<void()> open, retry;
  };

  // While it is in sight.
  virtual void OnSecond() {}
  virtual void OnChangeLanguage() {}

  static void TellLocked(int zone);                    // and offers the way to the campaign
  static bool HasNetworkOrTell();                      // and a login
  void RequestRanking(const RankingRequest& request);  // behind a cover; a failure is told
  void StartBattle();                                  // of this card's mode; home opens on this page again

 private:
  void ShowInfo();
  void ComingSoon();
  engine::Routine TellFailure(RankingRequest request);
  void Cover(bool on);

  EModeGamePlay mode = EModeGamePlay::NONE;
  engine::Ref<engine::Button> buttonInfo;
  engine::RoutineHandle failure;
  bool isCovering = false;
};

}  // namespace ZD
