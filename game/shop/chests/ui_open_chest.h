// Opens a chest of equipment: a card for each piece, tap by tap, then all of them together.
#pragma once

#include "game/shop/chests/chest_popup.h"

namespace ZD {

class OpenChestPreview;

class UIOpenChest : public ChestPopup {
 public:
  void Show(ChestContents opened, bool isByCash);
  void Fields(engine::FieldList& f) override;

 private:
  void OnLidOpen() override { Next(); }
  void Next() override;
  void Skip() override { Play(ShowSummary()); }
  engine::Routine Reveal(int index);
  engine::Routine ShowSummary();
  bool LeaveEndedEvent();
  int OpenPrice() const;
  void ReOpen(EOpenType openType);

  engine::Ref<OpenChestPreview> preview;
  engine::Ref<engine::Object> spawnPosHolder;
  std::string skinSilver, skinGolden, skinEvent;
  int revealed = 0;
  int openCounter = 0;  // openings for cash
};

}  // namespace ZD
