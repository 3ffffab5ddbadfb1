// Gas for a video, a few times in a day of the server.
#pragma once

#include "game/services/offers/ads_rw_item.h"

namespace ZD {

enum class PlacementLog;

class GasAdsItem : public AdsRwItem {
 public:
  // For every window that offers it.
  static int GetRemainingToday();
  static void Receive(PlacementLog placement, engine::Vec2 from);  // after the video

  bool Noti() const override { return GetRemainingToday() > 0; }
  int Amount() const override;
  std::string CoolDown() const override { return Noti() ? "" : TimeToNextDay(); }
  std::string Count() const override;

 protected:
  void Pay(engine::Vec2 from) override;
};

}  // namespace ZD
