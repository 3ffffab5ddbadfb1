// How a reward shows in a cell, and what tapping it tells: one table for all kinds.
#pragma once

#include <string>

#include "engine/core/asset.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"

namespace engine {
class Picture;
}

namespace ZD {

class BasePackage;

struct RewardLook {
  engine::Asset<engine::Picture> icon;
  engine::Asset<engine::Picture> thumb;  // the kind of an equipment
  int background = 0;                    // from 0, plain, to 5, splendid; an equipment's is its rarity
  std::string label;                     // "x20"
  std::string name, description;         // in the player's language
  std::string badge;                     // on its corner: "60m"
};

namespace Utils {

RewardLook LookOf(const BasePackage& reward);

// "icons/NAME", the pictures of things that the player owns.
engine::Asset<engine::Picture> Icon(const std::string& name);
engine::Asset<engine::Picture> GetIconScroll(EScroll scroll);
engine::Asset<engine::Picture> GetIconThumbEquipment(EEquipment kind);
engine::Asset<engine::Picture> GetIconItemIngame(EItem item);
engine::Asset<engine::Picture> GetIconCommon(ECommon common);
engine::Asset<engine::Picture> GetSpritePointType(EPoint point);

}  // namespace Utils

}  // namespace ZD
