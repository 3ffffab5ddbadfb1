// Presents a vehicle that the player has just got.
#pragma once

#include "game/core/sound/sound_manager.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

struct SkillInfo;
// The enum is only declared here, so it has the default underlying type int, and its definition
// has to keep that.
enum class EVehicleId;

class UIPopupNewCar : public UIBase {
 public:
  // This is an overload, not an override of UIBase::Show(), and it hides that name for calls
  // through this type.
  void Show(EVehicleId vehicleId);
  void Fields(engine::FieldList& f) override;

 private:
  void ShowSkill(const SkillInfo* skill);
  engine::Routine Celebrate();

  engine::Ref<engine::Skeleton> spineCar;
  engine::Ref<engine::Label> labelCarName, labelDesc, labelLevels, skillName;
  engine::Ref<engine::Object> partilceFireWork, objectSkillInfo;
  engine::Ref<engine::Image> iconSkill;
  Clip soundFireWorkBorn, soundOpen;
};

}  // namespace ZD
