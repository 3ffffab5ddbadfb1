/*
 * Shows a reward of the lucky chest, or an empty place under a mask. The mask is also the state
 * that Showinfo goes by: while it is active there is no reward to tell of.
 */
#include "game/events/lucky_chest/item_mini_event_lucky_chest.h"

#include "engine/core/object.h"

namespace ZD {

using Item = ItemMiniEventLuckyChest;

static const engine::Registered<Item> registered;

void Item::Fields(engine::FieldList& f) {
  UIResourceItem::Fields(f);
  f("MaskNone", MaskNone)("iconOwned", iconOwned)("iconSelected", iconSelected)("iconFx", iconFx);
}

void Item::CacheDataId(const ChestOwnSearson& place) {
  InfoRw = place;
  // Throws for a place that the table lacks, so callers pass only known ones.
  Init(*Tables::dataLuckyChest->GetPackageIndex(place));
  MaskNone->SetActive(false);
  SetOwned(place.owned);
  SetSelected(false);
}

void Item::SetNone() {
  ResetData();
  MaskNone->SetActive(true);
  SetSelected(false);
}

void Item::SetOwned(bool on) { iconOwned->SetActive(on); }
void Item::SetSelected(bool on) { iconSelected->SetActive(on); }
void Item::SetActiveFx(bool on) { iconFx->SetActive(on); }

void Item::Showinfo() {
  if (!MaskNone->IsActive()) UIResourceItem::Showinfo();
}

}  // namespace ZD
