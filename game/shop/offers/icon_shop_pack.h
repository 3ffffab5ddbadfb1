// An offer's banner on the shop's tab of packs. The feature derives its own, under a name of the list in
// game/shop/page/pack_tap_controller.cpp, which has its texts, picture and product:
//   struct IconShopSupplyPack : IconShopPack {
//     bool IsShown() const override { return SupplyPackController::Current().CanShowIcon(); }
//     void OnClick() const override { Open<UISupplyPack>(); }
//   };
//   static const ShopPack<IconShopSupplyPack> registered;
// The tab asks twice a second while it is seen, also before any login.
#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "engine/core/class_name.h"

namespace ZD {

class IconShopPack {
 public:
  virtual ~IconShopPack() = default;

  virtual bool IsShown() const { return true; }
  virtual void OnClick() const = 0;
  virtual int Amount() const { return 0; }                           // for its description
  virtual std::optional<double> SecondsOwned() const { return {}; }  // left of one that is bought and runs

  using Make = std::unique_ptr<IconShopPack> (*)();
  static void Register(std::string_view name, Make make);
  static std::unique_ptr<IconShopPack> Named(std::string_view name);  // none when no such offer is built
};

template <class T>
struct ShopPack {
  ShopPack() {
    IconShopPack::Register(engine::ClassName<T>(), [] { return std::unique_ptr<IconShopPack>(new T); });
  }
};

}  // namespace ZD
