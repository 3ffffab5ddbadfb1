/*
 * Finds the portrait and the skin data of a captain. Init builds an index from captain to row, the
 * lookups go through it, and a skin is then searched for within its row. The index and the
 * returned pointers point into the table's own vectors, so the rows must not be added to or moved
 * after Init.
 */
#include "game/captains/tables/captain_skins.h"

#include <algorithm>

#include "engine/render/picture.h"
#include "game/captains/tables/index_rows.h"
#include "game/data/tables/vehicle_skins.h"

namespace ZD {

Table<DataCaptainSkin> Tables::dataCaptainSkin("Captain/dataCaptainSkin");

void DataInfoSkin::Fields(engine::FieldList& f) {
  f("skin", skin)("avatar", avatar)("conditional", conditional)("lstAttribute", lstAttribute);
}
std::string DataInfoSkin::StatsBuff() const { return SkinBonusText(lstAttribute); }

void SkinCaptain::Fields(engine::FieldList& f) {
  f("eCaptain", eCaptain)("avatarDefault", avatarDefault)("infoSkins", infoSkins);
}

void DataCaptainSkin::Fields(engine::FieldList& f) { f("skinCaptains", skinCaptains); }
void DataCaptainSkin::Init() { IndexRows(dictSkinCaptain, skinCaptains, &SkinCaptain::eCaptain, "skinCaptains"); }

const SkinCaptain* DataCaptainSkin::GetDataSkin(ECaptain captain) const {
  return dictSkinCaptain.Has(captain) ? dictSkinCaptain.At(captain) : nullptr;
}

const DataInfoSkin* DataCaptainSkin::GetDataSkin(ECaptain captain, ESkinCaptain skin) const {
  const SkinCaptain* row = GetDataSkin(captain);
  if (!row) return nullptr;
  // A plain search in the captain's few rows; if a skin stood there twice, the first would count.
  const auto found = std::ranges::find(row->infoSkins, skin, &DataInfoSkin::skin);
  return found == row->infoSkins.end() ? nullptr : &*found;
}

// The skin's own portrait comes first, then the captain's default, and an empty asset if the
// captain has no row at all.
engine::Asset<engine::Picture> DataCaptainSkin::GetSprite(ECaptain captain, ESkinCaptain skin) const {
  if (const DataInfoSkin* info = GetDataSkin(captain, skin)) return info->avatar;
  const SkinCaptain* row = GetDataSkin(captain);
  return row ? row->avatarDefault : engine::Asset<engine::Picture>();
}

// Here the captain is given by his place in skinCaptains, not by his id. A place outside the list
// gives an empty asset.
engine::Asset<engine::Picture> DataCaptainSkin::GetSpriteDefault(int row, ESkinCaptain skin) const {
  if (row < 0 || row >= std::ssize(skinCaptains)) return {};
  return GetSprite(skinCaptains[row].eCaptain, skin);
}

}  // namespace ZD
