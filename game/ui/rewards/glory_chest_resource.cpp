/*
 * Takes a chest's texts from the shared helpers by its type.
 */
#include "game/ui/rewards/glory_chest_resource.h"

#include "game/data/items/item_texts.h"

namespace ZD {

std::string GloryChestResource::Name() const { return Helper::CommonName(Type); }
std::string GloryChestResource::Desc() const { return Helper::CommonDescription(Type); }

int GloryChestResource::itemBg() const {
  if (Type == ECommon::Exp) return 1;
  if (Type == ECommon::Vip_Glory_Chest) return 5;
  // Goes by the order of ECommon: entries up to TicketWB get 2, later ones 0.
  return Type <= ECommon::TicketWB ? 2 : 0;
}

}  // namespace ZD
