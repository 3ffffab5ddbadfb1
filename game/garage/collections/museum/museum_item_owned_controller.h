// The relics that the player has found, and which of them haven't been looked at. Each change is saved at once.
#pragma once

#include <array>

#include "engine/core/event.h"
#include "game/garage/collections/museum/data_museum_config.h"
#include "game/profile/profile_part.h"

namespace ZD {

class MuseumItemOwnedController : public ProfilePart {
 public:
  using Relic = DataItemMuseumElement;
  using Flags = std::vector<std::array<bool, RELICS_OF_ZONE>>;  // a row for each zone

  static MuseumItemOwnedController& Current();
  void Load() override;

  engine::Event<bool> ShowIconNoti;  // after each change, with CheckAllNoti

  bool IsOwned(const Relic& relic) const;
  void AddItem(const Relic& relic);
  std::string CountOwned() const;                       // "7/78"
  std::vector<std::string> GetStatsItemString() const;  // the substats of all that are owned

  bool CheckNoti(const Relic& relic) const;
  bool CheckAllNoti() const;
  void SetNotiOff(const Relic& relic);

  void Reset();  // for testers

 private:
  void SaveAll() const;
  void CallEvent() { ShowIconNoti.Raise(CheckAllNoti()); }

  Flags itemDataCheck, itemNoti;
};

}  // namespace ZD
