// A captain has joined, or a skin has come. They only celebrate: it was given before.
#pragma once

#include "game/captains/captain_ware.h"
#include "game/core/sound/sound_manager.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

void PresentNew(const CaptainWare& ware);  // in the popup for its kind

class UIPopupNewWare : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void Show(const CaptainWare& ware);

 private:
  engine::Routine Celebrate();

  engine::Ref<engine::Skeleton> spineCaptain;
  engine::Ref<engine::Label> lbCaptainName;
  engine::Ref<engine::Object> particleFireWork;
  Clip soundFireWorkBorn, soundOpen;
};

class UIPopupNewCaptain : public UIPopupNewWare {
 public:
  void Show(ECaptain captain);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> labelDesc, labelLevels, lbSkillName, lbSkillLevel;
  engine::Ref<engine::Image> iconSkill;
};

// Of a captain or of a vehicle.
class UIPopupNewSkinCaptain : public UIPopupNewWare {
 public:
  void Show(const CaptainWare& skin);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> lbAttribute;
};

}  // namespace ZD
