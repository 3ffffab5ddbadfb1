// The chests of one kind that the player owns, for the list of materials.
#pragma once

#include "game/data/ids/item_ids.h"
#include "game/profile/user_resources.h"

namespace ZD {

class GloryChestResource : public UserResources {
 public:
  GloryChestResource(ECommon type, int quantity) : UserResources(quantity), Type(type) {}
  ECommon Type;

  std::string Name() const;
  std::string Desc() const;
  int itemBg() const;  // as RewardLook counts backgrounds
};

}  // namespace ZD
