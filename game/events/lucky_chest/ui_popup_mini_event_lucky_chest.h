// The lucky chest's window: a light runs round the board and stops at what is won.
#pragma once

#include "game/core/sound/sound_manager.h"
#include "game/events/lucky_chest/lucky_chest_controller.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Skeleton;
}  // namespace engine

namespace ZD {

class ItemMiniEventLuckyChest;
class UIResourceItem;

class UIPopupMiniEventLuckyChest : public UIBase {
 public:
  void Show() override;
  void Hide() override;  // not while it plays

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  using Cells = std::vector<engine::Ref<ItemMiniEventLuckyChest>>;

  void LoadData();
  void ShowBoard(const ChestPlaces& board);
  void ChangeInventory();
  void Tick();
  void ShowTime();
  void SetBusy(bool on);

  void PlayOpenChest() { Begin(false); }
  void AutoOpen() { Begin(true); }
  void Begin(bool isAuto);
  engine::Routine OpenChests(bool isAuto);
  engine::Routine AnimPlayOpenChest(ChestOwnSearson won);
  engine::Routine Light(engine::Ref<ItemMiniEventLuckyChest> cell, float seconds);
  engine::Routine Blink(engine::Ref<ItemMiniEventLuckyChest> cell);
  void LeaveWithoutNetwork();

  void ResetChestReward();
  engine::Routine IAnimReset();

  void ShowInfo();
  void ShowItem(int index);  // 0 tells of chests, another of keys
  void OpenShopLuckyChest();
  void ShowRate();
  void HackRate();
  void AddKey();
  void AddChest();

  Cells ListItemSeason, ListItemOwned;
  engine::Ref<engine::Button> BtnReset, BtnGetReward, BtnAutoOpen;
  engine::Ref<engine::Object> BtnOpenShopOff;  // says that the board is used up
  engine::Ref<engine::Label> txtKey, txtChest, txtRequire, countDown, textShowHack;
  engine::Ref<UIResourceItem> itemView;
  engine::Ref<engine::Skeleton> chest;
  Clip soundStep, soundWin, soundShuffle;

  // The light runs so many rounds at `timeAnim` a cell, and so many more in which that grows by a growing offset.
  int quantityLoopAnimNoChange = 0, quantityLoopAnim = 0;
  float timeAnim = 0, timeMaxAnim = 0, offsetStart = 0, offsetChange = 0;
  int quantityLoopAnimReceiver = 0;  // blinks of the won cell
  float timeAnimReceiver = 0;
  int quantityAnim = 20;  // boards that flit by before the new one
  float timeAnimReset = 0.1f;

  bool checkOpenChest = false;
};

}  // namespace ZD
