/*
 * Maps a banner's class name to the function that makes it.
 */
#include "game/shop/offers/icon_shop_pack.h"

#include <map>

namespace ZD {

static std::map<std::string_view, IconShopPack::Make>& Types() {
  // Built on first use, because banners register during static initialisation, whose order across
  // sources is not fixed.
  static std::map<std::string_view, IconShopPack::Make> types;
  return types;
}

void IconShopPack::Register(std::string_view name, Make make) { Types().emplace(name, make); }

std::unique_ptr<IconShopPack> IconShopPack::Named(std::string_view name) {
  return Types().contains(name) ? Types().at(name)() : nullptr;
}

}  // namespace ZD
