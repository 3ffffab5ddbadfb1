// Tells which talent an upgrade has raised, and offers the next one.
#pragma once

#include "game/data/ids/talent_ids.h"
#include "game/ui/ui_base.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class TalentButton;

class UIRandomTalentSuccess : public UIBase {
 public:
  void Show(ETalentType type);

  void Fields(engine::FieldList& f) override;

 private:
  void SetLabelValue(int levelTalent);
  void UpradeTalent();

  engine::Ref<engine::Object> contentNotMaxLevelTalent, contentMaxLevelTalent;
  engine::Ref<engine::Image> iconTalent;
  engine::Ref<engine::Label> lbTalentName, lbTalentDesc, lbOldTalentValue, lbNewTalentValue;
  engine::Ref<TalentButton> button;
};

}  // namespace ZD
