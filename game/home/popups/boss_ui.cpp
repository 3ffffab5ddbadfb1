// A picker of zones that names the chosen one. The template is Home/ZonePicker.
#include "game/modes/campaign/road/zone_carousel.h"

namespace ZD {

class BossUI : public ZoneCarousel {
 public:
  void OnStarted() override { Init(); }
  void ZonesIndexChanged(int index) override {
    ZoneCarousel::ZonesIndexChanged(index);
    UpdateZoneTexts();
  }
};

static const engine::Registered<BossUI> registered;

}  // namespace ZD
