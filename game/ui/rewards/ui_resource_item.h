// A reward, or something that the player owns, in a cell. Lists are made of copies of the template UI/Resource.
#pragma once

#include <memory>

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class BasePackage;
class EquipmentResource;

class UIResourceItem : public engine::Component {
 public:
  void Init(const BasePackage& reward);
  void InitEquipment(const EquipmentResource& equipment);
  const BasePackage* Reward() const { return reward.get(); }  // none before the first Init

  void Fields(engine::FieldList& f) override;

 private:
  std::shared_ptr<BasePackage> reward;
  engine::Ref<engine::Image> background, iconLogo, iconThumb;
  engine::Ref<engine::Label> txtDesc, txtTop;
};

}  // namespace ZD
