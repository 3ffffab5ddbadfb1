// Lets the player pick one piece of equipment from a grid.
#pragma once

#include <functional>
#include <vector>

#include "game/data/rewards/base_package.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class ElementSelectItemOP;

class UISelectEquipmentPack : public UIBase {
 public:
  // `picked` is what was chosen before, or -1; those to ignore are taken by other choices.
  void Show(int picked, const PackageList& lstPackage, std::function<void(int index)> confirm,
            const std::vector<int>& listIdIgnore = {});

  void Fields(engine::FieldList& f) override;

 private:
  ElementSelectItemOP& AddCell();
  void SetSelected(int index);
  void Confirm();

  int leastCells = 30;  // empty ones fill the grid
  int slotSelected = -1;
  std::function<void(int)> Action_Confirm;
  std::vector<engine::Ref<ElementSelectItemOP>> listItem;
  engine::Ref<ElementSelectItemOP> cellTemplate;
  engine::Ref<engine::Object> grid, gSelect;
  engine::Ref<engine::Label> txtName;
};

}  // namespace ZD
