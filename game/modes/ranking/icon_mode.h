// The card of a side mode on the page of modes, and the steps that all cards share. Templates extend Modes/Card.
#pragma once

#include <string>

#include "game/core/game_mode.h"
#include "game/modes/ranking/ranking_asker.h"

namespace engine {
class Button;
}

namespace ZD {

class IconMode : public RankingAsker {
 public:
  // Also for the windows behind a card.
  static void TellLocked(int zone);  // and offers the way to the campaign
  static void TellLocked(std::string_view why);
  static bool HasNetworkOrTell();               // and a login
  static void StartBattle(EModeGamePlay mode);  // home opens on this page again

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual std::string WhyLocked() const { return {}; }  // what opens the mode; nothing once it is open
  // While it is in sight.
  virtual void OnSecond() {}
  virtual void OnChangeLanguage() {}

  virtual void ShowInfo();
  void StartBattle() { StartBattle(mode); }

 private:
  void ComingSoon();
  void ShowLock();

  EModeGamePlay mode = EModeGamePlay::NONE;
  engine::Ref<engine::Button> buttonInfo, buttonLocked;  // the second lies over all that an open mode offers
  engine::Ref<engine::Object> season;                    // its time, which nobody misses while the mode is locked
};

std::string PlaysText(std::string_view key, int used, int most);  // "Free 1/3"

}  // namespace ZD
