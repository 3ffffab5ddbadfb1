// When the player is asked for a rating: twice at most, early in the campaign, and never after one was given.
#pragma once

namespace engine {
class World;
}

namespace ZD {

class RateController {
 public:
  explicit RateController(engine::World&) {}
  static RateController& Current();

  // After a battle of the campaign. Who has gone past both moments is never asked.
  bool CanOpenRatePopup(bool isWin, int level, int zone);
  void ShowPopupRateWhenBackHomeUI() { isDue = true; }
  bool CanShowPopupRate() const { return isDue; }

  static int CurrentOpenRate();  // how often the player has been asked
  void SaveOpenRate();           // once more
  void RateUs();                 // never again

 private:
  bool isDue = false;
};

}  // namespace ZD
