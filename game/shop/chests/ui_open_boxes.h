// Opens chests that hold boxes of rewards: box by box at a tap, then all together.
#pragma once

#include "game/shop/chests/chest_popup.h"

namespace ZD {

class BoxesPopup : public ChestPopup {
 public:
  void Show(ChestContents opened);
  void Fields(engine::FieldList& f) override;

 protected:
  PackageList AllRewards() const;
  virtual PackageList AfterSkip() const { return AllRewards(); }

 private:
  void OnLidOpen() override;
  void Next() override { Play(NextRewards()); }
  void Skip() override { Play(ShowItems(AfterSkip())); }
  engine::Routine NextRewards();
  engine::Routine ActiveChild();
  engine::Routine ShowItems(PackageList rewards);
  void FillItemResources(const PackageList& rewards, bool isOverChest);

  std::string skinBoxVehicle, skinBoxBlueprint;
  int clampNumb = 0;  // the next box
};

class UIOpenWoodenBox : public BoxesPopup {};

class UIOpenCaptainChest : public BoxesPopup {
 protected:
  PackageList AfterSkip() const override;  // one cell for each captain
};

}  // namespace ZD
