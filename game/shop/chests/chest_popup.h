// What all openings share: a chest drops, rattles and bursts open; at the end its contents stand in a grid, over the
// buttons for another one. They only show what the player has already. Templates extend Shop/Chests/Popup.
#pragma once

#include <string>

#include "game/shop/chests/chest_buttons.h"
#include "game/shop/chests/chests.h"
#include "game/ui/ui_base.h"

namespace engine {
class Grid;
class Label;
class Scroll;
class Skeleton;
}  // namespace engine

namespace ZD {

class UIResourceItem;

class ChestPopup : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void Hide() override;

 protected:
  void Begin(ChestContents opened, const std::string& skin);
  virtual void OnLidOpen() = 0;
  virtual void Next() = 0;  // a tap, once WaitForTap allows one
  virtual void Skip() = 0;

  void Play(engine::Routine step);  // in place of the one before
  void WaitForTap(bool canSkip);
  void StopTaps();
  void Burst();

  // They pop into the grid one after another. Once the chest has gone they have all the room.
  std::vector<UIResourceItem*> MakeCells(int count, bool isOverChest);
  void ClearCells();
  void FadeChest();
  engine::Routine AllowClosing();
  engine::Routine OfferMore(ChestButtons::Order order);

  ChestContents contents;

 private:
  void OnChestEvent(int track, const std::string& name);
  static void Arrange(engine::Grid& grid, int count, float room);

  engine::Ref<engine::Skeleton> skelGraphic;
  std::string eventOpen;
  engine::Ref<engine::Label> txtTitle;
  engine::Ref<engine::Object> objectTapToOpen, btnSkip, txtOpenMoreMoreChest, fxOpenBox;
  engine::Ref<engine::Object> rays;  // behind what was found, in the chest's place
  engine::Ref<ChestButtons> buttons;
  engine::Ref<engine::Scroll> scrollRect;
  engine::Ref<UIResourceItem> cell;  // their template
  engine::RoutineHandle running;
};

}  // namespace ZD
