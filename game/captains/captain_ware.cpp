#include "game/captains/captain_ware.h"

#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/tables/captain_tables.h"
#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/player.h"

namespace ZD {

using enum CaptainWare::EKind;

static CaptainInventory& Captains() { return CaptainInventory::Current(); }
static TankInventory& Tanks() { return Player::Instance->tankInventory; }

// Of the skin's row in its table; empty without one.
static std::string OfSkin(const CaptainWare& ware, auto read) {
  const auto ofRow = [&](const auto* row) { return row ? read(*row) : std::string(); };
  if (ware.kind == SkinTank) return ofRow(Tables::dataTankSkin->GetDataSkin(ware.vehicle, ware.skinVehicle));
  return ofRow(Tables::dataCaptainSkin->GetDataSkin(ware.captain, ware.skin));
}

std::optional<CaptainWare> CaptainWare::Of(const BasePackage& reward) {
  if (const auto* one = dynamic_cast<const CaptainPackage*>(&reward)) return CaptainWare(one->eCaptain);
  if (const auto* skin = dynamic_cast<const CaptainSkinPackage*>(&reward))
    return CaptainWare(skin->eCaptain, skin->eSkinCaptain);
  if (const auto* skin = dynamic_cast<const TankSkinPackage*>(&reward))
    return CaptainWare(skin->eVehicle, skin->eSkinVehicle);
  return {};
}

std::string CaptainWare::Name() const {
  return kind == SkinTank ? DataSystem::GetBaseTank(vehicle)->Name() : CaptainInventory::GetBaseCaptain(captain).Name();
}

std::string CaptainWare::StatsBuff() const {
  return OfSkin(*this, [](const auto& row) { return row.StatsBuff(); });
}

Helper::SubStats CaptainWare::Condition() const {
  const std::string text = kind == Captain ? CaptainInventory::GetBaseCaptain(captain).unlockCondtion
                                           : OfSkin(*this, [](const auto& row) { return row.conditional; });
  return text.empty() ? Helper::SubStats() : Helper::GetSubStats(text);
}

PlacementLog CaptainWare::Placement() const {
  return kind == Captain       ? PlacementLog::Captain
         : kind == SkinCaptain ? PlacementLog::SkinCaptain
                               : PlacementLog::SkinTank;
}

bool CaptainWare::CanUse() const {
  return kind == SkinTank ? Tanks().HasTankAndSkin(vehicle, skinVehicle) : Captains().HasCaptainAndSkin(captain, skin);
}

bool CaptainWare::IsWaiting() const {
  if (kind == SkinTank) return skinVehicle != ESkinVehicle::Skin_0 && Tanks().HasOnlySkin(vehicle, skinVehicle);
  return skin != ESkinCaptain::Skin_0 && Captains().HasOnlySkin(captain, skin);
}

bool CaptainWare::IsInUse() const {
  if (kind == Captain) return Captains().CurrentCaptain() == captain;
  if (kind == SkinCaptain) return CanUse() && Captains().GetCurrentSkinCaptain(captain) == skin;
  return CanUse() && Tanks().GetCurrentSkinVehicle(vehicle) == skinVehicle;
}

void CaptainWare::Use() const {
  if (kind == Captain) return Captains().SelectCaptain(captain);
  kind == SkinCaptain ? Captains().SelectSkin(captain, skin) : Tanks().SelectSkin(vehicle, skinVehicle);
}

void CaptainWare::Give() const {
  if (kind == Captain) return Captains().AddCaptain(captain);
  kind == SkinCaptain ? Captains().AddSkin(captain, skin) : Tanks().AddSkin(vehicle, skinVehicle);
}

}  // namespace ZD
