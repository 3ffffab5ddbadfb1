// Captains to choose from, as the captains' screen, the skin screen and the merge popup list them.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/captains/captain_kinds.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

enum class EUnlock { None, Zone, Ads, Currency, Event };

// A captain's portrait, rank and level, which it keeps up to date. Its class says which button unlocks the captain.
class BaseItemSelectCharacter : public engine::Component {
 public:
  engine::Event<ECaptain> OnSelect;

  ECaptain Captain() const { return eCaptain; }
  virtual EUnlock Unlock() const { return EUnlock::None; }
  void ActiveIconSelect(bool on);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  virtual void LoadInfo();

 private:
  void Select() { OnSelect.Raise(eCaptain); }

  ECaptain eCaptain{};
  engine::Ref<engine::Image> iconAvatar, iconRank;
  engine::Ref<engine::Label> lbLevelCharacter;
  engine::Ref<engine::Object> iconLock, iconSelected, iconEquip;
};

// Its children are items, of which one is marked.
class CaptainRoster : public engine::Component {
 public:
  engine::Event<ECaptain> OnSelect;  // another one than before

  void Select(ECaptain captain);  // the first for one whom it doesn't list
  const BaseItemSelectCharacter& Selected() const { return *selected; }

  void OnCreated() override;
  void OnStarted() override;

 private:
  std::vector<engine::Ref<BaseItemSelectCharacter>> lstCaptain;
  engine::Ref<BaseItemSelectCharacter> selected;
};

}  // namespace ZD
