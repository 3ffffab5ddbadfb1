// The waits after which the silver and the golden chest open for a video.
#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"

namespace engine {
class FieldList;
}

namespace ZD {

enum class EShopChest;

class TimeFreeChestIAPController : public TimedController {
 public:
  struct InfoFreeChest {
    double timeCoolDown_ChestSliver = 0, timeCoolDown_GoldenChest = 0;  // seconds; ready at 0 and below
    void Fields(engine::FieldList& f);
  };

  static TimeFreeChestIAPController& Current();
  engine::Event<> OnChangeValueTimer;

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;

  // Other chests, and all before a login, are never ready and have no text.
  bool CanOpenChest_ByAds(EShopChest chest);
  std::string ConvertTimeCooldown(EShopChest chest);
  void ClickButton_ClaimByAds(EShopChest chest);  // its wait begins anew

 private:
  double* WaitOf(EShopChest chest);

  std::optional<InfoFreeChest> infoChest;
};

}  // namespace ZD
