/*
 * Puts captains, wares and ranks on the screen's figures and images. The calls narrow down to one:
 * ShowWare passes a captain on with the ware's skin, and ShowCaptain without a skin adds the worn
 * one.
 */
#include "game/captains/ui/captain_looks.h"

#include "engine/language/language.h"
#include "engine/ui/image.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/captain_ware.h"
#include "game/captains/tables/captain_tables.h"
#include "game/data/data_system.h"
#include "game/data/items/skins.h"
#include "game/home/vehicle_preview.h"

namespace ZD {

void ShowCaptain(engine::Skeleton& figure, ECaptain captain) {
  ShowCaptain(figure, captain, CaptainInventory::Current().GetCurrentSkinCaptain(captain));
}

void ShowCaptain(engine::Skeleton& figure, ECaptain captain, ESkinCaptain skin) {
  // The skeleton data goes in first, as skin and animation are then set on it.
  figure.Use(CaptainInventory::GetBaseCaptain(captain).dataAsset3_4);
  Helper::LoadSkinCaptain(figure, skin);
  figure.Play("Idle", true);
}

void ShowWare(engine::Skeleton& figure, const CaptainWare& ware) {
  // Only a vehicle skin is drawn on a vehicle; every other kind goes to the captain's figure.
  if (ware.kind != CaptainWare::EKind::SkinTank) return ShowCaptain(figure, ware.captain, ware.skin);
  ShowVehicle(figure, *DataSystem::GetBaseTank(ware.vehicle), ware.skinVehicle);
}

void ShowRank(engine::Image& badge, ERankCaptain rank) {
  badge.picture = CaptainInventory::GetDataSpriteRankCaptain(rank)._sprite;
}

std::string LevelText(int level, int top) { return engine::Translate("lb_captain_level_of", level, top); }

}  // namespace ZD
