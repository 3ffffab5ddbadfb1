// The badge on a piece that lies in the garage: a slot is free for it, or it is stronger than what is worn there.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"

namespace engine {
class Image;
class Picture;
}  // namespace engine

namespace ZD {

enum class EChange;

class IconNotifyEquipment : public engine::Component {
 public:
  void Notify(EChange change);  // none for what would make nothing stronger
  void NotifyEquip();
  void NotifyUpgrade();

  void Fields(engine::FieldList& f) override;

 private:
  void Show(const engine::Asset<engine::Picture>& sprite);

  engine::Ref<engine::Image> icon;
  engine::Asset<engine::Picture> spriteEquip, spriteUpgrade;
};

}  // namespace ZD
