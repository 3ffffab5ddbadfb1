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
class UserResources;
enum class ERankPVP;
enum class ERewardType;
enum class EVehicleId;

struct RewardLook {
  engine::Asset<engine::Picture> icon;
  engine::Asset<engine::Picture> thumb;  // the kind of an equipment
  int background = 0;                    // from 0, plain, to 5, splendid; an equipment's is its rarity
  std::string label;                     // "x20"
  std::string name, description;         // in the player's language
  std::string badge;                     // on its corner: "60m"
  bool isLevel = false;                  // the label is one, and stands in the middle
  bool isEquipment = false;              // a certain piece, not a random one
  bool isSkin = false;
};

namespace Utils {

// Without `isShowStatusNative` a random equipment that has been given shows as what it came to.
RewardLook LookOf(const BasePackage& reward, bool isShowStatusNative = true);
RewardLook LookOf(const UserResources& owned);  // of an entry of an inventory
std::string QuantityLabel(double quantity);     // "x20"
std::string LevelLabel(int level);              // "Lv.3"; nothing below 0

// "icons/NAME", the pictures of things that the player owns.
engine::Asset<engine::Picture> Icon(const std::string& name);
engine::Asset<engine::Picture> GetIconScroll(EScroll scroll);
engine::Asset<engine::Picture> GetIconThumbEquipment(EEquipment kind);
engine::Asset<engine::Picture> GetIconItemIngame(EItem item);
engine::Asset<engine::Picture> GetIconCommon(ECommon common);
engine::Asset<engine::Picture> GetSpritePointType(EPoint point);
engine::Asset<engine::Picture> GetIconVehicleFragment(EVehicleId vehicle);  // none for what isn't a vehicle
engine::Asset<engine::Picture> GetSpriteReward(ERewardType type);
engine::Asset<engine::Picture> GetSpriteRankingPVP(ERankPVP rank);
engine::Asset<engine::Picture> GetSpriteChest(bool isOpen);  // of a milestone
// The marker of a zone's wave, by how far it lies ahead of the current one: below 0 it is passed.
engine::Asset<engine::Picture> GetSpriteWave(int ahead, bool isBoss);

}  // namespace Utils

}  // namespace ZD
