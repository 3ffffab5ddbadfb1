// What the captains' screens sell and put to use: a captain, a captain's skin, or a vehicle's skin.
#pragma once

#include <optional>
#include <string>

#include "game/core/utils/brace_text.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/data/placement_log.h"

namespace ZD {

class BasePackage;

struct CaptainWare {
  enum class EKind { Captain, SkinCaptain, SkinTank };

  CaptainWare() = default;
  explicit CaptainWare(ECaptain captain) : captain(captain) {}
  CaptainWare(ECaptain captain, ESkinCaptain skin) : kind(EKind::SkinCaptain), captain(captain), skin(skin) {}
  CaptainWare(EVehicleId vehicle, ESkinVehicle skin) : kind(EKind::SkinTank), vehicle(vehicle), skinVehicle(skin) {}
  static std::optional<CaptainWare> Of(const BasePackage& reward);  // none for any other reward
  bool operator==(const CaptainWare&) const = default;

  std::string Name() const;            // of the captain or vehicle
  std::string StatsBuff() const;       // what a skin adds
  Helper::SubStats Condition() const;  // how it is unlocked; empty for a default look
  PlacementLog Placement() const;

  bool CanUse() const;     // the player has it, and whom it is for
  bool IsWaiting() const;  // a skin whose captain or vehicle is still to come
  bool IsInUse() const;
  void Use() const;
  void Give() const;

  EKind kind = EKind::Captain;
  ECaptain captain{};
  ESkinCaptain skin{};
  EVehicleId vehicle{};
  ESkinVehicle skinVehicle{};
};

}  // namespace ZD
