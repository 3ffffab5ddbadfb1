// A reward on the lucky chest's board, or one of the places below it for those that are won.
#pragma once

#include "game/events/lucky_chest/data_event_lucky_chest.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

class ItemMiniEventLuckyChest : public UIResourceItem {
 public:
  void CacheDataId(const ChestOwnSearson& place);  // shows its reward
  void SetNone();
  void SetOwned(bool on);
  void SetSelected(bool on);
  void SetActiveFx(bool on);
  const ChestOwnSearson& Place() const { return InfoRw; }

  void Showinfo() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> MaskNone, iconOwned, iconSelected, iconFx;
  ChestOwnSearson InfoRw;
};

}  // namespace ZD
