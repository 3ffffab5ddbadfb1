// One thing that can be had for a video, as the popup of offers lists it. The feature that owns the reward derives its
// own, under a name of the list in ads_reward_manager.cpp, which has its texts, picture and placement:
//   static const AdsOffer<GasAdsItem> registered;
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/answer.h"
#include "engine/core/class_name.h"
#include "engine/core/math.h"

namespace ZD {

struct AdsOfferInfo {
  std::string_view name;
  const char *title, *description;  // keys of texts
  const char *picture, *placement;
};

class AdsRwItem : public engine::Referable {
 public:
  virtual ~AdsRwItem() = default;
  const AdsOfferInfo* info = nullptr;

  virtual void SetUI() {}                                       // the popup opens
  virtual bool IsListed() const { return true; }                // else it has no row
  virtual bool Noti() const = 0;                                // it can be taken now
  virtual bool Counts() const { return IsListed() && Noti(); }  // on the button that leads to the popup
  virtual int Amount() const { return 1; }                      // for its description
  virtual std::string CoolDown() const = 0;                     // these two are hidden while they are empty
  virtual std::string Count() const { return {}; }
  virtual bool IsFree() const { return false; }  // the player has paid to be spared its video

  // The video, then the reward, which flies from that place.
  virtual void AdsRevice(engine::Vec2 from, engine::Reply<> paid);

 protected:
  virtual std::string Placement() const { return info->placement; }
  virtual void Pay(engine::Vec2 from) = 0;

  static std::string Progress(int done, int limit);  // "1/4"
  static std::string TimeToNextDay();
};

struct AdsOfferType {
  using Make = std::unique_ptr<AdsRwItem> (*)();
  AdsOfferType(std::string_view name, Make make);
};
template <class T>
struct AdsOffer : AdsOfferType {
  AdsOffer() : AdsOfferType(engine::ClassName<T>(), [] { return std::unique_ptr<AdsRwItem>(new T); }) {}
};

}  // namespace ZD
